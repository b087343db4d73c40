namespace Morvane.Game.Data.Tournaments;

/// <summary>After this pattern opponents are made.</summary>
public sealed class PlayerSettingsVo(float difficulty, float betMult, EAiTypes type, float sTime, float eTime) {
  public float InitDifficulty = difficulty;
  public EAiTypes AiType = type;
  /// <summary>The part of the tournament after which the opponent joins; outside of 0 to 1 it is drawn.</summary>
  public float StartTime = sTime;
  /// <summary>The part after which it stops; outside of 0 to 1 it plays to the end.</summary>
  public float EndTime = eTime;
  public float BetCoef = betMult;
}

public enum EPlayerGroup {
  SOLID = 0,
  COMPETITION = 1,
  AFK = 2,
  VATA = 3,
}
