using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>The features and jackpots that the settings add for one player. All jackpots share one pot.</summary>
sealed class SimulatedFeatures(FeatureGameSettings[] features) {
  private long _start, _pool;

  /// <summary>What they pay on this spin. The last of them decides whether that is all; then the pot is paid too.</summary>
  public (long Win, bool IsHit) Play(long bet, int spinsBefore) {
    var (win, isHit) = (0L, false);
    foreach (var feature in features) {
      if (feature.FeatureType == EStatisticFeatureType.Absolute) {
        isHit = Randomizer.Value() <= feature.FeatureSpinPercent;
        if (isHit) win += WinAmount.Coins(bet, feature.FeatureMultiplier);
      } else {
        _pool += WinAmount.Coins(bet, feature.FeatureBetPercantage);
        if (spinsBefore == 0) _start += WinAmount.Coins(bet, feature.InitJackpotMultiplier);
        isHit = spinsBefore > 0 && spinsBefore % feature.FeatureNumberOfSpins == 0;
      }
    }
    if (isHit) (win, _pool) = (win + _start + _pool, 0);
    return (win, isHit);
  }
}
