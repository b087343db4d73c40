/*
 * Kill rows for the machines of the devil and the angel. The devil's rows cover the spin that
 * brings the duel and the throw that settles it; the angel's cover spins that collect symbols or
 * bring the mystic box.
 */
using Morvane.Game.Machines.Devil;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Tests.Game.Machines;

namespace Morvane.Tests.Game.Kills;

public sealed class EventRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    new("three devils", game => DevilTests.Open(game), _ => DevilFeatureGame.RigDuel("lost")) {
      // Stops at the duel's window, since the throw is the next decision and has rows of its own.
      Cause = _ => DevilTests.Record.BankrotMiniGame, Until = () => StartedGame.Popup is DevilPlayView,
    },
    Throw("a lost duel", "lost", lives: 9),
    Throw("a won duel", "won", lives: 9),
    Throw("the devil's hoard", "won", lives: 1),
    Angel("two symbols of one spin", AngelTests.PrepareTwoSymbols),
    Angel("the mystic box", AutomaticTest.Collect),
  ];

  /// <summary>
  /// The lives choose the case: a won throw against 9 lives leaves the devil standing, while
  /// against 1 it takes his last and brings the hoard. They are set before the duel opens.
  /// </summary>
  private static Kill Throw(string name, string result, int lives) => new(name, game => {
    DevilTests.Open(game);
    (DevilTests.Record.HPCurrent, DevilTests.Record.TotalBetCoins) = (lives, 100 * MasterEngine.Ins.Bet);
    DevilTests.ToDuel(game, result);
  }, _ => DevilTests.View.PlayButton.Press()) {
    Cause = _ => (DevilTests.Record.HPCurrent, DevilTests.Record.TotalBetCoins, DevilTests.Record.TotalBankrotCoins,
      DevilTests.Record.BalanceWinNumber),
  };

  private static Kill Angel(string name, Action prepare) => new(name, game => {
    AngelTests.Open(game);
    prepare();
  }, _ => MasterEngine.Ins.SpinButtonClick()) {
    Cause = _ => (AngelTests.Record.AngelJackpot, AngelTests.Record.AngelJackpotCollectedSymbols.Count),
  };
}
