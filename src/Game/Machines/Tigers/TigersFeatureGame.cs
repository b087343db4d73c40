using System.Collections;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Tigers;

/// <summary>Shows the bonus that <see cref="TigersRules"/> have planned: the choice, the tigers who turn wild, the sum.</summary>
public sealed class TigersFeatureGame : FeatureGame {
  private const double BeforeTigers = .1, EachTiger = .2, AfterTigers = .2, GongSeconds = 1.5;

  /// <summary>The win whose look a symbol takes for the moment in which it matters.</summary>
  private const float Modest = 1;

  private readonly List<WinLineVo> winLines = [];

  public TigersFgWindowsScript FeatureGameScript;
  public TigersFeatureSpinsScript FeatureSpinsScript;

  private int bonusGameType, currentSpinCount;

  private TigersRules Rules => (TigersRules)engine.Rules;

  public void ShowBonusStartWindowComplete(int bonusGameType) {
    this.bonusGameType = bonusGameType;
    engine.Choose(bonusGameType);
    Ledger.Keep();
    currentSpinCount = Rules.GameTypes[bonusGameType].NumberOfSpins;
    FeatureSpinsScript.SetBonusGameType(bonusGameType);
    ShowSpins();
  }

  public override void CountDown() {
    currentSpinCount--;
    ShowSpins();
  }

  public void ShowBonusEndWindowComplete() {
    FeatureSpinsScript.Object.Active = false;
    EndFeatureSpins();
  }

  protected override void OnInit() => FeatureGameScript.Init(engine, this);

  protected override void OnEnter() => Hold(Process());

  private IEnumerator Process() {
    if (IsActive) {
      yield return BonusSpin();
      if (!engine.HasPlannedSpin) yield return End();
    } else if (engine.Plan is TigersBonusPlan) {
      yield return StrikeGongs();
      FeatureGameScript.ShowBonusStartWindow();
      yield return Wait.While(() => FeatureGameScript.IsOpened);
      StartFeatureSpins(countLines: false);
    }
  }

  private IEnumerator BonusSpin() {
    if (TigersRules.IsFeaturePrototype(engine.LastPrototype!)) {
      yield return StrikeGongs();
      currentSpinCount = Math.Min(currentSpinCount + Rules.GameTypes[bonusGameType].NumberOfSpins, engine.Plan!.Spins.Count);
    }
    ShowSpins();
    yield return AnimateReplaceFeatureTigers();
    engine.RefreshTimeScale(isFastMode: false);
    engine.LastPrototype = Rules.TurnWild(engine.LastPrototype!, bonusGameType);
    long coins = Rules.CalculateWin(engine.LastPrototype, winLines);
    yield return engine.ShowWins(winLines, coins);
  }

  private IEnumerator AnimateReplaceFeatureTigers() {
    yield return Wait.Seconds(BeforeTigers);
    foreach (var item in engine.ShownSymbols) {
      if (!Rules.GameTypes[bonusGameType].FeatureItems.Contains(item.Type)) continue;
      SoundModelNew.Instance.Play(AudioConstants.wild_posuvak);
      item.SetType(Rules.Wild);
      item.Animate(Modest, delay: 0);
      yield return Wait.Seconds(EachTiger);
    }
    yield return Wait.Seconds(AfterTigers);
    CalmSymbols();
  }

  private IEnumerator StrikeGongs() {
    SoundModelNew.Instance.Play("tiger_gong");
    foreach (var item in engine.ShownSymbols)
      if (engine.IsScatter(item.Type)) item.Animate(Modest, delay: 0);
    yield return Wait.Seconds(GongSeconds);
    CalmSymbols();
  }

  private void CalmSymbols() {
    foreach (var item in engine.ShownSymbols) item.ResetAnimation();
  }

  private void ShowSpins() {
    FeatureSpinsScript.Object.Active = true;
    FeatureSpinsScript.RefreshSpin(currentSpinCount);
  }

  private IEnumerator End() {
    engine.WinShow.Stop();
    FeatureGameScript.ShowBonusEndWindow(engine.IsAutoSpin);
    yield return Wait.While(() => FeatureGameScript.IsOpened);
    yield return engine.ListaBot.Gather(FeatureGameScript.FeatureGameEndWindowText);
  }
}
