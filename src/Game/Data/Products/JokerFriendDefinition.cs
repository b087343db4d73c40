namespace Morvane.Game.Data.Products;

/// <summary>What the joker friend brings while he stays. Times in seconds.</summary>
public sealed class JokerFriendDefinition(
  double collectMultiplier, float overrideTimeForLuckyWheelSeconds, float activeTime, float deactiveTimeAfter
) {
  public double _CollectMultiplier = collectMultiplier;
  public float _OverrideTimeForLuckyWheelSeconds = overrideTimeForLuckyWheelSeconds;
  public float _ActiveTime = activeTime;
  public float _DeactiveTimeAfter = deactiveTimeAfter;
}
