using Morvane.Engine.Window;
using Morvane.Game.App.Sound;
using Morvane.Game.Data;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Outside.Config;
using Morvane.Game.Outside.Social;
using Morvane.Game.Start;

namespace Morvane.Tests.Game.App;

/// <summary>Whatever the world outside does, the player gets to play, with his own coins.</summary>
public sealed class StartTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  [Fact]
  public void A_new_player_starts_with_his_coins_and_finds_them_again() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT, StartedGame.Profile.SoftCurrency);
      Assert.Equal(1, StartedGame.Profile.SessionCounter);
      ProfileHelper.AddSoftCurrency(1234, "DEFAULT", onlyRealCurrency: false, animationTime: 0);
      Assert.Empty(game.Reports);
    }
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 1234, StartedGame.Profile.SoftCurrency);
      Assert.Equal(2, StartedGame.Profile.SessionCounter);
      Assert.Empty(game.Reports);
    }
  }

  [Theory]
  [InlineData(Trouble.Fails)]
  [InlineData(Trouble.Slow)]
  [InlineData(Trouble.Silent)]
  [InlineData(Trouble.Nonsense)]
  public void The_menu_opens_whatever_the_services_do(Trouble trouble) {
    string[] all = ["Cloud", "Config", "Social", "Notifications", "Analytics", "Attribution", "Ads"];
    string[][] worlds = [all, .. all.Select(one => new[] { one }), all];
    using var pcs = new Pcs();
    for (int i = 0; i < worlds.Length; i++) {
      using var game =
        pcs.Start("desk", $$""" "Troubles": { {{string.Join(", ", worlds[i].Select(one => $"\"{one}\": \"{trouble}\""))}} }, """);
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + i, StartedGame.Profile.SoftCurrency);
      Assert.DoesNotContain(game.Reports, report => report.StartsWith("start:"));
      Pcs.Earn(1);
      game.Run(20);
    }
  }

  [Fact]
  public void Coming_back_to_the_window_sets_the_timers_right_and_a_long_absence_begins_a_session() {
    var network = new Network { IsOn = true };
    using (var game = new StartedGame(_data.Path, new() { Time = network })) {
      game.ToMachine().Spin(1);
      TimeManager.Instance.CreateTimer("hour", 3600);
      game.Run(120);
      StayAway(TimeSpan.FromSeconds(500));
      Assert.Equal((true, false), (TimeManager.Instance.IsRunning("hour"), Calls().Contains("start_virtual_session")));
      StayAway(TimeSpan.FromHours(8));
      Assert.Equal((false, true), (TimeManager.Instance.IsRunning("hour"), Calls().Contains("start_virtual_session")));
      Assert.Empty(game.Reports);

      void StayAway(TimeSpan asleep) {
        Desktop.HasFocus = false;
        network.Ahead += asleep;
        Desktop.HasFocus = true;
        game.Run(3);
      }
    }

    string Calls() => _data.Read("logs/calls.log");
  }

  [Fact]
  public void A_login_that_never_ends_stops_the_game_with_a_sentence() {
    using var game = new StartedGame(_data.Path, new() { Social = new Accounts() });
    Assert.StartsWith("The game can't start;", Assert.Throws<StartException>(() => game.Run(90)).Message);
  }

  [Fact]
  public void Conditions_know_the_screen_and_the_machine() {
    GenericCondition[] conditions = [
      new ScreenCondition { Screens = ["LevelScreenView"] }, new ScreenCondition { Screens = ["LevelScreenView"], ConditionLogic = false },
      new LevelCondition { Levels = ["Multiplay81"] }, new LevelCondition { Levels = ["Books"] }, new GenericCondition { ConditionLogic = false },
    ];
    Array.ForEach(conditions, condition => condition.Init());
    Assert.Equal("Screen Screen Level Level None", string.Join(' ', conditions.Select(condition => condition.Condition)));
    Assert.Equal([true, false, true, true, false], conditions.Select(condition => condition.IsTrue()));
    using var game = new StartedGame(_data.Path).ToMachine();
    Assert.Equal([true, false, true, false, false], conditions.Select(condition => condition.IsTrue()));
  }

  [Fact]
  public void A_scene_without_the_game_gets_the_built_in_configuration() {
    World.Start(DateTime.UnixEpoch);
    new SceneObject("Lite").Add<MainContextLite>();
    ServerModel.Instance.InitConfig("""{ "Version": 99 }""");
    while (Clock.Now < 2.1) World.Update();
    Assert.Equal(12, ServerModel.Instance.CurrentServerConfig.Version);
    World.Stop();
  }

  [Fact]
  public void Without_a_network_the_game_waits_and_then_goes_on_by_itself() {
    var network = new Network();
    using var game = new StartedGame(_data.Path, new() { Time = network });
    game.Run(5);
    Assert.False(IsHeld);
    game.Run(5);
    Assert.True(IsHeld);
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.True(IsHeld);
    Assert.False(UserModel.Instance._isProfileInitialized);
    Assert.False(((LoadGameLoginScript)ScreenHolder.Instance._currentScreenItem!.Screen!).GuestButton.Interactable);

    network.IsOn = true;
    AllwaysOnlineControler.Instance.TryAgain();
    game.ToMenu(patience: 5);
    Assert.False(IsHeld);

    network.IsOn = false;
    game.Run(15);   // the next look at the network may be 10 s away, and a short gap is forgiven
    Assert.False(IsHeld);
    game.Run(10);
    Assert.True(IsHeld);
    ScreenHolder.Instance.CloseAllPopups();
    game.Run(1);
    Assert.True(IsHeld);
    network.IsOn = true;
    game.Run(11);
    Assert.False(IsHeld);
    Assert.True(ScreenHolder.Instance._currentScreenItem!.Screen!.IsOpened);
    Assert.Empty(game.Reports);
  }

  private static bool IsHeld => ScreenHolder.Instance._openedPopups.Exists(popup => popup.IsScreen<AllwaysOnlinePopupView>());

  /// <summary>Breaks what it promises: even the question who is logged in fails.</summary>
  private sealed class Accounts : ISocialNetwork {
    public bool IsInitialized => true;
    public bool IsAsking => false;
    public string? UserId => throw new IOException();
    public Task Initialize() => Task.CompletedTask;
    public Task LogIn(IReadOnlyList<string> permissions) => Task.CompletedTask;
    public Task<SocialAnswer> Request(string path) => throw new IOException();
    public void ActivateApp() { }
    public void LogOut() { }
    public void LogPurchase(double amount, string currency, IReadOnlyDictionary<string, object> parameters) { }
  }

  private sealed class Network : ITimeSource {
    public bool IsOn;
    public TimeSpan Ahead;
    public Task<DateTime?> Ask() => Task.FromResult<DateTime?>(IsOn ? Clock.Utc + Ahead : null);
  }
}
