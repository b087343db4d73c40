using System.Reflection;
using Morvane.Engine;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>Names the data ids of the machines that play by these rules.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RulesOfAttribute(params string[] dataIds) : Attribute {
  public readonly string[] DataIds = dataIds;
}

/// <summary>
/// Decides the spins of one player on one machine. It knows nothing of the scene and of no player but its own, so the open machine
/// and the return simulator ask the same code. A machine with a feature or a meter has a class of its own; see docs/machines.md.
/// </summary>
public class MachineRules {
  private static readonly Dictionary<string, Type> Kinds = (
    from type in typeof(MachineRules).Assembly.GetTypes()
    from dataId in type.GetCustomAttribute<RulesOfAttribute>()?.DataIds ?? []
    select (dataId, type)).ToDictionary();

  private readonly List<WinLineVo> _counted = [];
  private readonly HashSet<string> _reported = [];
  private UserProfileVo? _simulated;

  public SlotsDefinition Machine { get; private set; }
  public SlotData Data { get; private set; }
  public List<LineDefinitionVo> Lines { get; private set; }

  /// <summary>What was taken for the running spin, or for the one that brought its feature. Everything is paid by this.</summary>
  public long Bet;

  /// <summary>The running spin belongs to a feature and has cost nothing.</summary>
  public bool IsFeatureSpin;

  /// <summary>Holds the machine's meters. Change them here and nowhere else: it may be a simulated player.</summary>
  public UserProfileVo Player => _simulated ?? UserModel.Instance.UserProfileVo;

  /// <summary>The player is one of the return simulator, for whom nothing of the running game exists.</summary>
  public bool IsSimulated => _simulated is not null;

  /// <summary>A tester has filled the meter: <see cref="GetPrototype"/> is to bring what completes it.</summary>
  public bool MustCollect { get; private set; }

  /// <summary>Nothing of the machine is left out: it has rules of its own, or needs none.</summary>
  public bool AreWhole => !ArePlain || Data.HasOnlyLines;

  /// <summary>Free spins that no plan holds wait in the player's record, and each is decided when it is played.</summary>
  public virtual bool HasStoredSpins => false;

  /// <summary>Its prizes or chances go by the machine's list of bets, so what it returns for any other bet means nothing.</summary>
  public virtual bool NeedsOfferedBet => false;

  /// <summary>False where free spins only gather symbols.</summary>
  public virtual bool FreeSpinsPayLines => true;

  /// <summary>False where a scatter that lands in a free spin brings nothing.</summary>
  public virtual bool FreeSpinsKnowScatters => true;

  private bool ArePlain => GetType() == typeof(MachineRules);
  private string DataId => Machine.SlotDataLevelPrefabId;

  /// <param name="simulated">None for the one who plays.</param>
  /// <exception cref="InvalidDataException">The machine's data is missing or damaged.</exception>
  public static MachineRules Of(SlotsDefinition machine, UserProfileVo? simulated = null) {
    Type kind = Kinds.GetValueOrDefault(machine.SlotDataLevelPrefabId, typeof(MachineRules));
    return ((MachineRules)Activator.CreateInstance(kind)!).At(machine, simulated);
  }

  /// <summary>Loads the data of a machine, and refuses it when its reels or its rules would find something lacking.</summary>
  /// <exception cref="InvalidDataException">The machine's data is missing or damaged.</exception>
  public static SlotData PlayableData(string dataId) {
    WinPrototypes.Instance.InitWinData(dataId);
    SlotData data = WinPrototypes.Instance.SlotsData[dataId];
    if (data.LackingFile is { } file) throw new InvalidDataException($"the machine file {WinPrototypes.GetSaveName(dataId, file)} is missing");
    if (data.HasOnlyLines && Kinds.ContainsKey(dataId)) throw new InvalidDataException($"the feature's data of {dataId} is missing");
    return data;
  }

  public MachineRules At(SlotsDefinition machine, UserProfileVo? simulated = null) {
    (Machine, _simulated) = (machine, simulated);
    Data = PlayableData(DataId);
    Lines = LineDefinitions.GetLineDefinition(Data.SlotStettings.LineDefinition, Data.SlotStettings.Size.x);
    return this;
  }

  /// <summary>For a gap in the data that spin after spin would run into: it is told once a visit.</summary>
  protected void ReportOnce(string error) {
    if (_reported.Add(error)) Faults.Report(new InvalidDataException(error), DataId);
  }

  /// <summary>A grid that the machine's meter asks for; none lets the brain decide.</summary>
  public virtual WinPrototypeVo? GetPrototype() => null;

  /// <summary>A grid that starts the feature, for the negative multiplier that marks such grids; none when there is none.</summary>
  public virtual WinPrototypeVo? GetStartPrototype(float mulitiplier) =>
    Data.GridsPaying(mulitiplier) is { Count: > 0 } grids ? Randomizer.RandomFromList(grids) : null;

  /// <summary>Asked once for each spin that no plan holds: moves the meters, and plans what the grid brings beyond its lines, if anything.</summary>
  protected virtual SpinPlan? Plan(WinPrototypeVo grid) => null;

  /// <summary>For a tester: leaves the meter one step short of full. False when the machine has none.</summary>
  protected virtual bool FillMeter() => false;

  /// <summary>Makes the decisions that a player makes by presses of his own after a spin, for a simulated one. Returns what they bring.</summary>
  protected virtual long PlayOn() => 0;

  public SpinPlan? Decide(WinPrototypeVo grid) {
    var plan = Plan(grid);
    MustCollect = false;
    return plan;
  }

  /// <summary>Lets the next spin complete the meter; false when the machine has none.</summary>
  public bool CollectWithNextSpin() => MustCollect = FillMeter();

  /// <summary>Fills the list with the wins of the grid, each so many times as high.</summary>
  public void CountWin(WinPrototypeVo grid, List<WinLineVo> wins, int factor = 1) {
    WinCounter.Init(Data.SlotStettings.Size, Data.SlotStettings.RemoveDuplicateWinLines);
    WinCounter.CalculateWin(grid, Lines, Data.SymbolPayTables, wins);
    if (factor == 1) return;
    foreach (var win in wins) (win._jokerMultiplier, win._betWinMultiplier) = (factor, win._betWinMultiplier * factor);
  }

  public bool HangsOnLastReel(WinPrototypeVo grid) {
    WinCounter.Init(Data.SlotStettings.Size, Data.SlotStettings.RemoveDuplicateWinLines);
    return WinCounter.HangsOnLastReel(grid.SymbolTypes, Lines, Data.SymbolPayTables);
  }

  /// <summary>The coins that the lines of the grid pay.</summary>
  public long WinOf(WinPrototypeVo grid, int factor = 1) {
    CountWin(grid, _counted, factor);
    return WinAmount.Coins(Bet, _counted);
  }

  /// <summary>How many bets the brain lets a spin win; below 0 it asks for the feature.</summary>
  public float DrawMultiplier() =>
    BrainScript.GetMultiplierBeforeSpin(Bet, Machine._SlotId, DataId, Player.SoftCurrency, Player.PlayerLevel, _simulated);

  /// <summary>The grid of a spin that the brain alone decides.</summary>
  public WinPrototypeVo GetPrototypeByBrain() => GridFor(DrawMultiplier(), GetStartPrototype);

  /// <summary>A grid for what the brain has drawn. Where there is none, that is reported and the spin loses.</summary>
  public WinPrototypeVo GridFor(float multiplier, Func<float, WinPrototypeVo?>? start) {
    if (multiplier < 0) {
      if (start?.Invoke(multiplier) is { } first) return first;
      Report("Feature game has no Prototype to start!\nMessage: featureGame?.GetStartPrototype(multiplier) is NULL");
      multiplier = 0;
    }
    if (WinPrototypes.Instance.GetPrototype(multiplier, DataId) is { } grid) return grid;
    Report("Wrong configuration: Look at WinPrototypes or Slot Editor");
    return WinPrototypes.Instance.GetRandomLoosePrototype(DataId);
  }

  /// <summary>Plays a paid spin and all that it brings without showing anything, and tells what the player gets. Choices fall by lot.</summary>
  /// <param name="scripted">The grid of the spin, if it isn't to be drawn.</param>
  public long Play(long bet, WinPrototypeVo? scripted = null) {
    (Bet, IsFeatureSpin) = (bet, false);
    if (ArePlain) return WinAmount.Coins(bet, scripted?.BetWinMultiplier ?? DrawMultiplier());
    long coins = 0;
    do {
      var grid = (IsFeatureSpin ? null : scripted) ?? GetPrototype() ?? GetPrototypeByBrain();
      var plan = Decide(grid);
      if (plan is not { PaysLines: false }) coins += WinOf(grid);
      if (plan is { Choices.Count: > 0 }) plan.Choose(Randomizer.Range(0, plan.Choices.Count));
      if (plan is not null) coins += plan.Win + plan.Prizes.Sum(prize => prize.Coins);
    } while (IsFeatureSpin = HasStoredSpins);
    return coins + PlayOn();
  }

  /// <summary>One of the grids with this multiplier on which the symbol stands exactly so often; none when there is none.</summary>
  protected WinPrototypeVo? GridShowing(float multiplier, int symbol, int count) =>
    Data.GridsPaying(multiplier)?.FindAll(grid => grid.SymbolTypes.Count(type => type == symbol) == count) is { Count: > 0 } grids
      ? Randomizer.RandomFromList(grids) : null;

  /// <summary>
  /// Draws a row of the feature's data; none when no row has a chance. The bet is taken by now, so chances that don't sum to 1 are
  /// reported and count as shares of their sum.
  /// </summary>
  protected T? Draw<T>(List<T> rows, Func<T, float> chance) where T : class {
    float sum = rows.Sum(row => Math.Max(chance(row), 0));
    if (Math.Round(sum, 2) != 1) ReportOnce($"Sum of Probabilities isn`t 1 != {Math.Round(sum, 2)}");
    if (sum <= 0) return null;
    return Randomizer.RandomWithProbability([.. rows.Select(row => new ProbabilityItem<T>(Math.Max(chance(row), 0) / sum, row))]).Value;
  }

  private static void Report(string error) => Faults.Report(new InvalidOperationException(error), "slot engine");
}
