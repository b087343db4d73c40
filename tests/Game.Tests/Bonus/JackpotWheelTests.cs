using Morvane.Game.Bonus.Banners;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Numbers;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Tests.Game.Bonus;

public sealed class JackpotWheelTests {
  private const string Big = SlotsFactory.SlotDefSizzlingJackpotBigNew;
  private const long HighestBet = 100_000_000_000;

  [Theory]
  [InlineData(TYPE_MINOR)]
  [InlineData(TYPE_MAJOR)]
  [InlineData(TYPE_GRAND)]
  public void Every_field_pays_what_stands_under_the_pointer(int type) {
    using var game = new StartedGame().ToMenu();
    for (int field = 1; field <= 24; field++) {
      long before = ProfileHelper.GetSoftCurrency();
      var wheel = Open(game, type, field);
      var jackpots = wheel.Counters.ConvertAll(counter => counter._JackPotText._currentNumber);
      List<int> told = [];
      wheel.OnSpinCompleted.Add((_, spins) => told.Add(spins));
      wheel.SpinButton.Press();
      game.Run(1);
      if (field % 8 != 0) wheel.HurryButton.Press();
      game.RunUntil(() => told.Count > 0, patience: 40);
      string words = wheel._JackpotItemOnWheel.MaxBy(label => label.Object.Position.Y)!._InfoText.Text;

      game.RunUntil(() => StartedGame.Popup is WheelPrizeView);
      ScreenHolder.Instance.NavigationBackClicked();
      Assert.Null(StartedGame.Popup);
      long paid = ProfileHelper.GetSoftCurrency() - before;
      int jackpot = Array.IndexOf(["MINOR", "MAJOR", "GRAND"], words);
      if (jackpot >= 0) Assert.Equal(jackpots[type - jackpot], paid);
      else if (Assert.Single(told) > 0) Assert.Equal(($"{told[0]} FREE", 0), (words, paid));
      else Assert.Equal(words, StringHelper.FormatCurrency(paid, prefix: false));
    }
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void A_wheel_that_is_closed_by_force_pays_and_lets_the_jackpots_grow_again() {
    using var game = new StartedGame().ToMenu();
    long before = ProfileHelper.GetSoftCurrency();
    var grand = Instance.GetJackpotVO(JACKPOT_GRAND)!;
    Open(game, TYPE_MINOR, field: 1).SpinButton.Press();
    double paused = grand.CurrentJackpot;
    game.Run(20);
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.Equal((paused, true), (grand.CurrentJackpot, StartedGame.Popup is AJackpotPopUpView));

    ScreenHolder.Instance.CloseAllPopups();
    game.Run(20);
    Assert.Equal(before + 20 * HighestBet, ProfileHelper.GetSoftCurrency());
    Assert.Equal(paused + 43 * 74 / 28_800.0, grand.CurrentJackpot, .01);
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void A_jackpot_starts_anew_is_paid_once_and_has_one_banner_with_its_amount() {
    using var game = new StartedGame().ToMenu();
    var grand = Instance.GetJackpotVO(JACKPOT_GRAND)!;
    grand.CurrentJackpot = 99;
    long before = ProfileHelper.GetSoftCurrency(), prize = 99 * 14 * HighestBet;
    List<string> banners = [];
    NotificationManager.Instance!.ON_NOTIFICATION_OPENED.Add(shown => banners.Add(shown.TargetGo!.Get<JackpotBanner>()!._PriceText.Text));
    Open(game, TYPE_GRAND, field: 24).SpinButton.Press();
    Assert.InRange(grand.CurrentJackpot, 72, 82);

    game.RunUntil(() => StartedGame.Popup is JackpotGrandWinPopUp { _Collect.Object.Active: true }, patience: 60);
    var popup = (JackpotGrandWinPopUp)StartedGame.Popup!;
    Assert.Equal((prize, before), (popup.CoinsText._currentNumber, ProfileHelper.GetSoftCurrency()));
    for (int press = 0; press < 5; press++) popup._Collect.Press();
    game.Run(10);
    Assert.Equal(before + prize, ProfileHelper.GetSoftCurrency());
    Assert.Equal([StringHelper.FormatCurrency(prize, prefix: true)], banners);
  }

  [Fact]
  public void The_second_wheel_of_a_spin_shows_the_jackpot_that_it_pays() {
    using var game = new StartedGame().ToMenu();
    Instance.GetJackpotVO(JACKPOT_GRAND)!.CurrentJackpot = 99;
    var (first, second) = (Draw(TYPE_MINOR, field: 1), Draw(TYPE_GRAND, field: 24));
    Open(game, first);
    ScreenHolder.Instance.CloseAllPopups();
    game.Run(3);
    Assert.Equal(second.Prize.Coins, Open(game, second).Counters[0]._JackPotText._currentNumber);
  }

  private static JackpotWheelTurn Draw(int type, int field) => JackpotWheelTurn.Draw(type, isFirst: false, Big, HighestBet, fieldId: field);

  private static AJackpotPopUpView Open(StartedGame game, int type, int field) => Open(game, Draw(type, field));

  private static AJackpotPopUpView Open(StartedGame game, JackpotWheelTurn turn) {
    Ledger.Owe(turn.Prize);
    ScreenHolder.Instance.ShowScreen(AJackpotPopUpView.Of(turn.Type), view => ((AJackpotPopUpView)view).SetParams(HighestBet, Big, turn));
    game.Run(3);
    return (AJackpotPopUpView)StartedGame.Popup!;
  }
}
