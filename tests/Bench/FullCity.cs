/*
 * Stores the profile of a built-up city in a file and has a second process open that city and
 * measure it, near and far. Gather and StoredProfile run in the first process, Print in the
 * second, so the building leaves nothing warm for the visit. The steps `open-city` and `swing` in
 * Print's list are the methods marked with those names here.
 */
using System.Collections;
using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.City;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tester.City;

namespace Morvane.Bench;

/// <summary>The largest city there can be, at 1280 × 720: how soon it opens, and how fast it is drawn while a house is swung about.</summary>
internal static class FullCity {
  private const double SwingSeconds = 3;

  /// <summary>Builds the city here, and visits it in a process that has seen nothing of it.</summary>
  public static void Gather(Findings findings) {
    string profile = Path.GetTempFileName();
    File.WriteAllText(profile, StoredProfile());
    findings.Gather("city", profile);
    // Findings.Gather waits until the visit has exited, so the file is no longer needed.
    File.Delete(profile);
  }

  public static void Print(string profile) =>
    Screening.Follow([
      $"profile {profile}", "quiet", "until CityButton/Button", "wait .5",
      "measure the full city opens", "open-city", "uncovered", "city-opened",
      "measure the full city comes to life", "wait 2", "done", "until SlotsButton",
      "measure the full city, close, a house dragged", "swing", "done",
      "measure the full city zooms out", "city-zoom 0", "wait 2", "done", "until SlotsButton",
      "measure the full city, far, a house dragged", "swing", "done",
      .. Screening.Rest("the full city"),
    ]);

  private static string StoredProfile() {
    using var game = new WholeGame();
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    game.Update(60);
    CityTools.BuildAll();
    return RecordJson.Write(WholeGame.Profile);
  }

  [PlayStep("open-city")]
  private static IEnumerator Open() {
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    // The step lasts until the city is the current screen, so that the steps after it don't still
    // meet the lobby.
    yield return Wait.Until(() => ScreenHolder.Instance._currentScreenItem!.IsScreen<CityBuilderScreenView>());
  }

  [PlayStep("swing")]
  private static IEnumerator Swing() {
    var scene = CityBuilderGameLogic.Instance.CityBuilderScene;
    var bank = scene.SelectBuilding(CityBuilderGameLogic.Instance.m_BuildingOperations.GetBuildingByDefinition("BuildingBank")!);
    var grip = Pointer.ToPixel(bank.Object.ToWorldPoint(new(0, 140)));
    Pointer.Enqueue(new(InputKind.Press, grip));
    for (double start = Clock.Now, time; (time = Clock.Now - start) < SwingSeconds;) {
      // One full sine in three seconds: 300 pixels to the right at 0.75 s, 300 to the left at 2.25
      // s, and back near the grip at the end. The divisor has to change together with SwingSeconds
      // to keep that.
      Pointer.Enqueue(new(InputKind.Move, grip + new Vector2(300 * MathF.Sin((float)time * MathF.Tau / 3), 0)));
      yield return null;
    }
    // Asked while the button is still down. Without a lifted house the figures would be those of a
    // city at rest, so the play fails instead.
    if (!scene.IsMoving()) throw new PlayException("no house was lifted");
    Pointer.Enqueue(new(InputKind.Release, grip));
  }
}
