/*
 * Measures four ways to draw through the same kind of delegate, so the cost of that call lies in
 * each figure.
 */
using System.Diagnostics;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Bench;

/// <summary>How fast eight threads draw at once, beside the runtime's own shared generator.</summary>
internal static class RandomDraws {
  private const int Threads = 8, Draws = 20_000_000;

  public static void Print() {
    Print("draws: Randomizer.Range", () => Randomizer.Range(0, 1000));
    Print("draws: Random.Shared.Next", () => Random.Shared.Next(0, 1000));
    Print("draws: Randomizer.Value", () => (int)Randomizer.Value());
    Print("draws: Random.Shared.NextSingle", () => (int)Random.Shared.NextSingle());
  }

  private static void Print(string name, Func<int> draw) => Figure.Print(name, Measure(draw), "million/s on 8 threads");

  private static double Measure(Func<int> draw) {
    // A million draws beforehand keep the first call's compiling out of the time.
    for (int i = 0; i < 1_000_000; i++) draw();
    var watch = Stopwatch.StartNew();
    long sum = 0;
    Parallel.For(0, Threads, new ParallelOptions { MaxDegreeOfParallelism = Threads }, _ => {
      long own = 0;
      for (int i = 0; i < Draws; i++) own += draw();
      // Each turn of the loop sums on its own and touches the shared sum once, so that this adds
      // next to no waiting between threads.
      Interlocked.Add(ref sum, own);
    });
    // Reading the sum gives the draws a use. 160 million draws in 2 seconds would give 80.
    return sum < 0 ? 0 : (double)Threads * Draws / watch.Elapsed.TotalSeconds / 1e6;
  }
}
