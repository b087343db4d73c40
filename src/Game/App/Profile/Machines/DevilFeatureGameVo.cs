namespace Morvane.Game.App.Profile.Machines;

public sealed class DevilFeatureGameVo : SlotIdentifyVo {
  public long Jackpot;
  public int HPCurrent;
  public long TotalBetCoins;
  public long TotalBankrotCoins;
  public bool BankrotMiniGame;
  public long BankrotBet;
  public int MiniGameDevilNumber;
  public int MiniGamePlayerNumber;
  public int BalanceWinNumber;
  public int DevilTotalWins;
  public int PlayerTotalWins;

  /// <summary>Another devil comes, with all his lives and no hoard. A duel that was decided against the old one isn't shown again.</summary>
  public void NewDevil(int lives) {
    (Jackpot, TotalBetCoins, TotalBankrotCoins, HPCurrent) = (0, 0, 0, lives);
    BankrotMiniGame &= MiniGameDevilNumber == MiniGamePlayerNumber;
  }
}
