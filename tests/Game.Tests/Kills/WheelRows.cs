/*
 * Kill rows for the lucky wheel, the golden wheel and the welcome bonus. For a free spin or one
 * paid for earlier, the press on the wheel decides; for a bought spin, the payment does, together
 * with the wheel's start. Some rows have the joker friend active, so that his part is covered too.
 */
using Morvane.Game.City.Wheel;
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.Shop;
using Morvane.Tests.Game.Wheels;

namespace Morvane.Tests.Game.Kills;

public sealed class WheelRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Spin("the free spin", game => game.ToCity().TakeFreeSpin()),
    Spin("the free spin beside the joker friend", game => {
      game.ToCity();
      JokerFriendScript.Activate();
      game.TakeFreeSpin();
    }),
    Bought<LuckyWheelPopUpView>("a bought spin beside the joker friend"),
    Bought<DealOfFunPopUpView>("the golden wheel"),
    Spin("a spin that was paid for in an earlier run", game => {
      // Puts a paid spin on the list of goods to give and has it delivered, as if the payment had
      // come in an earlier run.
      game.ToMenu();
      StartedGame.Profile.PaidGoods.Add(GameProductIds.LUCKY_WHEEL_RESPIN_1);
      PaidGoods.DeliverAll();
      game.WaitForWheel();
    }),
    new("the welcome bonus", game => game.ToMenu(), _ => ScreenHolder.Instance.ShowScreen<WelcomeBonusPopupView>()) {
      Cause = profile => profile.WelcomeBonusCollected,
    },
  ];

  private static Kill Spin(string name, Action<StartedGame> prepare) =>
    new(name, prepare, _ => Spinner.Wheel.SpinButton.Press()) { Cause = Spins };

  /// <summary>The payment is a row of the shop, and changes neither coins nor spins: those change when the wheel begins to turn.</summary>
  private static Kill Bought<T>(string name) where T : WheelPopupView => new(name, game => {
    game.ToCity();
    JokerFriendScript.Activate();
    game.Offer<T>();
    Spinner.Wheel.SpinButton.Press();
  }, game => {
    // Waits until the wheel turns, because the copy taken next must already hold the spin's
    // result.
    Shopper.Window.BuyButton.Press();
    game.RunUntil(() => Spinner.Wheel._WheelEngine.IsSpining());
  }) {
    // The paid goods are left out: they change with the payment, ahead of the coins, and a copy
    // from in between could match neither state.
    Cause = profile => profile.SpinCollected,
  };

  /// <summary>
  /// The free spin's timer and the paid spins are both here, as either can be what a spin uses up.
  /// </summary>
  private static object Spins(UserProfileVo profile) => (profile.SpinCollected, profile.PaidGoods.Count, LuckyWheelButtonScript.IsReady());
}
