using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Outside.Config;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.App;

/// <summary>Whatever the world outside does, the player gets to play, with his own coins.</summary>
public sealed class StartTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  /// <summary>A service as bad as it can be: it fails, never answers, or answers nonsense.</summary>
  private sealed class Broken(string how) : ICloudStore, IConfigSource {
    private Task<T> Answer<T>(T nonsense) => how switch {
      "fails" => Task.FromException<T>(new IOException("the cable is out")),
      "silent" => new TaskCompletionSource<T>().Task,
      _ => Task.FromResult(nonsense),
    };

    Task<string?> ICloudStore.Read(string node) => Answer<string?>("""{"c":99999,"d":"1;nonsense"}""");
    Task ICloudStore.Write(string node, string document) => Answer(0);
    Task ICloudStore.Start() => Task.CompletedTask;
    Task<CloudUser> ICloudStore.SignIn() => Task.FromResult(new CloudUser("somebody"));
    Task ICloudStore.PutAside(string node, string document) => Answer(0);
    Task ICloudStore.KeepSpare(string node, string document) => Answer(0);
    Task<string> IConfigSource.Fetch() => Answer("<html>Please log in</html>");
  }

  [Fact]
  public void A_new_player_starts_with_his_coins_and_finds_them_again() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT, StartedGame.Profile.SoftCurrency);
      Assert.Equal(1, StartedGame.Profile.SessionCounter);
      ProfileHelper.AddSoftCurrency(1234, "DEFAULT", false, 0);
      Assert.Empty(game.Reports);
    }
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 1234, StartedGame.Profile.SoftCurrency);
      Assert.Equal(2, StartedGame.Profile.SessionCounter);
      Assert.Empty(game.Reports);
    }
  }

  [Theory]
  [InlineData("fails")]
  [InlineData("silent")]
  [InlineData("nonsense")]
  public void The_menu_opens_whatever_the_services_do(string how) {
    var broken = new Broken(how);
    OutsideServices[] worlds = [new() { Cloud = broken }, new() { Config = broken }, new() { Cloud = broken, Config = broken }];
    for (int i = 0; i < worlds.Length; i++) {
      using var game = new StartedGame(_data.Path, worlds[i]).ToMenu();
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + i, StartedGame.Profile.SoftCurrency);
      ProfileHelper.AddSoftCurrency(1, "DEFAULT", false, 0);
      game.Run(40);
    }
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

    network.IsOn = true;
    AllwaysOnlineControler.Instance.TryAgain();
    game.ToMenu(patience: 5);
    Assert.False(IsHeld);

    network.IsOn = false;
    game.Run(15);   // the next look at the network may be 10 s away, and a short gap is forgiven
    Assert.False(IsHeld);
    game.Run(10);
    Assert.True(IsHeld);
    network.IsOn = true;
    game.Run(11);
    Assert.False(IsHeld);
    Assert.True(ScreenHolder.Instance._currentScreenItem!.Screen!.IsOpened);
    Assert.Empty(game.Reports);
  }

  private static bool IsHeld => ScreenHolder.Instance._openedPopups.Exists(popup => popup.IsScreen<AllwaysOnlinePopupView>());

  private sealed class Network : ITimeSource {
    public bool IsOn;
    public Task<DateTime?> Ask() => Task.FromResult<DateTime?>(IsOn ? Clock.Utc : null);
  }
}
