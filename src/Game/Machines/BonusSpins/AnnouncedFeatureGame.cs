using System.Collections;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>Free spins between two popups: the first tells how many there are, the last what they have won.</summary>
public abstract class AnnouncedFeatureGame : FeatureGame {
  private const float SymbolAfterSymbol = .12f;
  private const double CheerSeconds = 1.8, LastLookSeconds = .6;

  public FreeSpinsFeaturePopup FeaturePopup;
  public FreeSpinUI FreeSpinScript;

  protected AnnouncedFeatureGame() => Audio = new BonusSpinsAudioData();

  protected BonusSpinsAudioData Sounds => (BonusSpinsAudioData)Audio!;
  protected abstract int BonusSymbolType { get; }

  private int reminingSpins => engine.Plan?.Spins.Count ?? 0;

  /// <summary>Books and shows what the free spin that has just landed brings.</summary>
  protected abstract IEnumerator CalculateWin();

  protected override void OnInit() {
    FreeSpinScript.Object.MoveToLast();
    FeaturePopup.Object.MoveToLast();
    FreeSpinScript.Hide();
  }

  protected override void OnDeinit() {
    if (FeaturePopup != null) FeaturePopup.Object.Destroy();
  }

  protected override void OnEnter() {
    if (IsActive) Hold(Process());
    else if (reminingSpins > 0) Hold(Announce());
    else CanContinue = true;
  }

  private IEnumerator Announce() {
    yield return CheerBonusSymbols();
    FreeSpinScript.SetSpins(reminingSpins);
    FreeSpinScript.Show();
    FeaturePopup.InitBeforeStart(reminingSpins);
    yield return FeaturePopup.Show();
    StartFeatureSpins(countLines: false);
  }

  /// <summary>They stand on no line, so nothing else would show what has brought the spins.</summary>
  private IEnumerator CheerBonusSymbols() {
    var cells = engine.ShownSymbols.ToList();
    float delay = 0;
    foreach (var cell in cells)
      if (cell.Type == BonusSymbolType) cell.Animate(customMultiplier: 0, delay += SymbolAfterSymbol);
      else cell.SetIsDisabled(true, totalMultiplier: 0);
    Sounds.FeatureGameStart.Play();
    yield return Wait.Seconds(CheerSeconds);
    foreach (var cell in cells) cell.StopAnimation();
  }

  private IEnumerator Process() {
    FreeSpinScript.SetSpins(reminingSpins);
    yield return CalculateWin();
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    if (reminingSpins > 0) yield break;

    // The popup freezes the room behind it: first a last spin without a win is to be seen, and the counter to reach 0.
    yield return Wait.Seconds(LastLookSeconds);
    FeaturePopup.InitBeforeShowFinal(engine.CurrentWin);
    yield return FeaturePopup.Show();
    FreeSpinScript.Hide();
    EndFeatureSpins();
  }
}
