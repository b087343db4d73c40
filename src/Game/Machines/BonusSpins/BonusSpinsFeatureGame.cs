using System.Collections;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>Shows the free spins that <see cref="BonusSpinsRules"/> have planned, line by line. A press ends the lines at once.</summary>
public abstract class BonusSpinsFeatureGame : AnnouncedFeatureGame {
  protected override int BonusSymbolType => Rules.Feature.BonusSymbolType;

  private BonusSpinsRules Rules => (BonusSpinsRules)engine.Rules;

  protected override IEnumerator CalculateWin() {
    yield return engine.ShowGrid(Rules.Factor);
  }
}

public sealed class DeepSeaFeatureGame : BonusSpinsFeatureGame;

public sealed class JewelleryNewFeatureGame : BonusSpinsFeatureGame;
