/*
 * Steps through planned free spins each time the reels have landed. OnEnter holds the game on
 * Proccess, which first pays the spin just shown, then handles a start or extra spins, and last
 * closes the feature when spinsLeft has run out. The window reports back through callbacks set in
 * OnInit: these show the counter, add the first spins and keep FeatureTracker up to date. The
 * chosen symbol comes from the engine's plan, so a BooksFeaturePlan must be present wherever it is
 * read.
 */
using System.Collections;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Books;

/// <summary>Shows the free spins that <see cref="BooksRules"/> have planned: the book's choice, the symbol that grows, the sum.</summary>
public sealed class BooksFeatureGame : FeatureGame {
  private const double StepSeconds = .3;

  public BooksFeautureGameWindows _startFatureGameWindow;
  public BooksFeatureFreeSpin _freeSpinsUI;

  /// <summary>Rolls out over a cell that the symbol takes.</summary>
  public UnrollingPage Page;

  /// <summary>Is copied for each reel that the symbol has filled.</summary>
  public GrownSymbol Grown;

  /// <summary>
  /// Lives from the completion of the books window to that of the final one; it is null outside the
  /// feature, which makes OnDeinit do nothing.
  /// </summary>
  private BooksFgTrackerVo? FeatureTracker;
  private int spinsLeft;

  public BooksFeatureGame() => Audio = new BooksFeatureAudioData();

  private BooksFeatureAudioData Sounds => (BooksFeatureAudioData)Audio!;
  private BooksRules Rules => (BooksRules)engine.Rules;
  private int FeatureSymbol => ((BooksFeaturePlan)engine.Plan!).FeatureSymbol;

  public override void CountDown() => _freeSpinsUI.SetSpins(--spinsLeft);

  protected override void OnInit() {
    _startFatureGameWindow.OnBooksWindowComplete = OnBooksWindowComplete;
    _startFatureGameWindow.OnMoreSpinsWindowComplete = OnMoreSpinsWindowComplete;
    _startFatureGameWindow.OnFinalWinWindowComplete = OnFinalWinWindowComplete;
    _startFatureGameWindow.OnVylosujSymbolTick = Sounds.BookSymbolRoll.Play;
  }

  // Who leaves in the middle is paid all of it.
  protected override void OnDeinit() => FeatureTracker?.Finish(engine.CurrentWin);

  protected override void OnEnter() => Hold(Proccess());

  private IEnumerator Proccess() {
    // The order matters: new spins are added before the end is tested, so a last spin that brings
    // more raises spinsLeft from 0 and the feature goes on.
    if (IsActive) yield return SpocitajFeatureVyhru();
    if (Rules.CheckPrototype(engine.LastPrototype!)) yield return StartFeatureGame();
    if (IsActive && spinsLeft < 1) yield return FeatureEnd();
  }

  private IEnumerator StartFeatureGame() {
    // Extra spins count at once, but the first ones only in OnBooksWindowComplete, which therefore
    // has to run before the wait below ends, or Proccess would find 0 spins and finish.
    if (IsActive) {
      _startFatureGameWindow.ShowMoreSpinsWindow();
      AddSpins();
    } else {
      StartFeatureSpins();
      Sounds.FeatureGameStart.Play();
      _startFatureGameWindow.ShowKnihyWindow(FeatureSymbol, engine.GraphicSo.Symbols.Data, engine);
    }
    return UntilClaimed();
  }

  private IEnumerator FeatureEnd() {
    _freeSpinsUI.Hide();
    _startFatureGameWindow.ShowFinalWinWindow(engine.TotalWin);
    yield return UntilClaimed();
    yield return engine.ListaBot.Gather(_startFatureGameWindow.WinCreditText);
    EndFeatureSpins();
  }

  /// <summary>The window has the screen for itself.</summary>
  private IEnumerator UntilClaimed() {
    engine.ListaBot.Object.Active = false;
    yield return Wait.While(() => _startFatureGameWindow.IsOpen);
    engine.ListaBot.Object.Active = true;
  }

  /// <summary>If the chosen symbol stands on enough reels to pay, it fills them and its lines are shown.</summary>
  private IEnumerator SpocitajFeatureVyhru() {
    var wins = Rules.GetWinLines(engine.LastPrototype!, FeatureSymbol);
    if (wins.Count == 0) yield break;
    yield return FillFeatureWins();
    engine.RefreshTimeScale(isFastMode: false);
    // Filling comes first, so a reel that held the symbol at all now passes the test for all of
    // its cells; the others stay as they are.
    foreach (var reel in engine.Cylinders.Where(reel => reel.Shown.All(IsChosen))) Grow(reel.Shown);
    yield return engine.ShowWins(wins, together: true);
  }

  private void Grow(IEnumerable<DefaultCylinderItem> cells) {
    var symbol = Layouts.Copy(Grown, engine.Window);
    symbol.Cover(cells, engine.CylinderPrefab.GetDefaultSprite(FeatureSymbol)!);
  }

  private IEnumerator FillFeatureWins() {
    // ToLookup sorts the cells at once, before their types change. On a reel of three cells with
    // one chosen symbol, one is marked straight away and two are rolled over in turn.
    var cells = engine.Cylinders.Where(reel => reel.Shown.Any(IsChosen)).SelectMany(reel => reel.Shown.Reverse()).ToLookup(IsChosen);
    foreach (var item in cells[true]) DoplnFeatureSymbol(item);
    Sounds.FeatSymbolCink.Play();
    yield return Wait.Seconds(StepSeconds);
    foreach (var item in cells[false]) {
      Sounds.FeatSymbolCink.Play();
      // The cell takes its new type only after the page has rolled over it.
      yield return Page.RollOver(item, engine.CylinderPrefab.GetDefaultSprite(FeatureSymbol)!, StepSeconds);
      DoplnFeatureSymbol(item);
    }
    Page.Object.Active = false;
  }

  private bool IsChosen(DefaultCylinderItem item) => item.Type == FeatureSymbol;

  private void DoplnFeatureSymbol(DefaultCylinderItem itemScript) => itemScript.SetType(FeatureSymbol, ModuleType.FeatureGame);

  private void AddSpins() => _freeSpinsUI.SetSpins(spinsLeft += BooksFeaturePlan.FreeSpins);

  private void OnBooksWindowComplete() {
    _freeSpinsUI.SetType(engine.CylinderPrefab.GetDefaultSprite(FeatureSymbol));
    _freeSpinsUI.Show();
    AddSpins();
    FeatureTracker = new(engine.SpinBet, BooksSymbols.GetSymbolString(FeatureSymbol));
    foreach (var item in engine.Cylinders.SelectMany(reel => reel.CylinderItems).Where(IsChosen)) DoplnFeatureSymbol(item);
  }

  private void OnMoreSpinsWindowComplete() => FeatureTracker!.UpdateSpins(BooksFeaturePlan.FreeSpins);

  private void OnFinalWinWindowComplete() {
    // Clearing the tracker afterwards keeps OnDeinit from finishing it a second time.
    FeatureTracker!.Finish(engine.TotalWin);
    FeatureTracker = null;
  }
}
