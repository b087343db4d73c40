namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>The reels with their frame. What a win lifts above the reels stays below the bars.</summary>
public sealed class ReelWindow : Component {
  protected override void OnCreate() => Object.IsOrderRoot = true;
}
