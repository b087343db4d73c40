using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Machines.Angel;

/// <summary>The symbols that the player has completed, in a ring round the mystic box.</summary>
public sealed class AngelSymbolsCollectorScript : Component {
  public List<SceneObject> SymbolList = [];

  public void ClearAll() {
    foreach (var symbol in SymbolList) symbol.Active = false;
  }

  public void CollectSymbol(int symbol) {
    if (symbol < 1 || symbol > SymbolList.Count) return;
    SymbolList[symbol - 1].Active = true;
    SymbolList[symbol - 1].Get<DynamicMaterialAnimator>()!.ResetAllTimers();
  }
}
