using System.Diagnostics;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Bench;

/// <summary>How fast eight threads draw at once, beside the runtime's own shared generator.</summary>
internal static class RandomDraws {
  private const int Threads = 8, Draws = 20_000_000;

  public static void Print() {
    Console.WriteLine($"draws of {Threads} threads at once, million a second:");
    Console.WriteLine($"  Randomizer.Range     {Measure(() => Randomizer.Range(0, 1000)),8:0}");
    Console.WriteLine($"  Random.Shared.Next   {Measure(() => Random.Shared.Next(0, 1000)),8:0}");
    Console.WriteLine($"  Randomizer.Value     {Measure(() => (int)Randomizer.Value()),8:0}");
    Console.WriteLine($"  Random.NextSingle    {Measure(() => (int)Random.Shared.NextSingle()),8:0}");
  }

  private static double Measure(Func<int> draw) {
    for (int i = 0; i < 1_000_000; i++) draw();
    var watch = Stopwatch.StartNew();
    long sum = 0;
    Parallel.For(0, Threads, new ParallelOptions { MaxDegreeOfParallelism = Threads }, _ => {
      long own = 0;
      for (int i = 0; i < Draws; i++) own += draw();
      Interlocked.Add(ref sum, own);
    });
    return sum < 0 ? 0 : (double)Threads * Draws / watch.Elapsed.TotalSeconds / 1e6;
  }
}
