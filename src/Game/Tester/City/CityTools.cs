/*
 * Changes the city for tests, by play steps and by debug buttons that call the same methods.
 * Building goes through the game's own purchase and upgrade calls, with the price given to the
 * player just before, so the city's usual bookkeeping takes part. Most tools reach the city
 * through `Logic`, which needs the city screen to be open.
 */
using Morvane.Engine.Play;
using Morvane.Game.App.Currencies;
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Placement;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Scenery;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Wheels;

namespace Morvane.Game.Tester.City;

/// <summary>What a tester or a play can do to the city that no player can.</summary>
public static class CityTools {
  private const int OnTop = 80_000;

  /// <summary>
  /// Turns a closed city into a `PlayException`, so a play fails with a clear message.
  /// </summary>
  private static CityBuilderGameLogic Logic =>
    CityBuilderScreenView.Instance == null ? throw new PlayException("the city isn't open") : CityBuilderGameLogic.Instance;

  public static void AddButtons() {
    foreach (var (name, tool) in ((string, Action)[])[
      ("City: build all", BuildAll), ("City: figures", ShowFigures), ("City: free places", ShowPlaces), ("City: fireworks", BuildFireworks),
      ("City: visit another", Visit),
    ]) GuiButtonManager.AddButton(name, () => {
      // A button does nothing while the city is closed, where the same tool as a play step would
      // throw.
      if (CityBuilderScreenView.Instance != null) tool();
    });
  }

  /// <summary>Everything of the catalogue, as often as it may stand and at its highest level, on the house.</summary>
  [PlayStep("city-full")]
  public static void BuildAll() {
    // Goes by unlock level, lowest first. Buildings that already stand count towards `_TimesBuy`:
    // with 1 of 3 there, two more are built. The loop ends only because each `Build` raises the
    // count.
    foreach (var row in BuildingFactory.GetDefinitions<BuildingDefinition>().OrderBy(row => row._UnlockOnPlayerLevel))
      while (CityHelper.GetCount(row._BuildingDefinitionId) < row._TimesBuy) Build(row);
    foreach (var record in BuildingFactory.GetBuildingVo()) {
      var row = BuildingFactory.DefinitionOf(record);
      // A destroyed building takes at least one round, even at its highest level. The price is
      // asked for in each round, as it belongs to the next step from the record's present state.
      while (record.IsDestoroyed || record.CurrentBuildingLevel < row._MaxLevel) {
        Give(row.GetNextPrice(record));
        Logic.TryToUpgradeBuilding(record.UniqId);
      }
    }
    Logic.CityBuilderScene.UnSelectCurrentBuilding();
  }

  /// <summary>A decoration that shoots fireworks, until the game is started again.</summary>
  [PlayStep("city-fireworks")]
  public static void BuildFireworks() {
    string id = BuildingCatalogue.Fireworks._BuildingDefinitionId;
    // Registers the definition only once; a further call finds it and just builds another.
    if (!BuildingFactory.HasDefinition(id, typeof(BuildingDefinition)))
      BuildingFactory.Register(
        new BuildingDefinition(id, "Fireworks", 1, "DecorColumn1") { _InfoboxType = BuildingDefinition.InfoboxType.FIREWORKS });
    Build(BuildingFactory.GetDefinition<BuildingDefinition>(id)!);
  }

  /// <summary>Visits the city of a new player.</summary>
  [PlayStep("city-visit")]
  public static void Visit() =>
    CityBuilderScreenView.Instance.ShowFriendsView(show: true, RecordJson.Read<CityBuilderStorageVO>(CityBuilderGameLogic.DEFAULT_CITY));

  /// <summary>The player has spent as many gems as a status asks for, and has its free turn of the wheel.</summary>
  [PlayStep("city-status")]
  public static void SetStatus(int status) {
    var profile = UserModel.Instance.UserProfileVo;
    // In these rows `Value` is the status and `Probability` the gems that it asks for. The amount
    // replaces what was spent so far, and a status without a row makes `First` throw.
    profile.ExtraCurrency1Spent = AllDefinitions.Economy.GetCityStatusInterval().First(row => row.Value == status).Probability;
    LuckyWheelButtonScript.SetReadyHourlyBonus();
  }

  /// <summary>Shows the scenery of a status.</summary>
  [PlayStep("city-scenery")]
  public static void ShowScenery(int status) {
    foreach (var scenery in CityBuilderScreenView.Instance.Object.AllInChildren<CityStatusGraphics>()) {
      scenery._TestOverrideCityStatus = status;
      scenery.TestViewCityStatus();
    }
  }

  [PlayStep("city-zoom")]
  public static void Zoom(float zoom) => Logic.CityBuilderScene.AnimateZoom(zoom, 1);

  [PlayStep("city-figures")]
  public static void ShowFigures() {
    // Works as a switch: a second call takes the figures away again.
    if (Logic.Object.GetInChildren<CityValueInfo>() is { } shown) shown.Object.Destroy();
    else Layouts.Create("CityValueInfo", Logic.Object);
  }

  [PlayStep("city-places")]
  public static void ShowPlaces() {
    var scene = Logic.CityBuilderScene;
    Logic.AnimateConsoleText("Blue is free", Vector3.Zero, size: 30, 0xB8B8FFFF);
    foreach (var (index, street) in scene._Layers.Index()) {
      // A street keeps its drawer between calls, so a repeated call clears the old lines and draws
      // on the same object instead of stacking new ones.
      var drawer = street.Object.GetInChildren<LineDrawer>() is { } known
        ? known
        : new SceneObject("Places", street.Object) { Order = OnTop }.Add<LineDrawer>();
      // Only buildings of the `BUILDING` layer take up room here; other things on the street don't
      // make a place full.
      var houses = scene.GetBuildingsByLayerIndex(index).Where(building => building._LayerDimenstion == LayerDimension.LayerID.BUILDING);
      var places = BuildingPositionEngine.SplitInDimension(street.LeftX, street.RightX, BuildingPositionEngine.GetAllLines(houses, null));
      drawer.ClearStage();
      drawer.DrawDimesions(places._FullPlace, LineDrawer.Normal);
      drawer.DrawDimesions(places._EmptyPlaces, LineDrawer.ReadyToDeploy);
    }
  }

  private static void Build(BuildingDefinition row) {
    // The money must come first, since the purchase asks for it. `BuyBuilding` then runs in
    // preview mode, and its result is what `BuildingAccepted` confirms.
    Give(row.GetBuildingPrice());
    Logic.PreviewModeActive();
    Logic.BuildingAccepted(Logic.BuyBuilding(row._BuildingDefinitionId));
  }

  /// <summary>
  /// Pays by buying at a negative price: a price of 500 becomes -500, which leaves the player 500
  /// richer.
  /// </summary>
  private static void Give(List<Currency> price) => Currency.Buy(price.CurrencyMultiply(-1));
}
