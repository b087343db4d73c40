namespace Morvane.Game.Shop.Offers.Conditions;

/// <summary>How often, how early and how likely an offer may come, and the pauses it keeps.</summary>
public sealed class ConditionBasic(
  int sessionMaxImpresion, int sessionEnabled, float sessionTimeSaveZone, int sessionTimeGroupId,
  float timeSaveZone, int timeGroupId, float sanceToShow
) : Condition {
  public int _SessionMaxImpresion = sessionMaxImpresion;
  public int _SessionEnabled = sessionEnabled;
  public float _SessionTimeSaveZone = sessionTimeSaveZone;
  public int _SessionTimeGroupId = sessionTimeGroupId;
  /// <summary>Seconds before another offer of the same group.</summary>
  public float _TimeSaveZone = timeSaveZone;
  public float _TimeGroupId = timeGroupId;
  public float _SanceToShow = sanceToShow;
}
