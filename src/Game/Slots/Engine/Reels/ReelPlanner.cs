using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>Plans the strip of every reel so that it ends on the result of the spin.</summary>
public sealed class ReelPlanner {
  /// <summary>A symbol that may stand once in a column keeps this distance from itself.</summary>
  private const int RuleDistance = 3;

  private readonly MasterEngine engine;
  private readonly List<Symbol> symbols;
  private readonly List<Symbol> candidates = [];
  private readonly int rows;
  private CylinderSetup[] cylindersSetup;
  private WinPrototypeVo? prevPrototype;

  public ReelPlanner(MasterEngine engine) {
    this.engine = engine;
    symbols = engine.GraphicSo.Symbols.Data;
    rows = engine.SlotData.SlotStettings.Size.y;
    IsAnySymbolStackable = symbols.Exists(symbol => symbol.IsStack);
    SpinningSetup = engine.SpinningSetup;
    cylindersSetup = [.. engine.Cylinders.Select((cylinder, reel) => new CylinderSetup(cylinder, GetAvailableTypesInColumn(reel)))];
  }

  public bool IsAnySymbolStackable { get; }

  /// <summary>How the reels run in the present spin.</summary>
  public SpinningSetup SpinningSetup { get; private set; }

  public void PlanSpin(WinPrototypeVo prototype) {
    SpinningSetup = GetSpinningSetup();
    int last = cylindersSetup.Length - 1;
    engine.LastReelLingers = SpinningSetup[last].Duration(last) > engine.SpinningSetup[last].Duration(last);
    if (engine.LastReelLingers && !HangsOnLastReel(prototype)) (SpinningSetup, engine.LastReelLingers) = (engine.SpinningSetup, false);
    SetupCylinders(prototype);
  }

  /// <summary>What a machine shows before its first spin.</summary>
  public void ShowLosingGrid() {
    var losing = engine.SlotData.LosePrototypes;
    SetupCylinders(Randomizer.RandomFromList(losing));
    foreach (var plan in cylindersSetup) {
      for (int row = 0; row < rows; row++) plan.Cylinder.CylinderItems[row + 1].SetType(plan.FinalItems[row].ItemType);
      if (plan.LastItem is { } last) plan.Cylinder.CylinderItems[^1].SetType(last.ItemType);
    }
  }

  private bool HangsOnLastReel(WinPrototypeVo prototype) =>
    (!engine.IsFeatureSpin || engine.Rules.FreeSpinsPayLines) && engine.Rules.HangsOnLastReel(prototype);

  private SpinningSetup GetSpinningSetup() {
    float left = 1;
    foreach (var variation in engine.SpinningOverride.Variations) left -= variation.Chance;
    float drawn = Randomizer.Value() - left;
    if (drawn <= 0) return engine.SpinningSetup;
    foreach (var variation in engine.SpinningOverride.Variations)
      if ((drawn -= variation.Chance) <= 0) return variation.Setup;
    return engine.SpinningSetup;
  }

  private void SetupCylinders(WinPrototypeVo prototype) {
    prevPrototype ??= prototype;
    for (int reel = 0; reel < cylindersSetup.Length; reel++) {
      var plan = cylindersSetup[reel];
      SetupFinalItems(plan, reel, prototype);
      SetupLastItem(plan, reel, prototype);
      SetupRotateItems(plan, reel, prototype, prevPrototype);
    }
    if (engine.featureGame != null) cylindersSetup = engine.featureGame.SolveCylinderSetups(cylindersSetup);
    if (engine.collecting != null) cylindersSetup = engine.collecting.SolveCylinderSetup(cylindersSetup);
    foreach (var plan in cylindersSetup) plan.FillDataToCylinder();
    prevPrototype = prototype;
  }

  private void SetupFinalItems(CylinderSetup plan, int reel, WinPrototypeVo prototype) {
    plan.FinalItems.Clear();
    for (int row = 0; row < rows; row++) plan.FinalItems.Add(new(SymbolAt(prototype, reel, row)));
  }

  /// <summary>The symbol above the window: filler, or the rest of a tall symbol that reaches out of it.</summary>
  private void SetupLastItem(CylinderSetup plan, int reel, WinPrototypeVo prototype) {
    var top = SymbolAt(prototype, reel, rows - 1);
    plan.LastItem = new(top.IsStack && CountStacked(prototype, reel) < top.Stack ? top : GetRandomAvailableType(plan));
  }

  /// <summary>The filler begins with what is missing of a tall symbol of the last spin, and ends with the lower part of a new one.</summary>
  private void SetupRotateItems(CylinderSetup plan, int reel, WinPrototypeVo prototype, WinPrototypeVo previous) {
    var timing = SpinningSetup[reel];
    int count = timing.Filler(reel);
    plan.RotateItems.Clear();

    var before = SymbolAt(previous, reel, rows - 1);
    if (before.IsStack) {
      int missing = before.Stack - CountStacked(previous, reel) - 1;
      for (int i = 0; i < Math.Min(missing, count); i++) plan.RotateItems.Add(new(before));
      count -= missing;
    }
    var lowest = SymbolAt(prototype, reel, row: 0);
    int under = lowest.IsStack ? Math.Max(0, lowest.Stack - CountStacked(prototype, reel)) : 0;
    for (int i = 0; i < count - under; i++) plan.RotateItems.Add(new(GetRandomAvailableType(plan)));
    for (int i = 0; i < under; i++) plan.RotateItems.Add(new(lowest));
  }

  private List<Symbol> GetAvailableTypesInColumn(int reel) => symbols.FindAll(symbol => symbol.IncludeInColumns[reel] && !symbol.IsStack);

  private Symbol GetRandomAvailableType(CylinderSetup plan) {
    candidates.Clear();
    candidates.AddRange(plan.AvailableSymbolsInColumn);
    for (int i = 1; i <= Math.Min(RuleDistance, plan.RotateItems.Count); i++) RemoveIfOnce(plan.RotateItems[^i]);
    RemoveIfOnce(plan.LastItem);
    return Randomizer.RandomWithWeight(candidates);
  }

  private void RemoveIfOnce(CylinderItemSetting? item) {
    if (item is { Symbol.Rule: ESymbolRule.OncePerColumn }) candidates.Remove(item.Symbol);
  }

  private Symbol SymbolAt(WinPrototypeVo prototype, int reel, int row) => engine.GetSymbol(prototype.SymbolTypes[reel * rows + row])!;

  private int CountStacked(WinPrototypeVo prototype, int reel) {
    int count = 0;
    for (int row = 0; row < rows; row++)
      if (SymbolAt(prototype, reel, row).IsStack) count++;
    return count;
  }
}
