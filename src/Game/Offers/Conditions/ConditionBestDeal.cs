namespace Morvane.Game.Offers.Conditions;

public sealed class ConditionBestDeal(int clearImpresion) : Condition {
  /// <summary>After so many showings the player's highest balance is forgotten.</summary>
  public int _ClearImpresion = clearImpresion;
}
