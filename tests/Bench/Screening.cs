using System.Diagnostics;
using System.Runtime.InteropServices;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.Window;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>
/// The real game in a window, led by a play, each frame timed from the input to just before the swap of buffers. The play's step
/// `measure NAME` begins a figure; `seconds`, `rate`, `longest` and `allocated` print what there is to tell since then.
/// </summary>
internal sealed class Screening {
  private const int SlowestShown = 10;

  private readonly string _data = Directory.CreateTempSubdirectory("bench").FullName;
  private readonly List<(double Time, double Milliseconds, long Allocated)> _frames = [];
  private string _name = "";
  private double _since;
  private TimeSpan _workBefore;

  private IEnumerable<(double Time, double Milliseconds, long Allocated)> Measured => _frames.Where(frame => frame.Time > _since);

  public static void Print(string playFile) => new Screening().Run(playFile);

  /// <summary>Where a play stutters.</summary>
  public static void PrintSlowest(string playFile) {
    var screening = new Screening();
    screening.Run(playFile);
    foreach (var frame in screening._frames.OrderByDescending(frame => frame.Milliseconds).Take(SlowestShown))
      Figure.Print($"frame {frame.Time:0.00} s after the start", frame.Milliseconds, "ms");
  }

  private void Run(string playFile) {
    var play = new PlayRunner(playFile);
    PlayCommands.Teach(play);
    play.Steps.Add("measure", void (string name) => (_name, _since, _workBefore) = (name, Clock.RealNow, Environment.CpuUsage.TotalTime));
    play.Steps.Add("seconds", () => Figure.Print(_name, Clock.RealNow - _since, "s"));
    play.Steps.Add("painted", AllMachines.Painted);
    play.Steps.Add("spin", AllMachines.Spin);
    play.Steps.Add("home", AllMachines.Home);
    play.Steps.Add("rate", PrintRate);
    play.Steps.Add("longest", () => Figure.Print($"{_name}: longest frame", Measured.Max(frame => frame.Milliseconds), "ms"));
    play.Steps.Add("allocated", PrintAllocated);
    using (var window = new GameWindow("Morvane Slots", () => new(1280, 720), new(960, 540))) {
      World.ScreenSize = window.Size;
      World.Photographer = (width, blur) => window.Photograph(World.Draw, width, blur);
      using var run = new GameRun(new RunOptions { DataFolder = _data });
      CodeWarmer.Start(typeof(World).Assembly, typeof(GameRun).Assembly);
      double start = 0;
      long allocated = 0;
      window.Run(() => {
        (start, allocated) = (WorkedMilliseconds, GC.GetAllocatedBytesForCurrentThread());
        run.Update();
        (double worked, long made) = (WorkedMilliseconds - start, GC.GetAllocatedBytesForCurrentThread() - allocated);
        play.Update();
        if (play.IsDone) window.Close();
        (start, allocated) = (WorkedMilliseconds - worked, GC.GetAllocatedBytesForCurrentThread() - made);
      }, painter => {
        World.Draw(painter);
        ((Painter)painter).Flush();
        _frames.Add((Clock.RealNow, WorkedMilliseconds - start, GC.GetAllocatedBytesForCurrentThread() - allocated));
      });
    }
    World.Photographer = null;
    Directory.Delete(_data, recursive: true);
    play.End();
    if (play.Failure is { } failure) throw new InvalidOperationException(failure);
  }

  /// <summary>On a busy PC the rate says little; the work of all threads, those of a software renderer too, says what it could be.</summary>
  /// <summary>A mean alone doesn't tell what is made once from what is made in every frame.</summary>
  private void PrintAllocated() {
    Figure.Print($"{_name}: allocated by a frame", Measured.Average(frame => frame.Allocated), "bytes");
    Figure.Print($"{_name}: frames that allocate", Measured.Average(frame => frame.Allocated > 0 ? 100 : 0), "%");
  }

  private void PrintRate() {
    Figure.Print($"{_name}: frames", Measured.Count() / (Clock.RealNow - _since), "/s");
    Figure.Print($"{_name}: work of all threads for a frame",
      (Environment.CpuUsage.TotalTime - _workBefore).TotalMilliseconds / Measured.Count(), "ms");
  }

  /// <summary>Where the system tells it, only the time in which the game's own thread was at work: others use the PC too.</summary>
  public static double WorkedMilliseconds => OperatingSystem.IsLinux() && GetTime(ThreadProcessorTime, out var time) == 0
    ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

  private const int ThreadProcessorTime = 3;

  [DllImport("libc", EntryPoint = "clock_gettime")]
  private static extern int GetTime(int clock, out Moment moment);

  private readonly record struct Moment(long Seconds, long Nanoseconds);
}
