/*
 * Steps that tests string together on a started game: enter the city, open a free or an offered
 * wheel, wait for it, wait for its win. Both ways of opening return only once the spin button can
 * be pressed, so a press may follow at once.
 */
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.City;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Wheels;

/// <summary>What a player does at the wheels.</summary>
public static class Spinner {
  /// <summary>
  /// Searches all open popups, since the win popup lies over its wheel.
  /// </summary>
  public static WheelPopupView Wheel =>
    (WheelPopupView)ScreenHolder.Instance._openedPopups.Find(popup => popup.Screen is WheelPopupView)!.Screen!;

  public static StartedGame ToCity(this StartedGame game) {
    CityTest.Enter(game.ToStore());
    return game;
  }

  public static void TakeFreeSpin(this StartedGame game) {
    LuckyWheelButtonScript.SetReadyHourlyBonus();
    LuckyWheelButtonScript.Instance.SpinButton.Press();
    game.WaitForWheel();
  }

  public static void Offer<T>(this StartedGame game) where T : WheelPopupView {
    ScreenHolder.Instance.ShowScreen<T>();
    game.WaitForWheel();
  }

  public static void WaitForWheel(this StartedGame game) =>
    game.RunUntil(() => StartedGame.Popup is WheelPopupView { SpinButton.Interactable: true });

  public static void WaitForWin(this StartedGame game) => game.RunUntil(() => StartedGame.Popup is WheelWinPopUpView, 15);
}
