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
}
