/*
 * Gives each city test a game of its own on a data folder of its own, with short names for the
 * singletons of the running game and helpers that act as a player would. A test calls Open, or
 * StartWith for a stored city, then acts through Buy, Point and Tap, and may call Restart to see
 * what was saved. Dispose ends the game and fails the test if the game has reported anything.
 */
using System.Text.Json;
using Morvane.Engine.Input;
using Morvane.Game.City;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Streets;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Game.City;

/// <summary>The whole game, led into its city. Nothing may go wrong in it.</summary>
public abstract class CityTest : IDisposable {
  /// <summary>
  /// An id is the definition's name and a running number. In a new city both of these are ruins, so
  /// the first TryToUpgradeBuilding on them is a repair.
  /// </summary>
  protected const string Bank = "BuildingBank-1", Saloon = "BuildingSaloon-3";

  private readonly DataFolder _data = new();

  protected CityTest() => Game = new(_data.Path);

  protected StartedGame Game { get; private set; }

  protected static UserProfileVo Profile => StartedGame.Profile;
  protected static double Gems => Profile.ExtraCurrency1;
  protected static CityBuilderGameLogic Logic => CityBuilderGameLogic.Instance;
  protected static CityBuilderScene Scene => Logic.CityBuilderScene;
  protected static ScreenHolder Screens => ScreenHolder.Instance;
  protected static ScreenView? TopPopup => StartedGame.Popup;

  public static void Open(StartedGame game, int level, double gems) {
    Quiet.IsOn = true;
    game.ToMenu();
    (Profile.PlayerLevel, Profile.ExtraCurrency1) = (level, gems);
    Enter(game);
  }

  public static void Enter(StartedGame game) {
    Screens.ShowScreen<CityBuilderScreenView>();
    game.Run(1);
  }

  public static string Buy(string id) {
    // Buying takes two steps: BuyBuilding puts up a preview, and the gems go only when the button
    // accepts it.
    Logic.PreviewModeActive();
    string uniqId = Logic.BuyBuilding(id);
    Logic.AcceptBuilding._AcceptNewBuilding.Press();
    return uniqId;
  }

  public void Dispose() {
    // The reports are copied before the game goes and checked last, so that a failure still leaves
    // the folder cleaned up.
    var reports = Game.Reports.ToList();
    Game.Dispose();
    _data.Dispose();
    Assert.Empty(reports);
    GC.SuppressFinalize(this);
  }

  protected static BuildingVO Record(string uniqId) => BuildingFactory.GetVO<BuildingVO>(uniqId)!;

  protected static Building View(string uniqId) => Logic.m_BuildingOperations.GetBuilding(uniqId)!;

  protected void Open(int level = 20, double gems = 1_000_000) => Open(Game, level, gems);

  protected void Restart() {
    // The old game's reports would be lost with it, so they are checked before it ends. The folder
    // stays, and the new game loads from it.
    Assert.Empty(Game.Reports);
    Game.Dispose();
    Game = new(_data.Path);
    Quiet.IsOn = true;
    Enter(Game.ToMenu());
  }

  /// <summary>Starts the game on a stored city, given as its text.</summary>
  protected void StartWith(string city, bool migrated) {
    using var stored =
      JsonDocument.Parse(
        $$"""{ "Version": 9, "SessionCounter": 2, "CityBuildingsMigration": {{(migrated ? "true" : "false")}}, "CityBuilderState": {{city}} }""");
    // The profile must be in the storage before ToMenu loads it. The city's text has to be valid
    // JSON, but its values may be nonsense.
    SimpleLocalStorage.Set(UserModel.USER_PROFILE_VO_KEY, RecordJson.Read<UserProfileVo>(stored.RootElement.GetRawText()));
    Quiet.IsOn = true;
    Enter(Game.ToMenu());
  }

  /// <summary>Does something with the pointer at a point of the world, and lets time pass.</summary>
  protected void Point(InputKind kind, Vector2 world, double seconds = .02, float amount = 0) {
    // The pointer is moved there first, so a press or a turn of the wheel finds it already in
    // place.
    Pointer.Enqueue(new(InputKind.Move, Pointer.ToPixel(world)));
    Pointer.Enqueue(new(kind, Pointer.ToPixel(world), amount));
    Game.Run(seconds);
  }

  protected void Tap(Vector2 world) {
    // The press lasts .02 seconds, too short to pick a building up.
    Point(InputKind.Press, world);
    Point(InputKind.Release, world, .1);
  }
}
