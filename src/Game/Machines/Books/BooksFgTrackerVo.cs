/*
 * Counts the big, mega and huge win popups of a round by listening to the screen signals from its
 * construction until Finish. The owner adds spins through UpdateSpins as they are won, and Finish
 * stops the listening, works out the multiplier and sends all totals as one analytics event.
 */
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Machines.Books;

/// <summary>Follows one round of free spins and reports how it went.</summary>
public sealed class BooksFgTrackerVo {
  /// <summary>One that comes out from under an advertisement is told of again.</summary>
  private readonly HashSet<ScreenItem> _open = [];

  public long credit_won, bet;
  public float multiplier_won;
  public string symbol;
  public int free_spins, big_wins, mega_wins, huge_wins;

  public BooksFgTrackerVo(long currentBet, string bookSymbol) {
    (bet, symbol) = (currentBet, bookSymbol);
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(OnScreenChange);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(OnPopupClosed);
  }

  public void UpdateSpins(int freeSpins) => free_spins += freeSpins;

  public void OnScreenChange(ScreenItem item) {
    // Add returns false for an item that is already in the set, so it counts once until
    // OnPopupClosed takes it out.
    if (!_open.Add(item)) return;
    if (item.IsScreen<BigWinPopupView>()) big_wins++;
    else if (item.IsScreen<MegaWinPopupView>()) mega_wins++;
    else if (item.IsScreen<HugeWinPopupView>()) huge_wins++;
  }

  public void Finish(long creditWon) {
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Remove(OnScreenChange);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Remove(OnPopupClosed);
    credit_won = creditWon;
    // The cast comes before the division, so the fraction survives: 500 won on a bet of 200 gives
    // 2.5, not 2.
    multiplier_won = (float)creditWon / bet;
    AnalyticsWrapper.TrackFeatureBooks(new Dictionary<string, object> {
      ["feature_multiplier_won"] = multiplier_won, ["feature_credit_won"] = credit_won, ["feature_bet"] = bet,
      ["feature_free_spins"] = free_spins, ["feature_symbol"] = symbol,
      ["feature_big_wins"] = big_wins, ["feature_mega_wins"] = mega_wins, ["feature_huge_wins"] = huge_wins,
    });
  }

  private void OnPopupClosed(ScreenItem popup, bool allPopups) => _open.Remove(popup);
}
