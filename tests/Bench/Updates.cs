/*
 * Drives one windowless game through its measurements in a fixed order: at rest in the lobby, at
 * rest in a machine, then spinning. PrintSpins and PrintReels work on the machine that Print has
 * opened, and each leaves it idle through UpdateUntilReady. Memory is counted on the calling
 * thread, so what other threads allocate stays out of the figures.
 */
using System.Diagnostics;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Trials;

namespace Morvane.Bench;

/// <summary>The whole game without a window: how fast it runs, and what it allocates where nothing should be.</summary>
internal static class Updates {
  private const int Settling = 600, AtRest = 60_000, Spins = 2000, WatchedSpins = 200;

  public static void Print() {
    using var game = new WholeGame();
    long start = Stopwatch.GetTimestamp();
    Figure.Print("allocated by an update in the lobby", Allocated(game, AtRest), "bytes");
    // The clock covers the updates that Allocated ran for the figure above, so they serve both
    // measurements.
    Figure.Print("updates without a window", AtRest / Stopwatch.GetElapsedTime(start).TotalSeconds, "/s");

    game.Open(SlotsFactory.SlotDefMultiplay);
    game.Update(Settling);
    Figure.Print("allocated by an update in a machine", Allocated(game, AtRest), "bytes");
    PrintSpins(game);
    PrintReels(game);
  }

  private static void PrintSpins(WholeGame game) {
    WholeGame.Profile.SoftCurrency = 1_000_000_000;
    WholeGame.Profile.PlayerLevel = 100;   // so far from the next one that no reward comes in between
    long spins = WholeGame.Machine.SlotStatsInfo.Spins;
    long start = Stopwatch.GetTimestamp();
    WholeGame.Machine.StartAutoSpin();
    // The count goes on from what the machine already had: from 40 spins it runs until 2040.
    game.UpdateUntil(() => WholeGame.Machine.SlotStatsInfo.Spins >= spins + Spins);
    Figure.Print("whole spins without a window", Spins / Stopwatch.GetElapsedTime(start).TotalSeconds, "/s");
    WholeGame.Machine.StopAutoSpin();
    UpdateUntilReady(game);
  }

  private static void PrintReels(WholeGame game) {
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 0);
    long allocated = 0;
    int updates = 0;
    for (int spin = 0; spin < WatchedSpins; spin++) {
      WholeGame.Machine.SpinButtonClick();
      game.UpdateUntil(() => WholeGame.Machine.IsSpinning);
      game.Update(10);
      while (WholeGame.Machine.IsSpinning) {
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Update();
        // The update that ends the spin is left out with its bytes, so the figure holds only
        // updates after which the reels still run.
        if (!WholeGame.Machine.IsSpinning) break;
        allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        updates++;
      }
      UpdateUntilReady(game);
    }
    LevelEngineBoss.Instance.TestZadelNasobok = false;
    Figure.Print("allocated by an update while reels run", allocated / (double)updates, "bytes");
  }

  /// <summary>
  /// The condition also acts: UpdateUntil asks it before each update, so wins are clicked away
  /// until the machine is idle and its info button can be used.
  /// </summary>
  private static void UpdateUntilReady(WholeGame game) => game.UpdateUntil(() => {
    if (WholeGame.Machine.IsWin) WholeGame.Machine.SpinButtonClick();   // collects it
    return !WholeGame.Machine.IsBusy() && WholeGame.Machine.ListaBot.InfoButton.Interactable;
  });

  private static double Allocated(WholeGame game, int updates) {
    long before = GC.GetAllocatedBytesForCurrentThread();
    game.Update(updates);
    return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)updates;
  }
}
