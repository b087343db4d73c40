/*
 * Plays the city's part of a visit: VisitCity spins the wheel and collects income, Build earns
 * gems with videos and then buys, upgrades and sells. Each deed first goes through EnterCity,
 * because the one before may have left another screen or popup. What he can afford is judged by
 * the books' gems, so Count has to bring those up to date. Raise and Sell reach a house's card
 * through Choose, which scrolls to the house and clears what covers it.
 */
using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Game.City;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Streets;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Wheels;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Habits;

// The wheel, the income, and one building after the other.
public sealed partial class Player {
  private static CityBuilderScreenView City => CityBuilderScreenView.Instance;
  private static CityBuilderScene Streets => City.CityBuilderGameLogic.CityBuilderScene;
  private static float SkyHeight => World.ScreenSize.Y * .25f;

  private void VisitCity() {
    if (!EnterCity()) return;
    var wheel = LuckyWheelButtonScript.Instance;
    _hand.Press(wheel.SpinButton.IsActiveAndEnabled ? wheel.SpinButton : wheel.RespinButton);
    _pc.Wait(1);
    if (EnterCity() && Sight.Usable<SaveMouseDown>(Streets._GuiLayer) is [var income, ..]) _hand.Press(income);
  }

  private void Build() {
    // The world's time jumps ahead after each video, so that the next one has its pause behind it.
    for (int video = 0; video < _goal.GemVideosAVisit && !Town.IsFinished && EnterCity(); video++) {
      _hand.Press(City.FreeGemsButtonWidget.ActiveButton);
      Count();
      _pc.Later(VideoPause);
    }
    foreach (var row in Town.ToBuy(_books.Level))
      if (row.NewPrice <= _books.Gems && EnterCity()) Buy(row);
    // Raise returns false when the gems in the books haven't fallen, which ends the loop for a
    // house that can't be raised now.
    foreach (var house in Town.ToRaise(_books.Level))
      while (Town.PriceOf(house) <= _books.Gems && EnterCity() && Raise(house)) { }
    // Sales stop once the diary holds three.
    if (Diary[Diary.Gems, "sale"] < 3 && Town.AnyDecoration is { } decoration && EnterCity()) Sell(decoration);
    if (Town.IsFinished && Diary[Diary.Deeds, "city finished"] == 0) Diary.Note(Diary.Deeds, "city finished");
  }

  /// <summary>
  /// True only when the city's screen stands at the end; callers skip their deed otherwise.
  /// </summary>
  private bool EnterCity() {
    Count(alsoShown: true);
    if (Sight.Screen is CityBuilderScreenView) return true;
    GoHome();
    _hand.Press(Sight.Screen!.Object.GetInChildren<CityButton>()!.Button);
    _pc.Wait(2);
    Count();
    return Sight.Screen is CityBuilderScreenView;
  }

  private void Buy(BuildingDefinition row) {
    if (Open<CityShopPopUpView>(City.ShopButton.Button) is not { } shop) return;
    // Tabs are pressed one by one until the card turns up; after that the rest are left alone.
    foreach (var tab in shop.Object.AllInChildren<SubmenuButton>()) {
      if (Card() == null) _hand.Press(tab._Button, patience: 1);
    }
    if (Card() is not { } card) throw new Finding($"the city's shop has no {row._Tittle}");
    _pc.Wait(.6);
    _hand.ScrollTo(card._BuyButton, card._Icon.Object.Position.Y);
    _hand.Press(card._BuyButton);

    CityShopItem? Card() => shop.Object.AllInChildren<CityShopItem>().Find(card => card.m_Definition == row);
  }

  /// <summary>Up to its next look, or as far as the gems go. False when nothing came of it.</summary>
  private bool Raise(BuildingVO house) {
    double before = _books.Gems;
    if (Choose(house) is not { } card || Open<UpgradeBuildingPopUpView>(card._UpgradeButton) is not { } popup) return false;
    // Goes on as long as the same popup is on top; the price is looked up anew each time because
    // each upgrade can change it.
    while (Sight.Popup == popup && Town.PriceOf(house) <= _books.Gems && _hand.Press(popup._UpgradeBuilding)) { }
    return _books.Gems < before;
  }

  private void Sell(BuildingVO decoration) {
    if (Choose(decoration) is { } card && Open<SellBuildingPopUpView>(card._SellButton) is { } popup) _hand.Press(popup._YesButton);
  }

  /// <summary>
  /// Null when the house isn't selected after twelve attempts, or when something interrupts the
  /// rest. A failed press leads to Uncover, and the next attempt scrolls and presses again.
  /// </summary>
  private InfoBoxBuildingClassic? Choose(BuildingVO record) {
    var house = City.CityBuilderGameLogic.m_BuildingOperations.GetBuilding(record.UniqId)!;
    for (int attempt = 0; attempt < 12 && Streets.CurrentSelected() != house && Manners.IsAtRest; attempt++) {
      PutCardAway();
      _hand.ScrollTo(house._SaveMouseDown, SkyHeight);
      if (!_hand.Press(house._SaveMouseDown, patience: 1)) Uncover(house);
    }
    _pc.Wait(.5);
    return Streets.CurrentSelected() == house ? City.Object.GetInChildren<InfoBoxBuildingClassic>() : null;
  }

  /// <summary>With a press on any free place.</summary>
  private void PutCardAway() {
    // Nine by nine places around the middle, from -0.4 to 0.4 of the screen each way: on a width
    // of 1000, x runs from -400 to 400 in steps of 100.
    var places = from row in Enumerable.Range(-4, 9) from column in Enumerable.Range(-4, 9)
      select World.ScreenSize * new Vector2(column, row) / 10;
    if (Streets.IsSelected()) _hand.PressAt(places.LastOrDefault(place => HitTest.Find(place) == Streets._MouseDownPlace), seconds: .04);
  }

  /// <summary>Carries what stands before a house along its street. Unpainted, houses take presses in their whole rectangles.</summary>
  private void Uncover(Building house) {
    // The offset of up to 50 either way differs between attempts, so another covering house may be
    // grasped next time.
    var point = house._SaveMouseDown.TouchMiddle + new Vector2(_chance.Next(-50, 50), _chance.Next(-50, 50));
    if (HitTest.Find(point)?.Object.GetInParents<Building>() == null) return;
    // Carried towards the middle, so that it stays within reach: grasped at x = 300 and drawn 400,
    // it ends at -100. The half second's hold comes before the first move.
    _hand.Drag(point, point + new Vector2((point.X > 0 ? -1 : 1) * _chance.Next(200, 550), 0), hold: .5);
    Diary.Note(Diary.Deeds, "building moved");
  }
}
