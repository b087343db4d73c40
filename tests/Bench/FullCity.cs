using System.Collections;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.UI;
using Morvane.Game.City;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Start.Run;
using Morvane.Game.Tester.City;

namespace Morvane.Bench;

/// <summary>The largest city there can be, at 1280 × 720: how soon it opens, and how fast it is drawn while a house is swung about.</summary>
internal static class FullCity {
  private const double SwingSeconds = 6;

  public static void Print() {
    string data = Directory.CreateTempSubdirectory("bench").FullName, file = Path.Combine(data, "city.play");
    File.WriteAllText(Path.Combine(data, "city.json"), StoredProfile());
    File.WriteAllLines(file, [
      "profile city.json", "quiet", "real-time", "until CityButton/Button", "wait 1", "open-city", "wait 2", "until SlotsButton", "swing close",
      "city-zoom 0", "wait 3", "until SlotsButton", "swing far",
    ]);
    var play = new PlayRunner(file);
    play.Steps.Add("open-city", Open);
    play.Steps.Add("swing", Swing);
    GameScreen.Run(new() { DataFolder = data, Size = new(1280, 720) }, play);
    play.End();
    Directory.Delete(data, recursive: true);
    if (play.Failure is { } failure) throw new InvalidOperationException(failure);
  }

  private static string StoredProfile() {
    using var game = new WholeGame();
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    game.Update(60);
    CityTools.BuildAll();
    return RecordJson.Write(WholeGame.Profile);
  }

  private static IEnumerator Open() {
    var (start, work) = (Clock.RealNow, Work);
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    while (CityBuilderScreenView.Instance == null || ScreenHolder.Instance.PreloaderContailer!.Active) yield return null;
    Figure.Print("the full city opens", Clock.RealNow - start, "s");
    PrintWork("the full city opens", Work - work);
  }

  private static IEnumerator Swing(string view) {
    var scene = CityBuilderGameLogic.Instance.CityBuilderScene;
    var bank = scene.SelectBuilding(CityBuilderGameLogic.Instance.m_BuildingOperations.GetBuildingByDefinition("BuildingBank")!);
    var grip = Pointer.ToPixel(bank.Object.ToWorldPoint(new(0, 140)));
    var counter = new SceneObject("Counter").Add<FrameCounter>();
    Pointer.Enqueue(new(InputKind.Press, grip));
    var (start, work) = (Clock.RealNow, Work);
    long allocated = GC.GetAllocatedBytesForCurrentThread();
    for (double time; (time = Clock.RealNow - start) < SwingSeconds;) {
      Pointer.Enqueue(new(InputKind.Move, grip + new Vector2(300 * MathF.Sin((float)time * MathF.Tau / 3), 0)));
      yield return null;
    }
    if (!scene.IsMoving()) throw new PlayException("no house was lifted");
    Figure.Print($"the full city, {view}, a house dragged", counter.Frames / SwingSeconds, "frames/s");
    PrintWork($"the full city, {view}, a frame", (Work - work) / counter.Frames);
    Figure.Print($"the full city, {view}: allocated by a frame", (GC.GetAllocatedBytesForCurrentThread() - allocated) / counter.Frames,
      "bytes");
    Figure.Print($"the full city, {view}: textures", Pictures.TextureBytes / 1048576.0, "MB");
    Pointer.Enqueue(new(InputKind.Release, grip));
    counter.Object.Destroy();
  }

  /// <summary>Milliseconds at work so far, of the game's thread and of all threads: these hold on a PC that is busy, too.</summary>
  private static Vector2 Work => new((float)Screening.WorkedMilliseconds, (float)Environment.CpuUsage.TotalTime.TotalMilliseconds);

  private static void PrintWork(string name, Vector2 work) {
    Figure.Print($"{name}: game's thread", work.X, "ms");
    Figure.Print($"{name}: all threads", work.Y, "ms");
  }

  private sealed class FrameCounter : Graphic {
    public int Frames { get; private set; }

    protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) => Frames++;
  }
}
