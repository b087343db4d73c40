using System.Collections;
using Morvane.Game.Machines.BonusSpins;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Lucky;

/// <summary>Shows the free spins that <see cref="LuckyRules"/> have planned: each pot that lands stays, and its coins join the win.</summary>
public sealed class LuckyFeatureGame : AnnouncedFeatureGame {
  /// <summary>The pause after each spin, in which the new pots rejoice.</summary>
  public float SpecialSymbolDisplayDuration = .5f;

  protected override int BonusSymbolType => ((LuckyRules)engine.Rules).luckyData.BonusSymbolType;

  private IEnumerable<DefaultCylinderItem> Staying =>
    engine.Cylinders.SelectMany(reel => reel.StaticItems).Where(item => item.Object.Active);

  protected override IEnumerator CalculateWin() {
    (engine.IsCountingWin, engine.TotalWinMultiplier) = (true, 1);
    engine.AddWin(((LuckyPlan)engine.Plan!).Wins.Dequeue());
    var newPots = EnableStaticItemsIfPossible();
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    foreach (var pot in newPots) pot.Animate(customMultiplier: 0, delay: 0);
    if (newPots.Count > 0) Sounds.SymbolStays.Play();
    yield return Wait.Seconds(SpecialSymbolDisplayDuration);
    foreach (var pot in newPots) pot.ResetAnimation();
  }

  /// <summary>Returns the pots that stay from now on.</summary>
  private List<DefaultCylinderItem> EnableStaticItemsIfPossible() {
    var before = Staying.ToList();
    foreach (var reel in engine.Cylinders) reel.Stick(BonusSymbolType);
    return [.. Staying.Except(before)];
  }
}
