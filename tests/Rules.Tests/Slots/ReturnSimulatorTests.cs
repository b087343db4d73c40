using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Tools.ReturnSimulator;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class ReturnSimulatorTests {
  [Theory]
  [InlineData(SlotsFactory.SlotDefMultiplay)]
  [InlineData(SlotsFactory.SlotDefSizzling)]
  [InlineData(SlotsFactory.SlotDefJokerPlus2New)]
  public void Players_get_what_the_tables_promise(string machine) {
    var players = new SlotTestSettings { MoreIterations = true, Iterations = 400, StartLevel = 30, Bet = 5_000, ScriptedWins = false };
    var simulation = Run(players, machine);
    var table = WinPrototypes.Instance.SlotsData[SlotsFactory.GetDefinition(machine)!.SlotDataLevelPrefabId].WinExpectations![0];
    double promised = table.MultiplierChanceList.Sum(row => (double)row.Multiplier * row.Count) / table.SampleCount;
    Assert.InRange(promised, 1.50, 1.56);
    Assert.InRange(simulation.Return, promised - .02, promised + .02);
  }

  // Half of it comes from the free spins.
  [Theory]
  [InlineData(SlotsFactory.SlotDefBooks)]
  [InlineData(SlotsFactory.SlotDefBooks6)]
  public void The_book_machines_return_as_much_as_others(string machine) {
    var players = new SlotTestSettings { MoreIterations = true, Iterations = 60, StartLevel = 30, Bet = 5_000, ScriptedWins = false };
    Assert.InRange(Run(players, machine).Return, 1.43, 1.57);
  }

  [Fact]
  public void A_machine_whose_feature_has_no_rules_is_refused() {
    _ = new WinPrototypes();
    var books = SlotsFactory.GetDefinition(SlotsFactory.SlotDefBooks)!;
    Assert.Equal((true, false), (MachineRules.Of(books).AreWhole, new MachineRules().At(books).AreWhole));
  }

  [Fact]
  public void A_player_is_noted_spin_by_spin() {
    FeatureGameSettings jackpot = new() { FeatureType = EStatisticFeatureType.Relative, InitJackpotMultiplier = 5, FeatureBetPercantage = .1f, FeatureNumberOfSpins = 10 };
    var settings = new SlotTestSettings { StartLevel = 1, MaxSpins = 25, Bet = 5_000, FeatureGameSettings = [jackpot] };
    long[][] spins = [.. Run(settings, SlotsFactory.SlotDefSizzling).Log.Select(line => line.Split(' ').Select(long.Parse).ToArray())];

    // spin, level, coins before, bet, win, coins after, experience, level after, reward
    Assert.Equal(27, spins.Length);
    Assert.Equal([1, 1, 10_000_000, 5_000], spins[0][..4]);
    Assert.All(spins, spin => Assert.Equal(spin[2] - spin[3] + spin[4] + spin[8], spin[5]));
    Assert.All(spins.Zip(spins.Skip(1)), pair => Assert.Equal((pair.First[5], pair.First[7]), (pair.Second[2], pair.Second[1])));
    Assert.Equal((30_500, 30_000), (spins[10][4], spins[20][4]));
    Assert.Contains(spins, spin => spin[7] == 3 && spin[8] > 0);
  }

  private static SlotTestSimulation Run(SlotTestSettings settings, string machine) {
    _ = new WinPrototypes();
    var simulation = new SlotTestSimulation(settings, SlotsFactory.GetDefinition(machine)!);
    simulation.Run();
    return simulation;
  }
}
