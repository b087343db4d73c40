using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>
/// The money of a spin. What a decided spin owes the player is kept safe from the moment at which the bet is taken until it is
/// credited, however the spin ends: collected, gambled, left behind or cut off by a crash.
/// </summary>
public sealed partial class MasterEngine {
  private readonly List<WinLineVo> expectedWins = [];
  private long currentWin, owedWin;

  /// <summary>What the spin has won so far, or the whole feature game.</summary>
  public long CurrentWin {
    get => currentWin;
    set {
      currentWin = value;
      Owe(value);
    }
  }

  /// <summary>The multipliers of all wins of this spin, added up.</summary>
  public float TotalWinMultiplier;

  /// <summary>The win as it was last counted, before any gamble.</summary>
  public long TotalWin;

  /// <summary>A win waits to be collected.</summary>
  public bool IsWin;

  /// <summary>Fills the list with what the grid of this spin pays.</summary>
  public void CountWin(List<WinLineVo> wins) {
    var settings = SlotData.SlotStettings;
    WinCounter.Init(settings.Size, settings.RemoveDuplicateWinLines);
    WinCounter.CalculateWin(LastPrototype!, Lines, SlotData.SymbolPayTables, wins);
  }

  /// <summary>The result is known before the reels move: from here on the player has it, whatever happens.</summary>
  public void ProtectExpectedWin() {
    if (featureGame != null) featureGame.OnSpinDecided();
    if (!CanProccessWinState) return;   // the machine's module pays in a way of its own
    CountWin(expectedWins);
    Owe(currentWin + WinAmount.Coins(Bet, expectedWins));
  }

  /// <summary>Has the win added to the player's coins, once.</summary>
  public void CreditWin(Action<long> credit) {
    long win = owedWin;
    owedWin = 0;
    if (win <= 0) return;
    CrashProtection.SpinCredited(UserModel.Instance.UserProfileVo);
    credit(win);
  }

  /// <summary>Makes room for the next spin.</summary>
  public void ForgetWin() {
    (CurrentWin, TotalWin, TotalWinMultiplier, IsWin) = (0, 0, 0, false);
  }

  private void CreditWinLeftBehind() =>
    CreditWin(win => ProfileHelper.AddSoftCurrency(win, CurrencyDispatcher.DEFAULT, false, 0));

  private void Owe(long win) {
    if (featureGame != null) win += featureGame.WinToCome;
    if (win == owedWin) return;
    owedWin = win;
    CrashProtection.SaveSpin(UserModel.Instance.UserProfileVo, win);
  }
}
