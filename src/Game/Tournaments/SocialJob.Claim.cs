using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tournaments;

// A result waits for a moment at which it cuts nothing off. Its prize is fixed and owed when it is shown.
public sealed partial class SocialJob {
  private const double RetrySeconds = 1;

  private static ScreenHolder Screens => ScreenHolder.Instance;

  private bool CanClaim => !IsInSafeZone() && Screens._openedPopups.Count <= (logic.State.IsSelecting ? 1 : 0);

  private static bool IsOwnMachineDone =>
    Screens._openedPopups.Count == 0 && LevelScreenView.Instance.CurrentLevelEngine is var engine && engine != null
    && engine.featureGame!.Get<SocialFeatureGame>()!.IsDone;

  private static bool IsPlayerFree => Screens.IsFree || Screens._openedPopups is [var only] && only.IsScreen<SocialSelectionPopupView>();

  /// <summary>Tries until it has worked.</summary>
  public void TryClaimTournament(TournamentController tournament) {
    if (!IsOpen(tournament)) return;
    bool inMachine = logic.IsEntered(tournament.Type);
    tournament.Sort();
    if (!inMachine && tournament.GetPlayer().GetJackpotWin() <= 0) {
      Claimed(tournament);
    } else if (inMachine ? IsOwnMachineDone : IsPlayerFree) {
      ShowResult(tournament);
    } else {
      // Another machine may never rest, and gives it a turn between two spins. Its own has a last win to count first.
      WaitingShow? turn = inMachine ? null : Screens.ShowWhenFree(delay: 0, () => ShowResult(tournament));
      CallBackManager.Instance.AddCallBack(RetrySeconds, () => {
        turn?.Cancel();
        TryClaimTournament(tournament);
      });
    }
  }

  private bool IsOpen(TournamentController tournament) =>
    tournament is { State: ETournamentState.CLAIMING, Prize: null } && Tournaments.Contains(tournament);

  private void ShowResult(TournamentController tournament) {
    if (!IsOpen(tournament)) return;
    tournament.AwardPrize();
    logic.Events.UpdateNotifications();   // he hears of the end now
    Screens.ShowScreen<SocialWinPopupView>(view => view.SetParams(tournament.GetPlayerIndex(), tournament, () => Claimed(tournament)));
  }

  private void Claimed(TournamentController tournament) {
    tournament.State = ETournamentState.CLAIMED;
    if (Tournaments.Contains(tournament)) tournament.Save();
  }
}
