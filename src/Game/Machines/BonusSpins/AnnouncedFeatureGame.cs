using System.Collections;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>Free spins between two popups: the first tells how many there are, the last what they have won.</summary>
public abstract class AnnouncedFeatureGame : FeatureGame {
  private const double LastLookSeconds = .6;

  public FreeSpinsFeaturePopup FeaturePopup;
  public FreeSpinUI FreeSpinScript;

  protected AnnouncedFeatureGame() => Audio = new BonusSpinsAudioData();

  protected BonusSpinsAudioData Sounds => (BonusSpinsAudioData)Audio!;
  protected abstract int BonusSymbolType { get; }

  private int reminingSpins => engine.Plan?.Spins.Count ?? 0;

  public override void CountDown() => FreeSpinScript.SetSpins(reminingSpins - 1);

  /// <summary>Books and shows what the free spin that has just landed brings.</summary>
  protected abstract IEnumerator CalculateWin();

  /// <summary>The popup freezes the room behind it: first a last spin without a win is to be seen, and the counter to reach 0.</summary>
  protected virtual IEnumerator Finish() {
    yield return Wait.Seconds(LastLookSeconds);
  }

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
    Sounds.FeatureGameStart.Play();
    yield return Cheer(BonusSymbolType);
    FreeSpinScript.SetSpins(reminingSpins);
    FreeSpinScript.Show();
    FeaturePopup.InitBeforeStart(reminingSpins);
    yield return FeaturePopup.Show();
    StartFeatureSpins(countLines: false);
  }

  private IEnumerator Process() {
    yield return CalculateWin();
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    if (reminingSpins > 0) yield break;

    yield return Finish();
    FeaturePopup.InitBeforeShowFinal(engine.CurrentWin);
    yield return FeaturePopup.Show();
    FreeSpinScript.Hide();
    yield return engine.ListaBot.Gather(FeaturePopup.WinCreditText);
    EndFeatureSpins();
  }
}
