using System.Text.Json;
using System.Text.Json.Serialization;
using Morvane.Engine;
using Morvane.Engine.Audio;
using Morvane.Engine.Play;
using Morvane.Engine.Window;
using Morvane.Game.Bonus.Banners;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Start.Run;

/// <summary>The game in a window that looks as the player left it, with sound.</summary>
public static class GameScreen {
  private const int FirstWidth = 1280, FirstHeight = 720;

  /// <summary>The stage of the start: the sooner it is painted, the shorter the window stays dark.</summary>
  private const string FirstPicture = "backgrounds/loading";

  /// <summary>The same as a small PNG: the first SVG of a run takes longer than the window.</summary>
  private const string FirstPictureAsPixels = "splash";

  /// <summary>These are first written in the middle of a game.</summary>
  private static readonly Type[] RecordsOfPlay = [typeof(TournamentDataVo), typeof(TournamentTrackingData), typeof(List<NotificationVo>)];

  /// <summary>Runs until the player closes the window, or until the play is over.</summary>
  /// <param name="loop">For whoever wants to time the frames: runs the window with the game's update, in real time.</param>
  public static void Run(RunOptions options, PlayRunner? play, Action<GameWindow, Action>? loop = null) {
    // All this is done while the window opens.
    string placeFile = Path.Combine(options.DataFolder, "window.json");
    var remembered = Task.Run(() => Remembered(placeFile));
    var splash = new Splash(FirstPictureAsPixels);
    var settings = remembered.ContinueWith(_ => GameSettings.Load(options.DataFolder), TaskScheduler.Default);
    // These would hold it up, so they come after the splash.
    var statics = splash.Shown.ContinueWith(_ => GameRun.NoteStatics(), TaskScheduler.Default);
    var firstSvg = splash.Shown.ContinueWith(_ => Pictures.MistakeIn(FirstPicture), TaskScheduler.Default);
    WindowPlace Place() =>
      options.Size is { } size ? new((int)size.X, (int)size.Y)
      : play is { IsRealTime: false } ? new(FirstWidth, FirstHeight)
      : remembered.Result is { } before ? GameWindow.Fitting(before)
      : GameWindow.Scaled(FirstWidth, FirstHeight);

    var canvas = new Vector2(CanvasScalerCustom.DEFAULT_WIDTH, CanvasScalerCustom.DEFAULT_HEIGHT);
    using var window = new GameWindow(() => settings.GetAwaiter().GetResult().Title, Place, canvas, splash);
    statics.Wait();
    Pictures.Load([FirstPicture]);
    if (play != null) play.Camera = new(window, Path.Combine(options.DataFolder, "shots"));
    if (play is { IsRealTime: false }) Step(window, options with { Size = window.Size }, play);
    else RunInRealTime(window, options with { Size = window.Size }, play, loop ?? ((window, update) => window.Run(update, World.Draw)));
    World.Photographer = null;
    firstSvg.Wait();
    if (options.Size == null && play is not { IsRealTime: false }) Remember(placeFile, window.Place);
  }

  /// <summary>What would otherwise hold up a frame in the middle of the game. The system reads its time zones from the disk.</summary>
  private static void TakeSlowFirstTimes() {
    RecordJson.Prepare(RecordsOfPlay);
    _ = TimeZoneInfo.Local.GetUtcOffset(Clock.Utc);
  }

  private static void RunInRealTime(GameWindow window, RunOptions options, PlayRunner? play, Action<GameWindow, Action> loop) {
    Desktop.HasPlayer = play == null;
    AudioDevice.Open();
    World.Photographer = (width, blur) => window.Photograph(World.Draw, width, blur);
    using (var run = new GameRun(options)) {
      window.AwaitPictures();   // or the stage would be gone for a moment
      Task.Run(TakeSlowFirstTimes);
      if (play != null) PlayCommands.Teach(play);
      if (GameSettings.Current.DeveloperOptions) Pictures.WatchFiles();
      loop(window, () => {
        World.ScreenSize = window.Size;
        run.Update();
        play?.Update();
        if (Application.IsOver || play is { IsDone: true }) window.Close();
      });
    }
    AudioDevice.Close();
  }

  /// <summary>As fast as the machine can, unheard, and drawn only when pixels are needed. Painting takes none of the game's time.</summary>
  private static void Step(GameWindow window, RunOptions options, PlayRunner play) {
    World.Photographer = (width, blur) => {
      window.FinishPictures(World.Draw);
      return window.Photograph(World.Draw, width, blur);
    };
    GameRun.Follow(options, play, afterUpdate: () => window.CatchUp(World.Draw));
  }

  private static WindowPlace? Remembered(string file) {
    try {
      return File.Exists(file) ? JsonSerializer.Deserialize(File.ReadAllText(file), PlaceJson.Default.WindowPlace) : null;
    } catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) {
      Faults.Report(error, file);
      return null;
    }
  }

  private static void Remember(string file, WindowPlace place) {
    try {
      SafeFile.Write(file, JsonSerializer.Serialize(place, PlaceJson.Default.WindowPlace));
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      Faults.Report(error, file);
    }
  }
}

/// <summary>The window can't open before its place is read, and to find out how by reflection takes a tenth of a second.</summary>
[JsonSerializable(typeof(WindowPlace))]
internal sealed partial class PlaceJson : JsonSerializerContext;
