namespace Morvane.Game.Offers.Conditions;

/// <summary>How often, how early and how likely an offer may come, and the pause it keeps.</summary>
public sealed class ConditionBasic(
  int sessionMaxImpresion, int sessionEnabled, float sessionTimeSaveZone, int sessionTimeGroupId,
  float timeSaveZone, int timeGroupId, float sanceToShow
) : Condition {
  public int _SessionMaxImpresion = sessionMaxImpresion;
  /// <summary>The player's first session in which it may come.</summary>
  public int _SessionEnabled = sessionEnabled;
  /// <summary>Seconds of this run before the same offer may come again.</summary>
  public float _SessionTimeSaveZone = sessionTimeSaveZone;
  public int _SessionTimeGroupId = sessionTimeGroupId;
  /// <summary>Seconds before another offer of the same group.</summary>
  public float _TimeSaveZone = timeSaveZone;
  public int _TimeGroupId = timeGroupId;
  public float _SanceToShow = sanceToShow;
}
