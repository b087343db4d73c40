using Morvane.Engine.Input;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Popups;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Store;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Browser;
using Morvane.Game.Wheels;

namespace Morvane.Tests.Game.App;

/// <summary>Someone whose hand is faster than the screen: a press does what he saw, and nothing that has come since.</summary>
public sealed class HastyPlayerTests : IDisposable {
  private readonly StartedGame _game = new StartedGame().ToMenu();
  private readonly List<string> _wrong = [];

  public void Dispose() => _game.Dispose();

  private static IEnumerable<Screens> Views => Screens.FindAll().Where(view => view is { Never: null, Floor: not "Tester" });

  [Fact]
  public void A_press_beside_a_popup_that_opens_is_on_none_of_its_buttons() {
    foreach (var view in Views) {
      ScreenHolder.Instance.StartRoutine(view.Open());
      for (double end = Clock.UnscaledNow + 2.5; Clock.UnscaledNow < end; _game.Run(.1)) {
        if (HitTest.Find(new Vector2(8, 8) - World.ScreenSize / 2) is Button button && button.Object.Size.X < 900)
          _wrong.Add($"{view.ScreenId.Name}/{button.Object.Name}");
      }
    }
    Assert.Empty(_wrong);
  }

  [Fact]
  public void A_double_click_on_BUY_or_on_a_cross_leads_no_further_than_one_press() {
    int clicked = 0;
    foreach (var view in Views)
      foreach (string button in new[] { "BuyButton", "CloseButton" }) {
        if (LeadsTo(view, button) is not { } expected) continue;
        clicked++;
        foreach (double pause in new[] { .1, .2, .3 })
          if (LeadsTo(view, button, pause) is var found && found != expected)
            _wrong.Add($"{view.ScreenId.Name}/{button} leads to {found} in place of {expected}, clicked again after {pause} s");
      }
    Assert.True(clicked > 40, $"only {clicked} buttons were there");
    Assert.Empty(_wrong);
  }

  [Fact]
  public void Quick_clicks_on_BUY_do_not_answer_what_the_store_then_asks() {
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
    _game.Run(1);
    var at = Pointer.ToPixel(((ShopPopupView)StartedGame.Popup!).BuyButton.TouchMiddle);
    for (int click = 0; click < 3; click++) Click(at, .25);
    var window = Assert.IsType<StoreWindowView>(StartedGame.Popup);
    Assert.True(window.BuyButton.Interactable);
    _game.Run(.5);
    Click(at, .1);
    Assert.False(window.BuyButton.Interactable);
  }

  [Fact]
  public void Who_taps_Space_to_spin_buys_nothing_and_stays_at_his_machine_until_his_coins_are_gone() {
    Quiet.IsOn = false;
    _game.ToMachine();
    UserProfileVo player = StartedGame.Profile;
    player.TutorialShowRepair = player.TutorialShowRepairSaloon = player.TutorialShowRepairChurch = player.TutorialShowRepairStore = true;
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 1e6);
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 0);
    // Now and then a spin brings a level, and at last the coins go.
    int spins = 0;
    MasterEngine.Ins.OnSpinStart.Add(_ => {
      if (++spins % 7 == 0) player.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(player.PlayerLevel) - 1;
      if (spins == 100) player.SoftCurrency = MasterEngine.Ins.Bet;
    });

    HashSet<Type> met = [];
    double gems = 0;
    for (int tap = 0, vain = 0, dry = 0; dry < 40; tap++) {
      Assert.True(tap < 2000, "the coins never ran out");
      Pointer.Enqueue(new(InputKind.Key, Key: "Space"));
      _game.Run(.1);
      Pointer.Enqueue(new(InputKind.KeyRelease, Key: "Space"));
      _game.Run(.3);
      Assert.False(StartedGame.Popup is StoreWindowView, "the store was opened");
      Assert.True(LevelScreenView.IsOpen(SlotsFactory.SlotDefMultiplay) && !ScreenHolder.Instance.IsLeaving, "he was led away");
      Assert.True(player.ExtraCurrency1 >= gems, "gems were spent");
      gems = player.ExtraCurrency1;
      if (player.SoftCurrency < MasterEngine.Ins.Bet) dry++;
      vain = StartedGame.Popup == null ? 0 : vain + 1;
      if (vain > 0) met.Add(StartedGame.Popup!.GetType());
      if (vain % 12 == 11) ScreenHolder.Instance.CloseLastPopup(forceClose: true);   // he has wondered for a while
    }
    Assert.Contains(typeof(LevelUpUnlockSlotView), met);
    Assert.Contains(typeof(LevelUpUnlockBuildingView), met);
    Assert.True(met.Count > 3, "no offer came");
  }

  /// <summary>What stands on the screen after a press, or after two; null where there is no such button.</summary>
  private string? LeadsTo(Screens view, string name, double pause = 0) {
    Screens.ClosePopups();
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    _game.Run(.2);
    ScreenHolder.Instance.StartRoutine(view.Open());
    _game.Run(.6);
    if (StartedGame.Popup is not { } popup || popup.Object.AllInChildren<Button>().Find(each => each.Object.Name == name) is not { } button
      || !HitTest.Reaches(button)) return null;
    var at = Pointer.ToPixel(button.TouchMiddle);
    if (pause > 0) Click(at, pause);
    Click(at, .8);
    bool isAsked = StartedGame.Popup is StoreWindowView { BuyButton.Interactable: true };
    return $"{ScreenHolder.Instance._currentScreenItem!.ScreenName} {StartedGame.Popup} {isAsked}";
  }

  private void Click(Vector2 at, double pause) {
    Pointer.Enqueue(new(InputKind.Press, at));
    _game.Run(.05);
    Pointer.Enqueue(new(InputKind.Release, at));
    _game.Run(pause - .05);
  }
}
