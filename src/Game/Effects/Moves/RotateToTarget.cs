namespace Morvane.Game.Effects.Moves;

/// <summary>Turns its object's right side gently towards another.</summary>
public sealed class RotateToTarget : Component {
  public SceneObject? target;
  public float speed = 5;

  protected override void OnFrame() {
    if (target != null) Object.Turn = Angles.Lerp(Object.Turn, Angles.Towards(Object.Position, target.Position), (float)Clock.Delta * speed);
  }
}
