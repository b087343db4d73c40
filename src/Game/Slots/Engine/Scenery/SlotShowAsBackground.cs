namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>A part of a module that is to stand just behind the bottom bar, and not before it like the rest.</summary>
public sealed class SlotShowAsBackground : Component {
  protected override void OnFirstFrame() {
    var engine = Object.GetInParents<MasterEngine>()!;
    Object.SetParent(engine.Object);
    Object.MoveToLast();
    Object.SiblingIndex = engine.ListaBot.Object.SiblingIndex;
  }
}
