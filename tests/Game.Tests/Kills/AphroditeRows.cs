/*
 * Kill rows for the pearl bars of the Aphrodite machine: a pearl that fills no bar, a bar that
 * leaves another open, and the bar that completes them all. One spin decides each row, and the
 * bars' counts and flags are its cause.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Kills;

public sealed class AphroditeRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Spin("a pearl", items => items[^1].CurrentCount = 3),
    Spin("a full bar", items => items[0].Completed = false),
    Spin("the last bar, with free spins and jackpot", _ => { }),
  ];

  /// <param name="change">Of bars that lack only the last one's last pearl.</param>
  private static Kill Spin(string name, Action<List<AphroditeCollectingVo.Item>> change) => new(name, game => {
    game.ToMenu();
    StartedGame.Profile.SoftCurrency = 1_000_000_000;
    game.ToMachine(SlotsFactory.SlotDefAphrodite);
    AutomaticTest.Collect();
    // Comes after Collect, because it alters the bars that Collect has set up.
    change(StartedGame.Profile.AphroditeCollectings[0].ItemsCollected);
  }, _ => MasterEngine.Ins.SpinButtonClick()) { Cause = Bars };

  /// <summary>
  /// A string compares by value. A list would compare by reference, and no two starts would ever be
  /// equal.
  /// </summary>
  private static object Bars(UserProfileVo profile) =>
    string.Join(' ', profile.AphroditeCollectings[0].ItemsCollected.Select(item => (item.CurrentCount, item.Completed)));
}
