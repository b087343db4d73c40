using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>One simulated player, from a full purse until it is empty or a limit is reached.</summary>
sealed class SlotTestIteration(SlotsDefinition machine, SlotTestSettings setup, int index) {
  private readonly Career _career =
    new(setup.StartCredit, setup.StartLevel, Career.NewSession(), reward => (long)(setup.VideoRewardMutiplier * reward));
  private readonly SlotIntroduction? _introduction = setup.ScriptedWins ? new() : null;
  private readonly SimulatedFeatures _features = new(setup.FeatureGameSettings ?? []);
  private readonly List<string> _log = [];

  private UserProfileVo Player => _career.Player;

  /// <summary>A player who meets an error ends there, with the lines that he has.</summary>
  public SlotTestResult Run() {
    Exception? failure = null;
    Mark("STARTED");
    try { Play(); }
    catch (Exception error) { failure = error; }
    Mark("ENDED");
    return new(_career.Credits.Count, _career.TotalBet, _career.TotalWin, _log, failure);
  }

  private void Mark(string moment) {
    if (setup.MoreIterations) _log.Add($"[ITERATION {index} {moment}] {machine._SlotId} {SlotLogTestNew.TimeFormat()}");
  }

  private void Play() {
    Randomizer.Seed((ulong)(setup.Seed + index));
    var rules = MachineRules.Of(machine, Player);
    long bet = setup.Bet;
    for (bool isLast = false; !isLast && bet < Player.SoftCurrency;) {
      isLast = _career.Credits.Count > setup.MaxSpins || Player.PlayerLevel >= setup.EndLevel;
      if (setup.PercentBet) bet = ShareOfCoins();
      CareerSpin spin = _career.Count(bet, DrawWin(rules, bet));
      if (!setup.MoreIterations) _log.Add(spin.ToString());
    }
    if (setup.MoreIterations && _career.Summary() is { } summary) _log.Add(summary);
  }

  private long ShareOfCoins() => setup.AutoBet
    ? Career.GetAutoBetByPercent(setup.PercentBetValue, _career.Credits.LastOrDefault(), Player.PlayerLevel)
    : setup.ShareOfStartCredit;

  /// <summary>The coins that the spin wins, with all that it brings.</summary>
  private long DrawWin(MachineRules rules, long bet) {
    if (_introduction?.GetPrototype(bet, machine.SlotDataLevelPrefabId, Player) is { } scripted) return rules.Play(bet, scripted);
    var (win, isHit) = _features.Play(bet, _career.Credits.Count);
    return isHit ? win : win + rules.Play(bet);
  }
}

/// <summary>What is left of a player: sums, lines, and what went wrong.</summary>
readonly record struct SlotTestResult(int Spins, long TotalBet, long TotalWin, List<string> Log, Exception? Failure);
