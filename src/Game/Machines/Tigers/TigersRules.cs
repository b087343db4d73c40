using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Tigers;

/// <summary>
/// A tenth of every bet feeds the player's own jackpot; one spin in ten opens an eye, and the twentieth pays it. Three gongs let him
/// choose one of three bonus games, in which tigers turn wild.
/// </summary>
[RulesOf("TigersNew")]
public sealed class TigersRules : MachineRules {
  public const int EyesToWin = 20;

  private const float EyeChance = .1f;

  /// <summary>From so many spins on a bonus brings no more: data in which every win is a start would never end.</summary>
  private const int MostSpins = 200;

  private readonly List<WinLineVo> winLines = [];
  private bool isLowGame = true;

  public TigersCollectingVo Record => Player.TigersCollectings.OfMachine(Machine._SlotId);
  public List<TigersFeatureGameData.GameTypesData> GameTypes => (Data.FeatureGameData as TigersFeatureGameData)?.GameTypes ?? [];
  public int Wild => Data.Wild ?? TigersSymbols.Wild;

  /// <summary>What each spin adds to the jackpot, also a free one.</summary>
  public long Growth => Bet / 10;

  public static bool IsFeaturePrototype(WinPrototypeVo grid) => grid.IsMarked(Markers.FeatureStart);

  public override WinPrototypeVo? GetPrototype() {
    if (!MustCollect && Randomizer.Value() >= EyeChance) return null;
    if (Data.GridsPaying(Markers.TigerEye) is { } eyes) return Randomizer.RandomFromList(eyes);
    ReportOnce("there is no grid that opens an eye");
    return null;
  }

  /// <summary>Any marker but the usual one asks for the high bonus, which starts on the same grids.</summary>
  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) {
    isLowGame = Multipliers.AreEqual(mulitiplier, Markers.FeatureStart);
    return CanPlanBonus() ? base.GetStartPrototype(Markers.FeatureStart) : Randomizer.RandomFromList(Data.LosePrototypes);
  }

  /// <summary>A copy of the grid in which the tigers of this bonus game are wild.</summary>
  public WinPrototypeVo TurnWild(WinPrototypeVo grid, int bonusGameType) {
    var turned = ObjectCopier.CloneBinary(grid)!;
    foreach (int tiger in GameTypes[bonusGameType].FeatureItems) Randomizer.ReplaceValues(turned.SymbolTypes, tiger, Wild);
    return turned;
  }

  /// <summary>Fills the list with the wins of a bonus spin and tells their coins; each line pays whole coins.</summary>
  public long CalculateWin(WinPrototypeVo turned, List<WinLineVo> wins) {
    CountWin(turned, wins);
    return wins.Sum(win => WinAmount.Coins(Bet, win._betWinMultiplier));
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    Record.Jackpot += Growth;
    if (grid.IsMarked(Markers.TigerEye)) return OpenEye();
    if (!IsFeaturePrototype(grid) || !CanPlanBonus()) return null;
    var plan = new TigersBonusPlan(Record, Growth) { PaysLines = false };
    for (int type = 0; type < GameTypes.Count; type++) plan.Choices.Add(PlanBonus(type));
    return plan;
  }

  protected override bool FillMeter() {
    Record.JackpotCounter = EyesToWin - 1;
    return true;
  }

  private TigerEyePlan OpenEye() {
    var (plan, record) = (new TigerEyePlan(), Record);
    if (++record.JackpotCounter < EyesToWin) return plan;
    plan.Jackpot = plan.AddPrize(record.Jackpot);
    (record.Jackpot, record.JackpotCounter) = (0, 0);
    return plan;
  }

  private SpinPlan PlanBonus(int bonusGameType) {
    var (plan, bonusGamesPrototypesList) = (new SpinPlan(), new List<WinPrototypeVo>());
    int spins = AddBonusGamesList(bonusGamesPrototypesList, bonusGameType);
    for (int spin = 0; spin < spins; spin++) {
      var grid = bonusGamesPrototypesList[spin];
      plan.Spins.Enqueue(grid);
      plan.Win += CalculateWin(TurnWild(grid, bonusGameType), winLines);
      if (IsFeaturePrototype(grid) && spins < MostSpins) spins += AddBonusGamesList(bonusGamesPrototypesList, bonusGameType);
    }
    return plan;
  }

  /// <summary>Puts the grids of one grant of spins behind those that wait, and tells how many spins it grants.</summary>
  private int AddBonusGamesList(List<WinPrototypeVo> waiting, int bonusGameType) {
    var (losing, winning) = Pools(bonusGameType);
    int first = waiting.Count;
    for (int i = 0; i < losing.Draws; i++) waiting.Add(Randomizer.RandomFromList(losing.Grids));
    for (int i = 0; i < winning.Draws; i++) waiting.Add(Randomizer.RandomFromList(winning.Grids));
    Randomizer.ShuffleList(waiting, first, waiting.Count - first);
    return GameTypes[bonusGameType].NumberOfSpins;
  }

  private (Pool Losing, Pool Winning) Pools(int bonusGameType) {
    var game = GameTypes[bonusGameType];
    var (wins, least, most) = isLowGame
      ? (game.WinsCountLow, game.WantedMultiplayerEachLowMin, game.WantedMultiplayerEachLowMax)
      : (game.WinsCountHeight, game.WantedMultiplayerEachHeightMin, game.WantedMultiplayerEachHeightMax);
    return (new(Data.PlainLosses(), game.NumberOfSpins - wins),
      new(Data.WinPrototypes.FindAll(grid => grid.Parameters is not null && IsWanted(grid.GetParameter(bonusGameType))), wins));

    bool IsWanted(float rating) => rating >= least && rating <= most;
  }

  private bool CanPlanBonus() {
    bool can = GameTypes.Count > 0;
    for (int type = 0; type < GameTypes.Count; type++)
      can &= GameTypes[type].NumberOfSpins > 0 && Pools(type) is ({ Suffices: true }, { Suffices: true });
    if (!can) ReportOnce("the bonus games can't be planned from their data");
    return can;
  }

  private readonly record struct Pool(List<WinPrototypeVo> Grids, int Draws) {
    public bool Suffices => Draws <= 0 || Grids.Count > 0;
  }
}
