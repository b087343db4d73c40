/*
 * Runs simulated players through their careers and checks the return, the log and the handling of
 * settings. Run creates the tables, builds a simulation for one machine and plays it to the end;
 * one test drives the batches by hand instead, through OnBeforeRun, UpdateTick and AwaitBatch.
 * Arguments.Parse makes a test from text, whose RunTest and Update take several machines in turn
 * and write files. Log lines are split by position, so the tests rely on the order of the columns.
 */
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Tools.ReturnSimulator;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class ReturnSimulatorTests {
  private static readonly SlotTestSettings Many = new() { MoreIterations = true, StartLevel = 30, Bet = 5_000, ScriptedWins = false };

  [Theory]
  [InlineData(SlotsFactory.SlotDefMultiplay)]
  [InlineData(SlotsFactory.SlotDefSizzling)]
  [InlineData(SlotsFactory.SlotDefJokerPlus2New)]
  public void Players_get_what_the_tables_promise(string machine) {
    var players = Many with { Iterations = 400 };
    var simulation = Run(players, machine);
    var table = WinPrototypes.Instance.SlotsData[SlotsFactory.GetDefinition(machine)!.SlotDataLevelPrefabId].WinExpectations![0];
    // The mean win per bet: a multiplier of 2 with a count of 30 in 100 samples adds 0.6.
    double promised = table.MultiplierChanceList.Sum(row => (double)row.Multiplier * row.Count) / table.SampleCount;
    // The table is checked first, so that a changed table shows up as such and not as an error in
    // the play.
    Assert.InRange(promised, 1.50, 1.56);
    Assert.InRange(simulation.Return, promised - .02, promised + .02);
  }

  // Half of it comes from the free spins.
  [Theory]
  [InlineData(SlotsFactory.SlotDefBooks)]
  [InlineData(SlotsFactory.SlotDefBooks6)]
  public void The_book_machines_return_as_much_as_others(string machine) {
    var players = Many with { Iterations = 60, RealFeatures = true };
    Assert.InRange(Run(players, machine).Return, 1.43, 1.57);
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefDeepSeaNew)]
  [InlineData(SlotsFactory.SlotDefJewelleryNew)]
  [InlineData(SlotsFactory.SlotDefLuckyNew)]
  [InlineData(SlotsFactory.SlotDefGoldRoyalNew)]
  [InlineData(SlotsFactory.SlotDefChipRunnerNew)]
  [InlineData(SlotsFactory.SlotDefRezaRuzezNew)]
  [InlineData(SlotsFactory.SlotDefVampire)]
  [InlineData(SlotsFactory.SlotDefSizzling6)]
  public void Features_and_wilds_keep_the_return_in_its_range(string machine) {
    var players = Many with { Iterations = 100, RealFeatures = true };
    Assert.InRange(Run(players, machine).Return, 1.45, 1.60);
  }

  [Fact]
  public void A_feature_that_isnt_played_is_no_spin() {
    // Here the feature isn't played: its starts count as DroppedSpins apart from Spins, and the
    // return lacks what the free spins would bring.
    var books = Run(Many with { Iterations = 20, StartCredit = 100_000_000, EndLevel = 31, Bet = 100 }, SlotsFactory.SlotDefBooks);
    Assert.InRange(books.Return, .65, .78);
    Assert.InRange((double)books.DroppedSpins / (books.Spins + books.DroppedSpins), .012, .015);
  }

  [Fact]
  public void Players_start_in_batches_and_their_lines_dont_depend_on_these() {
    var players = Many with { Iterations = 5, MaxSpins = 50 };
    var together = Run(players, SlotsFactory.SlotDefSizzling);
    var inPairs = new SlotTestSimulation(players, together.Definition, maxThreads: 2);
    var batches = new List<int>();
    // Each round starts a batch and waits for it to end. The second tick must not start more
    // players while the batch is full, so five players come as 2, 2 and 1.
    for (inPairs.OnBeforeRun(); !inPairs.IsFinished; inPairs.AwaitBatch(Timeout.InfiniteTimeSpan)) {
      inPairs.UpdateTick();
      inPairs.UpdateTick();
      batches.Add(inPairs.RunningCount);
    }
    Assert.Equal([2, 2, 1], batches);
    Assert.Equal(together.Log, inPairs.Log);
    // A player ends two spins after MaxSpins, so 50 gives 52 in the first column.
    Assert.All(together.Log, line => Assert.Matches(@"^52 (\S+ ){8}$", line));
    Assert.True(Run(players with { Iterations = 0 }, SlotsFactory.SlotDefSizzling).IsFinished);
  }

  [Fact]
  public void A_machine_whose_feature_has_no_rules_is_refused() {
    _ = new WinPrototypes();
    var books = SlotsFactory.GetDefinition(SlotsFactory.SlotDefBooks)!;
    // Plain MachineRules don't cover the books' feature, so they aren't whole, while Of picks
    // rules that do.
    Assert.Equal((true, false), (MachineRules.Of(books).AreWhole, new MachineRules().At(books).AreWhole));
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefAphrodite)]
  [InlineData(SlotsFactory.SlotDefDevil)]
  [InlineData(SlotsFactory.SlotDefAngelNew)]
  [InlineData(SlotsFactory.SlotDefSizzlingJackpotSmallNew)]
  public void A_feature_that_goes_by_the_bet_is_played_only_for_one_that_the_machine_offers(string machine) {
    var player = new SlotTestSettings { StartLevel = 80, StartCredit = 1_000_000_000_000, MaxSpins = 10, RealFeatures = true };
    // A bet that the machine doesn't offer stops the run with an exception and isn't merely noted
    // in Failures.
    Assert.Throws<NotSupportedException>(() => Run(player with { Bet = 1_000 }, machine));
    Assert.Empty(Run(player with { Bet = ProfileHelper.GetMinBetByPlayerLevel(80, machine) }, machine).Failures);
  }

  [Fact]
  public void A_player_is_noted_spin_by_spin() {
    FeatureGameSettings jackpot = new() {
      FeatureType = EStatisticFeatureType.Relative, InitJackpotMultiplier = 5, FeatureBetPercantage = .1f, FeatureNumberOfSpins = 10,
    };
    var settings = new SlotTestSettings { StartLevel = 1, MaxSpins = 25, Bet = 5_000, FeatureGameSettings = [jackpot] };
    long[][] spins = [.. Run(settings, SlotsFactory.SlotDefSizzling).Log.Select(line => line.Split(' ').Select(long.Parse).ToArray())];

    // spin, level, coins before, bet, win, coins after, lower, upper and extreme limit, experience, level after, reward
    Assert.Equal(27, spins.Length);
    Assert.Equal([1, 1, 10_000_000, 5_000], spins[0][..4]);
    // Coins before, less the bet, plus win and reward, give the coins after.
    Assert.All(spins, spin => Assert.Equal(spin[2] - spin[3] + spin[4] + spin[11], spin[5]));
    Assert.All(spins.Zip(spins.Skip(1)), pair => Assert.Equal((pair.First[5], pair.First[10]), (pair.Second[2], pair.Second[1])));
    // The sums are 5 bets and a tenth of a bet for each spin counted: 25,000 + 11 × 500 on the
    // eleventh spin, 25,000 + 10 × 500 ten spins later.
    Assert.Equal((30_500, 30_000), (spins[10][4], spins[20][4]));
    Assert.Contains(spins, spin => spin[10] == 3 && spin[11] > 0);
  }

  [Fact]
  public void A_run_writes_twelve_columns_goes_on_after_an_unknown_machine_and_takes_more_in_turn() {
    string folder = Directory.CreateTempSubdirectory("morvane-test-").FullName;
    var (output, errors) = (new StringWriter(), new StringWriter());
    var test = Arguments.Parse(
      ["Nowhere", SlotsFactory.SlotDefSizzling, "Bet=500000", "MaxSpins=5", "MaxThreads=1", $"Folder={folder}"]);
    (test.Output, test.Errors) = (output, errors);
    test.RunTest();
    // Drops the unknown machine and then replaces the other in the same list. Sizzling must still
    // be played to its end, although TargetSlots no longer names it.
    test.TargetSlots.RemoveAt(0);
    test.TargetSlots[0] = SlotsFactory.SlotDefMultiplay;
    test.RunTest();
    // RunTest returns before the work is done; Update carries it on until IsReady.
    Assert.False(test.IsReady);
    while (!test.IsReady) test.Update();
    Assert.Equal((true, 0, 2), (test.HasFailed, test.RunningThreads, Directory.GetFiles(folder).Length));
    string[] lines = File.ReadAllLines(Assert.Single(Directory.GetFiles(folder, "*_SlotDefSizzling.txt")));
    Directory.Delete(folder, recursive: true);

    Assert.Equal("There is no machine 'Nowhere'.", errors.ToString().Trim());
    // With (?s) a dot also matches line breaks, so the pattern can demand that one machine ends
    // before the next starts, as MaxThreads=1 requires.
    Assert.Matches(@"(?s)^\[SIMULATION STARTED\] SlotDefSizzling \d\d_.*ENDED\].* over 7 spins.*STARTED\] SlotDefMultiplay", output.ToString());
    Assert.All(lines, line => Assert.Matches(@"^\d+( \d+){11}$", line));
    long[] first = [.. lines[0].Split(' ').Select(long.Parse)];
    // By value the order is lower limit, extreme limit, coins, upper limit, though the columns
    // come as lower, upper, extreme.
    Assert.True(0 < first[6] && first[6] < first[8] && first[8] < first[2] && first[2] < first[7], lines[0]);
  }

  [Fact]
  public void A_player_who_meets_an_error_keeps_his_lines() {
    // Built without Arguments.Parse, which would refuse such a feature, so the error arises during
    // play; the line noted for the player must stay in the log.
    var simulation =
      Run(new() { FeatureGameSettings = [new() { FeatureType = EStatisticFeatureType.Relative }] }, SlotsFactory.SlotDefSizzling);
    Assert.Single(simulation.Failures);
    Assert.Single(simulation.Log);
  }

  /// <summary>
  /// Each text is split at spaces into settings, so the JSON must contain none. Only the start of
  /// the message is compared.
  /// </summary>
  [Theory]
  [InlineData("Iteration=3", "There is no setting 'Iteration', only MoreIterations, Iterations, ")]
  [InlineData("Bet=much", "Bet must be a whole number, not 'much'.")]
  [InlineData("MoreIterations=true Iterations=0", "Iterations must be at least 1.")]
  [InlineData("StartCredit=1000", "StartCredit must be more than Bet")]
  [InlineData("PercentBet=true PercentBetValue=1e-12", "PercentBetValue of StartCredit must be")]
  [InlineData("MaxThreads=0", "MaxThreads must be at least 1.")]
  [InlineData("""FeatureGameSettings=[{"FeatureType":"Relative"}]""", "A Relative feature needs")]
  [InlineData("""FeatureGameSettings=[{"Type":1}]""", "FeatureGameSettings must be a list")]
  public void Bad_settings_get_a_sentence(string settings, string sentence) =>
    Assert.StartsWith(sentence,
      Assert.Throws<ArgumentException>(() => Arguments.Parse([SlotsFactory.SlotDefSizzling, .. settings.Split(' ')])).Message);

  private static SlotTestSimulation Run(SlotTestSettings settings, string machine) {
    _ = new WinPrototypes();
    var simulation = new SlotTestSimulation(settings, SlotsFactory.GetDefinition(machine)!);
    simulation.PlayToTheEnd();
    return simulation;
  }
}
