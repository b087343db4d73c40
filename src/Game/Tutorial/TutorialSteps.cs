/*
 * Ties each overlay's path to a way of finding its control and to the act that its press sets off.
 * TutorialManager chooses the step that begins a chain, and TutorialController looks it up through
 * Of: it asks Control again while it has no active control, and runs Act once the pressed step has
 * ended. An act that leads on shows the next step itself, so the buying of a building runs from
 * button to shop to accept, and each repair from house to card. Nothing here remembers how far the
 * player is; that lies in the controller and the profile.
 */
using Morvane.Game.City;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Wheels;

namespace Morvane.Game.Tutorial;

/// <summary>What a step points at, if that is there, and what a press in its window does for the player.</summary>
/// <param name="IsKnown">Whether the player has done it before: then he may refuse it.</param>
public sealed record TutorialStep(Func<SceneObject?> Control, Action Act, Func<bool>? IsKnown = null);

/// <summary>All steps of the tutorial, by the paths of their overlays.</summary>
public static class TutorialSteps {
  public const string Folder = "Prefabs/Tutorial/";

  public const string
    SelectGame = Folder + "TutorialSelectGame",
    FirstSpin = Folder + "TutorialFirstSpin",
    GoToCity = Folder + "TutorialGoToCity",
    SpinWheel = Folder + "TutorialSpinWheel",
    FirstCollectBankScene = Folder + "TutorialFirstCollectBankScene",
    BuyBuildingButton = Folder + "TutorialBuyBuildingButton",
    BuyBuildingShop = Folder + "TutorialBuyBuildingShop",
    BuyBuildingAccept = Folder + "TutorialBuyBuildingAccept",
    CollectShopBonus = Folder + "TutorialCollectShopBonus",
    FirstCollectShopBonus = Folder + "TutorialFirstCollectShopBonus";

  /// <summary>
  /// Serves as the name of the tile that Named looks for, as the shop's parameter and as the id of
  /// the building to buy, so it has to fit all three.
  /// </summary>
  private const string Sheriff = "BuildingSheriff";

  /// <summary>
  /// Static fields are set in the order in which they are written: Bank has to stand before Ruins,
  /// and Ruins before All, which reads it while it is built. Bank must also stay first in Ruins, as
  /// TutorialManager pairs place 0 with the bank's flag and places 1 to 3 with those of saloon,
  /// church and store.
  /// </summary>
  public static readonly Ruin Bank = new("Bank");

  /// <summary>In the order in which the player is led to them.</summary>
  public static readonly Ruin[] Ruins = [Bank, new("Saloon"), new("Church"), new("Store")];

  /// <summary>
  /// Only the paths are worked out when the table is built. The lambdas look up screens and
  /// buildings when they are called, so the table can exist before the city does. Two equal paths
  /// would throw here and make the whole class unusable. Each ruin adds two entries: for the
  /// saloon, "Prefabs/Tutorial/TutorialRepairSaloonScene" selects the house and shows
  /// "Prefabs/Tutorial/TutorialRepairSaloonInfobox", whose press opens the upgrade popup.
  /// </summary>
  private static readonly Dictionary<string, TutorialStep> All = new([
    Step(SelectGame, () => Named(FirstMachine), () => LevelScreenView.OpenSlot(FirstMachine)),
    Step(FirstSpin, () => Shown<SpinButtonScript>(spin => spin.SpinButton.Object), Spin),
    Step(GoToCity, () => Shown<CityButton>(city => city.Button.Object), () => ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>(),
      KnowsWheel),
    Step(SpinWheel, () => LuckyWheelButtonScript.Instance.SpinButton.Object, OpenWheel, KnowsWheel),
    .. Ruins.Select(ruin => Step(ruin.SceneStep, () => House(ruin), () => Select(ruin, next: ruin.InfoboxStep))),
    .. Ruins.Select(ruin => Step(ruin.InfoboxStep, () => Shown<InfoBoxBuildingClassic>(card => card._UpgradeButton.Object),
      () => UpgradeBuildingPopUpView.Open(ruin.UniqId!, isTutorial: true))),
    Step(FirstCollectBankScene, () => House(Bank), () => Select(Bank, next: null)),
    Step(BuyBuildingButton, () => CityBuilderScreenView.Instance.ShopButton.Button.Object, OpenCityShop),
    Step(BuyBuildingShop, () => Named(Sheriff), BuySheriff),
    Step(BuyBuildingAccept, () => City.AcceptBuilding._AcceptNewBuilding.Object, () => City.AcceptBuilding._AcceptNewBuilding.Press()),
    Step(CollectShopBonus, () => ShopPopupView.Instance.DailyShopBonusButton.CollectGiftButton.Object,
      () => ShopPopupView.Instance.InvokeCollectDailyBonusButton()),
    Step(FirstCollectShopBonus, () => ListaTopScript.Instace.ShownBuyButton.Object, () => ListaTopScript.Instace.ShownBuyButton.Press()),
  ]);

  public static IEnumerable<string> Paths => All.Keys;

  private static CityBuilderGameLogic City => CityBuilderGameLogic.Instance;

  /// <summary>
  /// Without a classic machine the second definition is taken, so there must then be at least two.
  /// </summary>
  private static string FirstMachine => (SlotsFactory.GetDefinitions().FirstOrDefault(machine => machine._Category == ESlotCategory.Classic)
    ?? SlotsFactory.GetDefinitions()[1])._SlotId;

  /// <summary>
  /// Throws for a path that isn't in the table, so a new overlay needs its entry in All.
  /// </summary>
  public static TutorialStep Of(string path) => All[path];

  private static KeyValuePair<string, TutorialStep> Step(string path, Func<SceneObject?> control, Action act, Func<bool>? isKnown = null) =>
    new(path, new(control, act, isKnown));

  /// <summary>
  /// The controller asks this once, when the step is shown, and lets a refusal end the step only if
  /// the answer was yes.
  /// </summary>
  private static bool KnowsWheel() => UserModel.Instance.UserProfileVo.SpinCollected > 0;

  /// <summary>
  /// Null isn't an error: the controller waits some seconds for the control to turn up, then gives
  /// the step up.
  /// </summary>
  private static SceneObject? Shown<T>(Func<T, SceneObject> control) where T : Component =>
    ScreenHolder.Instance.Object.GetInChildren<T>() is { } shown ? control(shown) : null;

  /// <summary>What takes the press in the tile or card of that name.</summary>
  private static SceneObject? Named(string name) {
    // Starts from what can be pressed and climbs through its parents, because the name sits on the
    // tile while the press may be taken deeper inside it. The first match wins.
    foreach (var press in ScreenHolder.Instance.Object.AllInChildren<SaveMouseDown>())
      for (var at = press.Object; at != null; at = at.Parent)
        if (at.Name == name) return press.Object;
    return null;
  }

  private static SceneObject? House(Ruin ruin) => ruin.Building is var house && house != null ? house._SpriteCore.Object : null;

  private static void Show(string step) => TutorialController.Instance.ShowTutorialSceneObject(step);

  private static void Spin() {
    // While this flag is clear, TutorialManager goes on asking for the first spin and holds back
    // the steps of the wheel. It needs no saving here, as the controller saves the profile right
    // after the act.
    UserModel.Instance.UserProfileVo.TutorialFirstSpin = true;
    MasterEngine.Ins.SpinButtonClick();
  }

  private static void OpenWheel() {
    LuckyWheelButtonScript.Instance.SpinButton.Press();
    CityBuilderScreenView.Instance.BackButtonInfo.Show();
  }

  private static void Select(Ruin ruin, string? next) {
    City.CityBuilderScene.SelectBuilding(ruin.Building!);
    // Without a next step, as when the bank's coins are collected, selecting the house is all
    // there is to do.
    if (next != null) Show(next);
  }

  private static void OpenCityShop() {
    ScreenHolder.Instance.ShowScreen<CityShopPopUpView>(shop => shop.SetParams(Sheriff));
    // If the building isn't on sale the chain ends here with the shop open. It won't begin again,
    // since TutorialManager set its flag before the first step.
    if (CityHelper.IsOnSale(BuildingFactory.GetDefinition<BuildingDefinition>(Sheriff)!)) Show(BuyBuildingShop);
  }

  /// <summary>The shop closes first: a player with too few gems is told so by a popup.</summary>
  private static void BuySheriff() {
    ScreenHolder.Instance.CloseAllPopups();
    if (City.TryToBuyBuilding(Sheriff)) Show(BuyBuildingAccept);
  }
}
