/*
 * Plays one player's feature spin by spin: an absolute one pays by chance, any other fills a pot
 * that pays after a set number of spins.
 */
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>A feature or jackpot of one player.</summary>
sealed class SimulatedFeature(FeatureGameSettings settings) {
  private long _start, _pool;

  /// <summary>What it pays on this spin.</summary>
  public long Win(long bet, int spinsBefore) {
    if (settings.FeatureType == EStatisticFeatureType.Absolute)
      return Randomizer.Value() < settings.FeatureSpinPercent ? WinAmount.Coins(bet, settings.FeatureMultiplier) : 0;

    // The first spin's bet fixes the start for all later pots.
    if (spinsBefore == 0) _start = WinAmount.Coins(bet, settings.InitJackpotMultiplier);
    _pool += WinAmount.Coins(bet, settings.FeatureBetPercantage);
    // With 100 spins it pays at spinsBefore 100, 200 and so on.
    if (spinsBefore == 0 || spinsBefore % settings.FeatureNumberOfSpins != 0) return 0;
    long win = _start + _pool;
    _pool = 0;
    return win;
  }
}
