namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Can be seen only while the machine shows a win.</summary>
public sealed class DuringWin : ShownWhile {
  protected override bool IsWanted(MasterEngine engine) => engine.IsShowingWin;
}
