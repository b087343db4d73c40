using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>What one player's spins win: a level's sure win, else the features and jackpots of the settings, else what the machine draws.</summary>
sealed class SimulatedWins(SlotsDefinition machine, SlotTestSettings setup, UserProfileVo player) {
  private readonly SlotIntroduction? _introduction = setup.ScriptedWins ? new() : null;
  private readonly MachineRules? _rules = setup.RealFeatures ? MachineRules.Of(machine, player) : null;
  /// <summary>All jackpots share one pot.</summary>
  private long _start, _pool;

  private string DataId => machine.SlotDataLevelPrefabId;

  /// <returns>None when the draw asks for a feature that isn't played.</returns>
  public long? Draw(long bet, int spinsBefore) {
    if (_introduction?.GetPrototype(bet, DataId, player) is { IsWin: true } scripted)
      return _rules?.Play(bet, scripted) ?? Coins(bet, scripted.BetWinMultiplier);
    var (win, isHit) = PlayFeatures(bet, spinsBefore);
    return isHit ? win : win + (_rules?.Play(bet) ?? Coins(bet, DrawMultiplier(bet)));
  }

  private static long? Coins(long bet, float multiplier) => multiplier < 0 ? null : WinAmount.Coins(bet, multiplier);

  private float DrawMultiplier(long bet) =>
    BrainScript.GetMultiplierBeforeSpin(bet, machine._SlotId, DataId, player.SoftCurrency, player.PlayerLevel, player);

  /// <summary>The last of them decides whether that is all; then the pot is paid too.</summary>
  private (long Win, bool IsHit) PlayFeatures(long bet, int spinsBefore) {
    var (win, isHit) = (0L, false);
    foreach (var feature in setup.FeatureGameSettings ?? []) {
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
