using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Tournaments;

/// <summary>The steps of plays that have to do with tournaments.</summary>
public static class TournamentSteps {
  private static SocialLogic Logic => SocialManager.Instance.Logic;
  private static TournamentController Current => Logic.Current ?? throw new PlayException("the player is in no tournament");

  /// <summary>During their event: all of them begin now.</summary>
  [PlayStep("tournaments")]
  public static void Begin() {
    Logic.Data.Regenerate();
    foreach (var tournament in Logic.Data.Tournaments.ToArray()) Logic.ResetTournament(tournament, randomizeLength: false);
  }

  /// <summary>The player's tournament has so many seconds left.</summary>
  [PlayStep("tournament-left")]
  public static void SetTimeLeft(float seconds) => TimeManager.Instance.CreateTimer(Current.GetTimerId(), seconds);

  /// <summary>The player has so many points more than the one who holds this place among the opponents.</summary>
  [PlayStep("tournament-place")]
  public static void SetPlace(int place, int lead) {
    var tournament = Current;
    using (tournament.Gate.Hold()) {
      long rival = tournament.Data.Players.Where(each => !each.IsRealPlayer).ElementAt(place - 1).Value;
      tournament.GetPlayer().SetValue(rival + (long)(lead / tournament.Data.CreditsToPTs));
      tournament.Sort();
    }
  }

  /// <summary>Does what follows the open result, and expects the balance to grow by the table's share for that place, to the coin.</summary>
  [PlayStep("tournament-collect")]
  private static IEnumerator Collect(int place) {
    long expected = ProfileHelper.GetSoftCurrency() + (long)(AllDefinitions.Social.JackpotTable()[place - 1] * Current.GetJackpot());
    while (ScreenHolder.Instance._openedPopups is [.., var popup]) {
      AutomaticTest.PressOn(popup.Screen!.Object);
      yield return Wait.Seconds(.7);
    }
    if (ProfileHelper.GetSoftCurrency() != expected)
      throw new PlayException($"the balance is {ProfileHelper.GetSoftCurrency()}, not {expected}");
  }
}
