using System.Globalization;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>One simulated player, from a full purse until it is empty or a limit is reached.</summary>
sealed class SlotTestIteration(SlotsDefinition machine, SlotTestSettings setup) {
  private readonly UserProfileVo _player = new() { PlayerLevel = setup.StartLevel, SoftCurrency = setup.StartCredit };
  private readonly SlotIntroduction? _introduction = setup.ScriptedWins ? new() : null;
  private readonly SimulatedFeature[] _features = [.. setup.FeatureGameSettings.Select(feature => new SimulatedFeature(feature))];
  private readonly List<long> _credits = new((int)Math.Min(setup.MaxSpins + 2, 10_002));
  private readonly List<string> _log = [];
  private MachineRules? _rules;
  private long _totalBet, _totalWin, _reward;

  public SlotTestResult Run(int seed) {
    Randomizer.Seed((ulong)seed);
    long bet = setup.Bet;
    for (bool isLast = false; !isLast && bet < _player.SoftCurrency;) {
      isLast = _credits.Count > setup.MaxSpins || _player.PlayerLevel >= setup.EndLevel;
      if (setup.PercentBet) bet = ShareOfCoins();
      Count(bet, DrawWin(bet));
    }
    if (setup.MoreIterations && _credits.Count > 1) _log.Add(Summary());
    return new(_credits.Count, _totalBet, _totalWin, _log);
  }

  /// <summary>The nearest of the bets that are open to the player.</summary>
  private long ShareOfCoins() {
    if (!setup.AutoBet) return (long)(setup.PercentBetValue * setup.StartCredit);
    long credit = _credits.Count == 0 ? 0 : _credits[^1];
    var open = ProfileHelper.GetAcutalBetListWithoutSuperBet(_player.PlayerLevel, "default");
    open.AddRange(ProfileHelper.GetSuperBets(_player.PlayerLevel, credit, "default"));
    return MathHelper.Nearest(open, (long)(setup.PercentBetValue * credit));
  }

  /// <summary>The coins that the spin wins, with all that it brings.</summary>
  private long DrawWin(long bet) {
    _rules ??= MachineRules.Of(machine, _player);
    if (_introduction?.GetPrototype(bet, machine.SlotDataLevelPrefabId, _player) is { } scripted) return _rules.Play(bet, scripted);
    long win = 0;
    foreach (var feature in _features) win += feature.Win(bet, _credits.Count);
    return win > 0 ? win : _rules.Play(bet);
  }

  private void Count(long bet, long win) {
    long credit = _player.SoftCurrency, experience = ProfileHelper.GetRewardExperienceByBet(bet);
    int level = _player.PlayerLevel;
    var gained = ProfileHelper.GetExperienceInfo(level, _player.ExperienceCurrentLevel + experience);
    long reward = (long)(setup.VideoRewardMutiplier * gained._RewardFromLevelUps);
    _credits.Add(credit);
    _totalBet += bet;
    _totalWin += win;
    _reward += reward;
    _player.ExperienceCurrentLevel += experience - gained._UsedExperince;
    _player.PlayerLevel = gained._MaxLevel;
    _player.SoftCurrency += win + reward - bet;
    if (!setup.MoreIterations)
      _log.Add($"{_credits.Count} {level} {credit} {bet} {win} {_player.SoftCurrency} {_totalBet} {_player.PlayerLevel} {reward}");
  }

  private string Summary() {
    var trend = new Trend(_credits);
    return string.Create(CultureInfo.InvariantCulture,
      $"{_credits.Count} {_credits[^1]} {_player.PlayerLevel} {_reward} {_credits.Max()} {_credits.Min()} {trend.Slope} {trend.Deviation} {trend.StandardDeviation}");
  }
}

/// <summary>What is left of a player: sums, and lines of numbers.</summary>
readonly record struct SlotTestResult(int Spins, long TotalBet, long TotalWin, List<string> Log);
