using System.Collections;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Machines.BonusSpins;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Lucky;

/// <summary>
/// Shows the free spins that <see cref="LuckyRules"/> have planned: each pot that lands stays, and its coins join the win. At the end
/// all pots pour their gold out.
/// </summary>
public sealed class LuckyFeatureGame : AnnouncedFeatureGame {
  private const int CoinsInPot = 4;
  private const double PotAfterPot = .07, TipSeconds = .16, RightSeconds = .45, AdmireSeconds = .5;
  private const float Tipped = -34;

  /// <summary>The pause after each spin, in which the new pots rejoice.</summary>
  public float SpecialSymbolDisplayDuration = .5f;

  protected override int BonusSymbolType => ((LuckyRules)engine.Rules).luckyData.BonusSymbolType;

  protected override IEnumerator CalculateWin() {
    (engine.IsCountingWin, engine.TotalWinMultiplier) = (true, 1);
    engine.AddWin(((LuckyPlan)engine.Plan!).Wins.Dequeue());
    var newPots = EnableStaticItemsIfPossible();
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    foreach (var pot in newPots) pot.Animate(customMultiplier: 0, delay: 0);
    if (newPots.Count > 0) Sounds.SymbolStays.Play();
    engine.Rejoices = newPots.Count > 0;
    yield return Wait.Seconds(SpecialSymbolDisplayDuration);
    engine.Rejoices = false;
    foreach (var pot in newPots) pot.ResetAnimation();
  }

  protected override IEnumerator Finish() {
    engine.Rejoices = true;
    SoundModelNew.Instance.Play(AudioConstants.Coins_fly);
    foreach (var pot in engine.StayingSymbols) {
      Tip(pot.Object);
      EffectHelper.Instance.ThrowCoins(CoinsInPot, pot.Object.Position, engine.ListaBot.WinText.Object.Position);
      yield return Wait.Seconds(PotAfterPot);
    }
    yield return Wait.While(() => EffectHelper.Instance.AreCoinsUnderWay);
    engine.ListaBot.AnimationWinPlay(lineNumber: 0, lineTotal: 1, engine.TotalWinMultiplier);
    yield return Wait.Seconds(AdmireSeconds);
    engine.Rejoices = false;
  }

  /// <summary>Returns the pots that stay from now on.</summary>
  private List<DefaultCylinderItem> EnableStaticItemsIfPossible() {
    var before = engine.StayingSymbols.ToList();
    foreach (var reel in engine.Cylinders) reel.Stick(BonusSymbolType);
    return [.. engine.StayingSymbols.Except(before)];
  }

  private void Tip(SceneObject pot) => Tweens.Sequence()
    .Append(pot.TurnTo(Tipped, TipSeconds).Ease(Eases.InQuad))
    .Append(pot.TurnTo(0, RightSeconds).Ease(Eases.OutBack))
    .For(pot).Named(MasterEngine.TweensId);
}
