namespace Morvane.Game.Effects;

/// <summary>Makes its object so much larger than its parent on every side.</summary>
public sealed class Outset : Component {
  public float By;

  protected override void OnEnable() => (Object.FillsParent, Object.Size) = (false, Object.Parent!.Size + new Vector2(2 * By));
}
