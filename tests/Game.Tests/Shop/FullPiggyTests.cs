using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Shop;

public sealed class FullPiggyTests {
  private static bool IsPopupOpen => ScreenHolder.Instance._openedPopups.Count > 0;

  [Fact]
  public void A_bank_that_was_broken_before_its_news_is_not_called_full() {
    using var game = new StartedGame().ToMachine();
    Quiet.IsOn = false;
    PiggyBankHelper.AddCreditsToPiggy(1_000_000_000);
    PiggyBankHelper.BreakPiggy(PiggyBankHelper.GetCreditsInPiggy());
    Assert.False(GameActionListenerManager.Instance.ActionPigyFull());
    Assert.False(IsPopupOpen);
  }

  [Theory]
  [InlineData("_auto")]
  [InlineData("")]
  public void Its_sale_is_counted_apart_when_the_bank_came_by_itself(string mark) {
    using var data = new DataFolder();
    using var game = new StartedGame(data.Path).ToStore();
    Quiet.IsOn = false;
    PiggyBankHelper.AddCreditsToPiggy(1_000_000_000_000);
    if (mark == "") ListaTopScript.Instace.PigyButton.Press();
    else Assert.True(GameActionListenerManager.Instance.ActionPigyFull());
    Assert.IsType<PigyFullPopupView>(StartedGame.Popup).BuyButton.Press();
    game.Pay();
    Assert.IsType<PigyCrashView>(StartedGame.Popup);
    Assert.Equal([$"show{mark}", $"click{mark}", $"buy{mark}"], data.Logged("calls.log", "offer_conversion", "type"));
  }

  [Fact]
  public void The_spin_that_fills_the_bank_tells_it_once() {
    using var game = new StartedGame().ToMachine(SlotsFactory.SlotDefSizzling);
    Quiet.IsOn = false;
    MasterEngine engine = LevelScreenView.Instance.CurrentLevelEngine!;
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 0);
    long full = 20 * PiggyBankHelper.GetCreditsInPiggy();
    StartedGame.Profile.CreditsInPiggyBank = full - 1;

    SpinUntil(() => IsPopupOpen);
    Assert.Equal(full, PiggyBankHelper.GetCreditsInPiggy());
    Assert.Equal("PiggyBankFullPopup", ScreenHolder.Instance._openedPopups[^1].GetPathId());
    ScreenHolder.Instance.CloseLastPopup();

    long before = ProfileHelper.GetTotalSpins();
    SpinUntil(() => ProfileHelper.GetTotalSpins() == before + 2);
    Assert.False(IsPopupOpen);

    void SpinUntil(Func<bool> condition) => game.RunUntil(() => {
      if (!condition()) engine.SpinButtonClick();
      return condition();
    }, 60);
  }
}
