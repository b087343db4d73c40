/*
 * Offers small checks as buttons of an inspector form, which OnCreate builds from this object.
 * Most of them call a part of the game and write what came of it to the log. OutlinePressables
 * answers on the screen instead, by drawing a frame around each thing that takes presses.
 */
using Morvane.Engine.Input;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Tester.Widgets;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Pages;

/// <summary>Small checks, and things that otherwise happen only by themselves. They answer in the log.</summary>
public sealed class TestUtils : Component, IInspectable {
  /// <summary>
  /// Three dice with faces 1 to 6 add up to at least 3 × 1 = 3 and at most 3 × 6 = 18.
  /// </summary>
  private const int Draws = 10_000, LowestSum = 3, HighestSum = 18;
  private const float OutlineSeconds = 4;

  [Description("Sum of three dice")] public int rozklad = 5;

  public Inspector Form;

  [ExposeProperty, DisableInInspector, Description("Window")]
  public string Window => $"{World.ScreenSize.X} × {World.ScreenSize.Y}, {DPIHelper.GetDPI():0} dpi";

  public static double GetPropability(int x) => DevilDice.GetPropability(x);

  /// <summary>
  /// Hands over 3 and 19, one past the highest sum, as for a range whose upper end is left out.
  /// </summary>
  public static int CreateRandom() => DevilDice.GetDiceRandom(LowestSum, HighestSum + 1);

  [ShowAsButton("Dice for that sum", "THROW")]
  public void RandomSplit() => Log.DebugAdvanced(Randomizer.Random3Split(rozklad));

  /// <summary>
  /// Writes a line for each sum that came up, in rising order, so a sum that was never drawn has
  /// none and the counts add up to 10,000. For comparison, three fair dice make 10 in 27 of 216
  /// ways, about 1,250 times.
  /// </summary>
  [ShowAsButton("10,000 sums", "COUNT")]
  public void Test() {
    var watch = StopwatchHelper.StartMeasurementSimple();
    foreach (var (sum, count) in Enumerable.Range(0, Draws).CountBy(_ => CreateRandom()).OrderBy(entry => entry.Key))
      Log.Debug(sum, ":", count);
    StopwatchHelper.StopMeasurementSimple(watch, $"{Draws} draws");
  }

  [ShowAsButton("End of the session", "REPORT")]
  public void ForceTrackGameSession() {
    AnalyticsWrapper.TrackGameSessionEnd();
    Log.Debug("The session is reported.");
  }

  [ShowAsButton("The city's prices", "RECOUNT")]
  public void RecountBuildings() {
    BuildingFactory.RecountCourcesBuilding();
    Log.Debug("The buildings are recounted.");
  }

  [ShowAsButton("Empty references", "SEARCH")]
  public void FindMissing() {
    var search = ScreenHolder.Instance.Object.GetOrAdd<MissingComponents>();
    search.Search();
    // Warnings are given for each field, but the number at the end counts components: one
    // component with three empty fields gives three warnings and counts once.
    foreach (var field in search.Missings.SelectMany(missing => missing.Fields)) Log.Warning($"{field.Field} is empty", field.Target);
    Log.Debug($"{search.Missings.Count} components have empty references.");
  }

  [ShowAsButton("What takes presses", "OUTLINE")]
  public void OutlinePressables() {
    // The menu is closed before the search, so that it doesn't lie over the outlines.
    Object.GetInParents<DebugMenu>()!.Close();
    foreach (SceneObject thing in ComponentExtensions.FindSceneObjectsWithComponent<Pressable>()) {
      Rect area = thing.Area;
      Vector2[] corners = [new(area.X, area.Y), new(area.Right, area.Y), new(area.Right, area.Top), new(area.X, area.Top)];
      // The first match decides, so a Blocker or ScrollView keeps its own colour even if it
      // invites presses.
      Color color = thing.Get<Pressable>() switch {
        Blocker => ColorHelper.COLOR_AG,
        ScrollView => ColorHelper.COLOR_HG,
        { InvitesPress: true } => ColorHelper.COLOR_MG,
        _ => ColorHelper.COLOR_SG,
      };
      for (int i = 0; i < corners.Length; i++) {
        // Each corner is turned into world coordinates by itself, so the frame follows the place
        // and scale of its thing. The remainder closes it: after corner 3 comes (3 + 1) % 4 = 0.
        Vector2 from = thing.ToWorldPoint(corners[i]), to = thing.ToWorldPoint(corners[(i + 1) % corners.Length]);
        // A ray takes a start and a direction, hence the difference and not the end point.
        Log.DrawRay(from, to - from, color, OutlineSeconds);
      }
    }
  }

  protected override void OnCreate() => Form.Inspect(this);
}
