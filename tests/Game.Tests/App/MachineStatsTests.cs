/*
 * Plays two runs on one data folder and checks which counters of a slot machine outlive a run and
 * which begin again with it. The second game reads what the first left when it was disposed, so
 * the blocks must stay in this order.
 */
using Morvane.Game.Lobby.Menu;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Tests.Game.App;

public sealed class MachineStatsTests : IDisposable {
  private readonly DataFolder _data = new();

  private static SlotsStatsVO Stats => ProfileHelper.GetSlotsStats(SlotDefMultiplay);

  public void Dispose() => _data.Dispose();

  [Fact]
  public void Openings_and_spins_are_counted_for_good_and_for_the_run() {
    using (var game = new StartedGame(_data.Path).ToMachine()) {
      StartedGame.Profile.SpinsAfterPurchaseCounter = 2;
      game.Spin(3);
      ScreenHolder.Instance.GoTo<MainMenuScreenView>();
      game.ToMachine(SlotDefSizzling).Spin(1);
      ScreenHolder.Instance.GoTo<MainMenuScreenView>();
      game.ToMachine();
      Assert.Equal((2, 1, 2), (Stats.OpenGame, Stats.OpenGameOnceInSession, ProfileHelper.GetSessionOpens(SlotDefMultiplay)));
      // Three spins here and one on the other machine make four in the run. The purchase counter,
      // set to 2, stops at 0.
      Assert.Equal((3, 4, 0), (Stats.Spins, ProfileHelper.GetTotalSpinsOnSession(), StartedGame.Profile.SpinsAfterPurchaseCounter));
    }
    using (var game = new StartedGame(_data.Path).ToMachine()) {
      game.Spin(1);
      // The lasting counts go on from 2 and 1, while the count of the session begins again.
      Assert.Equal((3, 2, 1), (Stats.OpenGame, Stats.OpenGameOnceInSession, ProfileHelper.GetSessionOpens(SlotDefMultiplay)));
      Assert.Equal((5, 1), (ProfileHelper.GetTotalSpins(), ProfileHelper.GetTotalSpinsOnSession()));
    }
  }
}
