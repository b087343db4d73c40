namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Can be seen only during the spins of a feature game.</summary>
public sealed class DuringFeature : ShownWhile {
  protected override bool IsWanted(MasterEngine engine) => engine.IsFeatureSpin;
}
