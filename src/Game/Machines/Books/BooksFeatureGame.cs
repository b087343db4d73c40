using System.Collections;
using Morvane.Engine.Scene;
using Morvane.Game.App.Sound;
using Morvane.Game.Data;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Engine.Wins;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Books;

/// <summary>
/// Three books bring ten free spins, and the book chooses a symbol for them: where it stands on enough reels, it fills these and pays
/// on every line. All of it is one win, which is decided with the spin that brings the books.
/// </summary>
public sealed class BooksFeatureGame : FeatureGame {
  private const double StepSeconds = .3;

  public BooksFeautureGameWindows _startFatureGameWindow;
  public BooksFeatureFreeSpin _freeSpinsUI;

  /// <summary>Rolls out over a cell that the symbol takes.</summary>
  public UnrollingPage Page;

  private readonly List<WinLineVo> winLines = [];
  private readonly WinPrototypeVo expanded = new();
  private readonly List<DefaultCylinderItem> toFill = [];
  private WinLinesAnimator winLinesAnimator;
  private BooksFeaturePlan? plan;
  private int spinsLeft;
  private bool canSkipWinlines;

  public BooksFeatureGame() => Audio = new BooksFeatureAudioData();

  private BooksFeatureAudioData Sounds => (BooksFeatureAudioData)Audio!;
  private FeatureSymbol[] Books => ((BooksFeatureGameData)engine!.SlotData.FeatureGameData).FeatureSymbols;
  private int FeatureSymbol => plan!.FeatureSymbol;

  public override void OnInit() {
    winLinesAnimator = new(engine!);
    _startFatureGameWindow.OnBooksWindowComplete = OnBooksWindowComplete;
    _startFatureGameWindow.OnFinalWinWindowComplete = OnFinalWinWindowComplete;
    _startFatureGameWindow.OnVylosujSymbolTick = () => SoundModelNew.Instance.Play(Sounds.BookSymbolRoll.Id);
  }

  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) => BooksFeatureGameUtils.DrawStart(engine!.SlotData);

  public override WinPrototypeVo? GetPrototype() => plan!.Spins.TryDequeue(out var next) ? next : null;

  public override void OnSpinDecided() {
    var grid = engine!.LastPrototype!;
    if (!IsActive) {
      if (!CheckPrototype(grid)) return;
      plan = new(engine.SlotData, grid.GetParameter(PrototypeConsts.FeatureMultiplier) - grid.BetWinMultiplier, OrdinaryPrototype);
    }
    FindExpandedLines();
    WinToCome = IsActive ? WinAmount.Coins(engine.Bet, winLines) : 0;
    foreach (var spin in plan!.Spins) WinToCome += (long)(engine.Bet * plan.Worth(spin));
  }

  public override bool HangsOnLastReel(WinPrototypeVo grid) {
    int earlier = grid.SymbolTypes.Count - engine!.SlotData.SlotStettings.Size.y;
    return Array.Exists(Books, book => grid.SymbolTypes.Take(earlier).Count(type => type == book.Type) == book.MinOccurance - 1);
  }

  public override void OnEnter() {
    CanContinue = canSkipWinlines = false;
    engine!.Coroutines.StartRoutine(Proccess());
  }

  public override void OnExit() {
    engine!.RefreshTimeScale(false);
    winLinesAnimator.StopAndClear();
  }

  public override void OnSpinPressed() {
    if (canSkipWinlines) winLinesAnimator.Skip();
    else engine!.RefreshTimeScale(true);
  }

  private IEnumerator Proccess() {
    if (IsActive) {
      _freeSpinsUI.SetSpins(--spinsLeft);
      yield return FillFeatureWins();
      yield return SpocitajFeatureVyhru();
    }
    if (CheckPrototype(engine!.LastPrototype!)) {
      if (!IsActive) {
        engine.OnFeatureStart.Dispatch();
        engine.IsFeatureSpin = true;
        SoundModelNew.Instance.Play(Sounds.SoundtrackMusic.Id);
        SoundModelNew.Instance.Play(Sounds.FeatureGameStart.Id);
      }
      yield return StartFeatureGame();
    }
    if (IsActive && spinsLeft < 1) yield return FeatureEnd();
    CanContinue = true;
  }

  private IEnumerator StartFeatureGame() {
    if (IsActive) _startFatureGameWindow.ShowMoreSpinsWindow();
    else {
      spinsLeft = 0;
      _startFatureGameWindow.ShowKnihyWindow(FeatureSymbol, engine!.GraphicSo.Symbols.Data, engine);
    }
    yield return UntilClaimed();
    IsActive = true;
    spinsLeft += BooksFeaturePlan.FreeSpins;
    _freeSpinsUI.SetSpins(spinsLeft);
  }

  /// <summary>The window has the screen for itself.</summary>
  private IEnumerator UntilClaimed() {
    var bar = engine!.ListaBot.Object;
    bar.Active = false;
    yield return Wait.While(() => _startFatureGameWindow.IsOpen);
    bar.Active = true;
  }

  /// <summary>The chosen symbol takes cell after cell of the reels on which it stands, if these are enough to pay.</summary>
  private IEnumerator FillFeatureWins() {
    int rows = engine!.SlotData.SlotStettings.Size.y, reels = 0;
    toFill.Clear();
    foreach (var cylinder in engine.Cylinders) {
      int before = toFill.Count;
      for (int i = rows; i >= 1; i--)
        if (cylinder.CylinderItems[i].Type != FeatureSymbol) toFill.Add(cylinder.CylinderItems[i]);
      if (toFill.Count < before + rows) reels++;
      else toFill.RemoveRange(before, rows);
    }
    if (reels < FewestReels()) yield break;
    foreach (var cylinder in engine.Cylinders)
      for (int i = rows; i >= 1; i--)
        if (cylinder.CylinderItems[i].Type == FeatureSymbol) DoplnFeatureSymbol(cylinder.CylinderItems[i]);
    yield return Wait.Seconds(StepSeconds);
    foreach (var item in toFill) {
      SoundModelNew.Instance.Play(Sounds.FeatSymbolCink.Id);
      yield return Page.RollOver(item, engine.CylinderPrefab.GetDefaultSprite(FeatureSymbol)!, StepSeconds);
      DoplnFeatureSymbol(item);
    }
  }

  private void DoplnFeatureSymbol(DefaultCylinderItem itemScript) {
    itemScript.SetType(FeatureSymbol, ModuleType.FeatureGame);
    itemScript.SetIsDisabled(false, -1);
  }

  private IEnumerator SpocitajFeatureVyhru() {
    FindExpandedLines();
    if (winLines.Count == 0) yield break;
    engine!.RefreshTimeScale(false);
    bool isShown = false;
    engine.TotalWinMultiplier += (float)WinAmount.TotalMultiplier(winLines);
    winLinesAnimator.CalculateWin(engine.CurrentWin, winLines, EWinPopup.None, () => canSkipWinlines = true, () => isShown = true);
    long win = WinAmount.Coins(engine.Bet, winLines);
    WinToCome -= win;
    engine.CurrentWin += win;
    engine.TotalWin = engine.CurrentWin;
    engine.IsWin = engine.TotalWin > 0;
    yield return Wait.Until(() => isShown);
    canSkipWinlines = false;
  }

  private IEnumerator FeatureEnd() {
    IsActive = engine!.IsFeatureSpin = false;
    WinToCome = 0;
    _freeSpinsUI.Hide();
    _startFatureGameWindow.ShowFinalWinWindow(engine.TotalWin);
    yield return UntilClaimed();
  }

  private void OnBooksWindowComplete() {
    _freeSpinsUI.SetType(engine!.CylinderPrefab.GetDefaultSprite(FeatureSymbol));
    _freeSpinsUI.Show();
    foreach (var cylinder in engine.Cylinders)
      foreach (var item in cylinder.CylinderItems)
        if (item.Type == FeatureSymbol) item.SetType(FeatureSymbol, ModuleType.FeatureGame);
  }

  private void OnFinalWinWindowComplete() {
    engine!.ListaBot.RiskButton.SetInteractableRiskButton(true);
    engine.OnFeatureEnd.Dispatch();
    SoundModelNew.Instance.Play(engine.Audio.CollectMusic.Id);
  }

  private bool CheckPrototype(WinPrototypeVo prototype) =>
    Array.Exists(Books, book => prototype.SymbolTypes.Count(type => type == book.Type) >= book.MinOccurance);

  private int FewestReels() => engine!.SlotData.SymbolPayTables.Find(row => row.ItemType == FeatureSymbol)!.ClassicOccurances[0].Count;

  /// <summary>Finds what the grid of this spin pays once the symbol fills its reels.</summary>
  private void FindExpandedLines() {
    var data = engine!.SlotData;
    BooksFeatureGameUtils.CreatePrototype(data.SlotStettings.Size, engine.LastPrototype!, FeatureSymbol, expanded);
    BooksFeatureGameUtils.GetWinLines(data.SlotStettings.Size, expanded, FeatureSymbol, engine.Lines, data.SymbolPayTables, winLines);
  }

  private WinPrototypeVo OrdinaryPrototype() =>
    engine!.GetPrototypeByBrain() ?? WinPrototypes.Instance.GetRandomLoosePrototype(engine.SlotsDefinition.SlotDataLevelPrefabId);
}
