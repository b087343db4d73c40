/*
 * Kill rows for a tournament's prize, each with the player somewhere else when it ends. He joins
 * and takes the lead, goes to his place, and only then does the time run out. The decision is the
 * arrival of the result, and collecting it finishes the row.
 */
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Records;
using Morvane.Tests.Game.City;
using Morvane.Tests.Game.Tournaments;

namespace Morvane.Tests.Game.Kills;

/// <summary>A tournament's prize, wherever its end finds the player.</summary>
public sealed class TournamentRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Prize("at its machine", _ => { }),
    Prize("after a last spin in autoplay", game => {
      StartedGame.Profile.PlayerLevel = 49;   // no new level comes in between
      game.Next(0);
      // A moment into the spin, so that autoplay starts while the reels are still busy.
      game.Run(.2);
      MasterEngine.Ins.StartAutoSpin();
    }),
    Prize("in the lobby", game => game.Leave()),
    Prize("at another machine", game => game.Leave().ToMachine()),
    Prize("in the city", game => CityTest.Open(game.Leave(), level: 30, gems: 0)),
  ];

  private static Kill Prize(string where, Action<StartedGame> go) => new($"the prize {where}", game => {
    go(game.Join().Lead());
    // Set after the move, or the tournament could end on the way there.
    TournamentSteps.SetTimeLeft(.1f);
    game.RunUntil(() => League.Junior.State == ETournamentState.FINISHED);
  }, game => game.WaitForResult()) {
    Cause = profile => profile.PaidTournaments.Count,
    Finish = game => game.Collect(),
  };
}
