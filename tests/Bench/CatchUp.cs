using System.Diagnostics;
using Morvane.Game.Data;
using Morvane.Game.Data.Tournaments;
using Morvane.Game.Tournaments;

namespace Morvane.Bench;

/// <summary>What it costs when the player comes back to a tournament of which he has missed all.</summary>
internal static class CatchUp {
  private const int Runs = 21;

  public static void Print() {
    using var game = new WholeGame();
    var logic = SocialManager.Instance.Logic;
    TournamentSetup usual = AllDefinitions.Social.Tournaments()[0];
    List<double> worker = [], updates = [];
    for (int run = 0; run < Runs; run++) {
      var tournament =
        SocialData.GenerateTournament(new(usual.TournamentType, 100, 101, usual.BetRateConst, usual.Duration, usual.AvgDifficulty));
      tournament.Init(logic);
      Task<double> work = Task.Run(() => Milliseconds(tournament.UpdateTournament));
      double longest = 0;
      // The game's thread asks for what a table needs as often as it can, far more often than a table does.
      while (!work.IsCompleted) {
        longest = Math.Max(longest, Milliseconds(() => tournament.GetJackpot()));
        Thread.Sleep(1);
      }
      worker.Add(work.Result);
      updates.Add(longest);
    }
    Figure.Print("catching up 782 steps of 100, first", worker[0], "ms on the worker");
    Figure.Print("catching up 782 steps of 100, median", worker.Order().ElementAt(Runs / 2), "ms on the worker");
    Figure.Print("longest wait of the game in a run, median", updates.Order().ElementAt(Runs / 2), "ms");
    Figure.Print("longest wait of the game in any run", updates.Max(), "ms");
  }

  private static double Milliseconds(Action work) {
    long start = Stopwatch.GetTimestamp();
    work();
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
  }
}
