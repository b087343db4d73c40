using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Morvane.Bench;

/// <summary>What the game's thread has spent, in milliseconds and bytes.</summary>
/// <param name="Work">On Linux only its processor time, so that others on the PC disturb little; elsewhere the time that passed.</param>
/// <param name="Pauses">For which the garbage collector held all threads.</param>
/// <param name="Compiling">The share of the work in which the runtime compiled.</param>
internal readonly record struct Effort(double Work, double Pauses, double Compiling, long Bytes, double Passed) {
  private const int ThreadProcessorTime = 3;

  public static Effort SoFar => OperatingSystem.IsLinux() && GetTime(ThreadProcessorTime, out var time) == 0
    ? With(time.Seconds * 1e3 + time.Nanoseconds / 1e6, GC.GetTotalPauseDuration().TotalMilliseconds)
    : With(Stopwatch.GetElapsedTime(0).TotalMilliseconds, pauses: 0);

  /// <summary>When this thread does the collecting, that is part of its work already.</summary>
  public double PausesBeyondWork => Math.Clamp(Passed - Work, 0, Pauses);

  public static Effort operator -(Effort end, Effort start) => new(
    end.Work - start.Work, end.Pauses - start.Pauses, end.Compiling - start.Compiling, end.Bytes - start.Bytes, end.Passed - start.Passed);

  private static Effort With(double work, double pauses) => new(
    work, pauses, JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread(),
    Stopwatch.GetElapsedTime(0).TotalMilliseconds);

  [DllImport("libc", EntryPoint = "clock_gettime")]
  private static extern int GetTime(int clock, out Moment moment);

  private readonly record struct Moment(long Seconds, long Nanoseconds);
}
