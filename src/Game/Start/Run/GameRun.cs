using System.Globalization;
using Morvane.Engine;
using Morvane.Engine.Audio;
using Morvane.Engine.Play;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Start.Run;

/// <summary>
/// One run of the whole game, from the first frame to the last save. With a start date it needs no window and no patience: its
/// clocks advance with the updates, as fast as these are asked for.
/// </summary>
public sealed class GameRun : IDisposable {
  /// <summary>What a run without a window takes for the size of the screen.</summary>
  private static readonly Vector2 UsualSize = new(1280, 720);

  private static Statics? _statics;

  /// <exception cref="StartException">The settings or the database can't be used.</exception>
  public GameRun(RunOptions options, DateTime? steppedFrom = null, OutsideServices? outside = null) {
    NoteStatics();
    try {
      Directory.CreateDirectory(Application.DataFolder = options.DataFolder);
      GameSettings.Current = GameSettings.Load(options.DataFolder);
      CultureInfo.CurrentCulture = GameSettings.Current.GetCulture();
      Faults.Sink ??= AnalyticsWrapper.TrackException;
      SimpleLocalStorage.Open();
    } catch (StartException) {
      _statics!.PutBack();
      throw;
    }
    if (outside != null) OutsideServices.Current = outside;
    World.ScreenSize = options.Size ?? UsualSize;
    if (options.Seed is { } seed) Foundation.Chance.Randomizer.Seed((ulong)seed);
    World.Start(steppedFrom);
    if (options.Now is { } now) Clock.SetUtc(now);
    Layouts.Create("LoadGame/Main");
  }

  /// <summary>Builds all tables on the way, which takes a while: another thread may do it before a run begins.</summary>
  public static void NoteStatics() => _statics ??= new Statics(typeof(GameRun).Assembly);

  /// <summary>Follows a play on the stepped clock, as fast as the machine can.</summary>
  public static void Follow(RunOptions options, PlayRunner play, Action? afterUpdate = null) {
    using var run = new GameRun(options, options.SteppedFrom);
    PlayCommands.Teach(play);
    while (!play.IsDone && !Application.IsOver) {
      run.Update();
      afterUpdate?.Invoke();
      play.Update();
    }
  }

  /// <exception cref="StartException">The start can't go on.</exception>
  public void Update() {
    World.Update();
    if (Application.Problem is { } sentence) throw new StartException(sentence);
    UserModel.Instance.WriteWhatIsDue();
    AudioDevice.Update(Clock.UnscaledDelta);
  }

  public void Dispose() {
    foreach (Action save in Delegate.EnumerateInvocationList(Application.Quitting)) {
      try { save(); }
      catch (Exception error) { Faults.Report(error, "quitting"); }
    }
    World.Stop();
    if (!DiskWriter.Finish()) Console.Error.WriteLine($"Your latest progress couldn't be saved in {Application.DataFolder}.");
    _statics!.PutBack();
  }
}
