namespace Morvane.Game.App.Device;

/// <summary>What belongs to this PC and not to the player: switches, the last bet, the running event.</summary>
public sealed class GameStateVO {
  public bool IsAudioEnabled = true;
  public bool NotificationsEnabled = true;
  public long CurrentSelectedBet;
  public bool CanAutoSetbetOnStart = true;
  public int LastNotificationDailyBonusId;
  public int LastNotificationLuckySpinBonusId = 300000;
  public int AdsMetagameIndex;
  public int DoubleUpCounter;
  public int ReadySpinCounter;
  public int FreeDoubleUsed;
  public int FreeQuadUsed;
  public int SessionCounter;
  public int AngelSlotTutorialHelpCount;
  public float SpecialOfferAngelBoxCurrentRandomBonusMultiplier;
  public float SpecialOfferDevilCurrentRandomBonusMultiplier;
  public int LastNotificationCityBonusId;
  public LiveOpsVO LiveOps = new();
}
