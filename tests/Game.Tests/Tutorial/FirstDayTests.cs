using Morvane.Engine.Input;
using Morvane.Game.City.Market;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;

namespace Morvane.Tests.Game.Tutorial;

/// <summary>A new player goes through his first day with real presses, and does at each step what he shouldn't.</summary>
public sealed class FirstDayTests : IDisposable {
  private const double Calm = 12;

  private readonly DataFolder _data = new();
  private readonly HashSet<string> _seen = [];
  private readonly HashSet<Type> _popups = [];
  private StartedGame _game;
  private Action _answer;

  public FirstDayTests() {
    _game = new StartedGame(_data.Path, quiet: false).ToMenu();
    _answer = PressWindow;
  }

  public static TheoryData<string> Steps => [.. TutorialSteps.Paths];

  private static UserProfileVo Profile => StartedGame.Profile;
  private static string? Step => TutorialController.Instance._lastPrefaId;
  private static RectView? Overlay => TutorialController.Instance.Object.GetInChildren<RectView>();
  private static (string?, ScreenItem?, ScreenView?, long) Scene =>
    (Step, ScreenHolder.Instance._currentScreenItem, StartedGame.Popup, Profile.SoftCurrency);

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  [Theory, InlineData("Space"), InlineData("Enter"), InlineData(null)]
  public void Escape_and_presses_beside_the_window_do_nothing_and_Enter_does_what_a_press_does(string? key) {
    _answer = () => {
      _game.Run(3);
      if (TutorialSteps.Of(Step!).IsKnown?.Invoke() == true) {
        PressWindow();
        return;
      }
      var before = Scene;
      Key("Escape");
      for (int x = -3; x <= 3; x++)
        for (int y = -3; y <= 3; y++)
          if (new Vector2(x, y) * World.ScreenSize * .155f is var point && !Overlay!._ClickAbleArea.Contains(point)) Press(point);
      Assert.Equal(before, Scene);
      bool isRefused = key == "Space" && !Overlay!.TakesSpace;
      if (key is not null) Key(key);
      if (isRefused) Assert.Equal(before, Scene);
      if (isRefused || key is null) PressWindow();
    };
    LiveTheDay();
    Assert.Equal(TutorialSteps.Paths.Order(), _seen.Order());
    Assert.DoesNotContain(TutorialSteps.Ruins, ruin => ruin.IsDestroyed);
    Assert.Equal((1, 1), (CityHelper.GetCount("BuildingSheriff"), Profile.ShopBonusCollected));
  }

  [Theory, MemberData(nameof(Steps))]
  public void The_day_goes_on_after_a_restart_at(string step) {
    bool hasRestarted = false;
    _answer = () => {
      if (Step != step || hasRestarted) {
        PressWindow();
        return;
      }
      hasRestarted = true;
      Assert.Empty(_game.Reports);
      _game.Dispose();
      _game = new StartedGame(_data.Path, quiet: false).ToMenu();
    };
    LiveTheDay();
    Assert.True(hasRestarted);
    Assert.Equal(Profile.WelcomeBonusCollected > 0, _popups.Contains(typeof(WelcomeBonusPopupView)));
  }

  [Fact]
  public void Without_gems_nothing_is_built_and_the_player_is_told_why() {
    _answer = () => {
      Profile.ExtraCurrency1 = 0;
      PressWindow();
    };
    LiveTheDay();
    Assert.Contains(TutorialSteps.BuyBuildingShop, _seen);
    Assert.DoesNotContain(TutorialSteps.BuyBuildingAccept, _seen);
    Assert.Contains(typeof(NoExtraCurrencyView), _popups);
    Assert.Equal(0, CityHelper.GetCount("BuildingSheriff"));
    Assert.All(TutorialSteps.Ruins, ruin => Assert.True(ruin.IsDestroyed));
  }

  [Fact]
  public void A_step_makes_way_for_a_popup_comes_back_after_it_and_ends_with_its_screen() {
    ScreenHolder.Instance.ShowScreen<NoInternetPopupView>();
    _game.Run(5);
    Assert.Null(Overlay);
    Key("Escape");
    _game.RunUntil(() => Overlay is { IsOpen: true });
    Assert.Equal(TutorialSteps.SelectGame, Step);
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    _game.Run(1);
    Assert.Equal(TutorialSteps.Bank.SceneStep, Step);
  }

  [Theory, InlineData(true), InlineData(false)]
  public void Who_knows_the_wheel_may_refuse_to_be_led_there(bool byKey) {
    Settle();
    Profile.SpinCollected = 1;
    TimeManager.Instance.SetExpiredIfRunning(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    _game.RunUntil(() => Overlay is { IsOpen: true });
    var (_, screen, _, coins) = Scene;
    if (byKey) Key("Escape");
    else Press(Vector2.Zero);
    _game.Run(3);
    Assert.Equal((null, screen, null, coins), Scene);
  }

  [Fact]
  public void From_level_26_on_nobody_is_led_to_the_wheel() {
    Settle();
    foreach (var (level, step) in ((int, string?)[])[(26, null), (25, TutorialSteps.GoToCity)]) {
      Profile.PlayerLevel = level;
      ScreenHolder.Instance.GoTo<MainMenuScreenView>();
      TutorialManager.Instance.RecallCurrentScreen();
      Assert.Equal(step, Step);
    }
  }

  private void LiveTheDay() {
    Settle();
    // The wheel, and each of the four ruins
    for (int i = 0; i < 8 && !Profile.TutorialShowRepairStore; i++) RunOutOfCoins();
    ToMachine();
    Clock.Skip(3 * 3600);
    RunOutOfCoins();
    ReachLevel(15);
    Profile.SessionCounter++;
    for (int i = 0; i < 2 && Profile.ShopBonusCollected == 0; i++) RunOutOfCoins();
    Assert.True(Profile.TutorialFirstSpin);
    Assert.Empty(_game.Reports);
  }

  private void RunOutOfCoins() {
    ToMachine();
    Profile.SoftCurrency = 0;
    Key("Space");
    Settle();
  }

  private void ReachLevel(int level) {
    ToMachine();
    (Profile.PlayerLevel, Profile.SoftCurrency) = (level - 1, 10_000_000);
    Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(level - 1) - 1;
    _game.Next(0);
    Settle();
  }

  private void ToMachine() {
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefMultiplay);
    Settle();
  }

  /// <summary>Follows every step and popup, until the game has left the player alone for a while.</summary>
  private void Settle() {
    for (double calm = 0, spent = 0; calm < Calm; calm += .5, spent += .5) {
      Assert.True(spent < 200, $"no way on from {Step} {StartedGame.Popup}");
      _game.Run(.5);
      ScreenView? popup = StartedGame.Popup;
      if (Step != null || popup != null || TutorialController.IsRunning) calm = 0;
      if (popup != null) _popups.Add(popup.GetType());
      bool isOffer = popup is DealOfFunPopUpView || popup?.GetType().Namespace!.Contains("Offers") == true;
      Assert.False(isOffer && Step != null, $"{popup} over {Step}");
      if (Overlay is { IsOpen: true }) {
        _seen.Add(Step!);
        _answer();
      } else if (popup is ShopPopupView or PiggyPopupView or CityShopPopUpView || isOffer) {
        _game.Run(2);
        if (Step == null) popup!.Close();
      } else if (popup != null) Key("Enter");
      else if (LevelScreenView.Instance.CurrentLevelEngine is var machine && machine != null && machine.WaitsForPress && !machine.IsAtRest)
        Key("Space");
    }
    Assert.False(Pointer.IsBlocked);
  }

  private void PressWindow() => Press(Overlay!._ClickAbleArea.TouchMiddle);

  private void Press(Vector2 point) => Send(new(InputKind.Press, Pointer.ToPixel(point)), new(InputKind.Release, Pointer.ToPixel(point)));

  private void Key(string key) => Send(new(InputKind.Key, Key: key), new(InputKind.KeyRelease, Key: key));

  private void Send(params InputEvent[] events) {
    foreach (var input in events) {
      Pointer.Enqueue(input);
      _game.Run(.03);
    }
  }
}
