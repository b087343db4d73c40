using Morvane.Game.Effects;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Books;

/// <summary>The chosen symbol as one picture over a whole reel. It stands in for the reel's cells until they turn again.</summary>
public sealed class GrownSymbol : Lingering {
  public Image Symbol;
  public SymbolAct Act = new();

  private DefaultCylinderItem[] _cells = [];

  private DefaultCylinderItem Middle => _cells[_cells.Length / 2];

  public void Cover(IEnumerable<DefaultCylinderItem> cells, Picture symbol) {
    _cells = [.. cells];
    Show();
    Middle.IsKeptClear = true;
    (Object.Position, Object.WorldScale) = (Middle.Object.Position, Middle.Object.WorldScale);
    Symbol.Picture = symbol;
    var actor = Symbol.Get<SymbolActor>()!;
    actor.SetConfig(Act);
    actor.Enable(true);
  }

  protected override void OnFrame() {
    if (MasterEngine.Ins.IsSpinning) Hide();
    base.OnFrame();
    foreach (var cell in _cells) cell.Object.Opacity = IsShown ? 1 - Object.Opacity : 1;
  }

  protected override void OnGone() {
    Middle.IsKeptClear = false;
    Object.Destroy();
  }
}
