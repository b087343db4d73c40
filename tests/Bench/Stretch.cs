/*
 * Gathers what the frames of one named stretch of a play cost; its clock starts at construction.
 * Add folds a frame into the sums and keeps the parts of the costliest one, which Print then turns
 * into a line and findings. PrintOpening reports only the time since construction and needs no
 * frames.
 */
using System.Diagnostics;

namespace Morvane.Bench;

/// <summary>A stretch of a play under one name, and what its frames have cost.</summary>
internal sealed class Stretch(string name) {
  private readonly long _start = Stopwatch.GetTimestamp();
  private (double All, double Update, double Drawing, double HandingOver, Effort Effort) _longest;
  private int _frames, _shown;
  private double _sum;
  private long _bytes;

  public void Add(Effort whole, double update, double drawing, double handingOver, bool isShown) {
    double all = update + drawing + handingOver + whole.PausesBeyondWork;
    if (all > _longest.All) _longest = (all, update, drawing, handingOver, whole);
    (_frames, _sum, _bytes) = (_frames + 1, _sum + all, _bytes + whole.Bytes);
    if (isShown) _shown++;
  }

  public void PrintOpening(Target target) {
    double seconds = Stopwatch.GetElapsedTime(_start).TotalSeconds;
    Findings.Note(target, name, seconds);
    Console.WriteLine(FormattableString.Invariant($"{name,-50} {seconds:0.000} s"));
  }

  public void Print(bool isRest) {
    // Without a frame, the whole-number division by _frames below would throw.
    if (_frames == 0) return;
    Findings.Note(Target.Frame, name, _longest.All);
    if (isRest) Findings.Note(Target.Allocation, name, _bytes / (double)_frames);
    string line = FormattableString.Invariant(
      $"{name,-50} {_frames,5} frames, mean {_sum / _frames,4:0.0} ms, longest {_longest.All,4:0.0} ms, {_bytes / _frames,5} bytes each");
    // One frame may go unshown: of 100 frames, 99 shown are enough for a rate and 98 are not.
    if (_shown >= _frames - 1) line += $", {_shown / Stopwatch.GetElapsedTime(_start).TotalSeconds:0} a second";
    Console.WriteLine(line);
    var (_, update, drawing, handingOver, (_, pauses, compiling, _, _)) = _longest;
    // The parts are printed from above half the limit, so at a limit of 16 ms a frame of 9 ms gets
    // them.
    if (_longest.All > Target.Frame.Limit / 2) Console.WriteLine(FormattableString.Invariant(
      $"  ! update {update:0.0}, drawing {drawing:0.0}, handing over {handingOver:0.0}, collector {pauses:0.0}; compiling {compiling:0.0}"));
  }
}
