using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Foundation.Motion.Coins;

/// <summary>A coin on its way to a counter. It shrinks as it comes near, tells of its arrival, and goes back to the pool.</summary>
public abstract class FlyingCoin : Component {
  private const float ShrinkDistance = 100, SmallestScale = .7f;

  /// <summary>Forgets its listeners with each arrival, so they never hear of the coin's next flight.</summary>
  public Signal SIGNAL_COMPLETED { get; } = new();

  /// <summary>Where it flies to, in the world.</summary>
  protected Vector2 Goal { get; private set; }

  protected Vector2 Place {
    get => new(Object.Position.X, Object.Position.Y);
    set => Object.Position = new(value, Object.Position.Z);
  }

  protected static float Unit => CanvasScalerCustom.Unit;

  protected void Begin(Vector2 start, Vector2 goal, float scale) {
    Object.LocalScale = new(scale, scale, 1);
    Place = start;
    Goal = goal;
  }

  protected void ShrinkNearGoal(float distance) {
    float scale = distance / (ShrinkDistance * Unit);
    if (scale < 1) Object.LocalScale = new Vector3(new Vector2(Math.Max(SmallestScale, scale)), 1);
  }

  protected void Arrive() {
    SIGNAL_COMPLETED.Dispatch();
    SIGNAL_COMPLETED.RemoveAll();
    Object.GetOrAdd<PoolableItemGO>().DestroyObject();
  }
}
