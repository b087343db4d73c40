using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>Something collected on its way to a meter: thrown aside first, then drawn to its goal ever faster. Speeds are per update.</summary>
public sealed class FlyJacpotElement : Component {
  private const float Scatter = 50, Pull = .4f, PushDecay = .05f, ShrinksWithin = 100, SmallestScale = .5f;

  private Vector2 m_GoalPosition, m_VectorPower;
  private float m_SecondPower, m_CurrentSpeed, m_LastDistace;
  private bool m_Competed = true;

  /// <summary>Once, when it has passed its goal.</summary>
  public Signal SIGNAL_COMPLETED { get; } = new();

  private static float CanvasScale => CanvasScalerCustom.Instance._CanvasScaleX;

  /// <summary>Starts somewhere near the start. Both are places of the world.</summary>
  public void Init(Vector3 startPosition, Vector3 goalPosition, float initScale) =>
    Launch(startPosition, goalPosition, initScale, MathHelper.VectorFromAngle(Randomizer.Range(0f, 360f)));

  /// <summary>Starts at the very place, and flies straight.</summary>
  public void InitExact(Vector3 startPosition, Vector3 goalPosition, float initScale) =>
    Launch(startPosition, goalPosition, initScale, push: Vector2.Zero);

  protected override void OnFrame() {
    if (m_Competed) return;
    m_CurrentSpeed += Pull * CanvasScale;
    m_SecondPower = Math.Max(0, m_SecondPower - PushDecay * CanvasScale);
    var place = Object.Position.AsVector2();
    place += MathHelper.VectorDirectionFromPosition(place, m_GoalPosition) * m_CurrentSpeed + m_VectorPower * m_SecondPower;
    Object.Position = new(place, 0);

    float distance = Vector2.Distance(place, m_GoalPosition);
    if (distance < ShrinksWithin) Object.LocalScale = new(Math.Max(distance / ShrinksWithin, SmallestScale));
    m_Competed = distance >= m_LastDistace && m_SecondPower <= 0;
    m_LastDistace = distance;
    if (!m_Competed) return;
    Object.Position = new(m_GoalPosition, 0);
    SIGNAL_COMPLETED.Dispatch();
  }

  private void Launch(Vector3 from, Vector3 to, float scale, Vector2 push) {
    var start = from.AsVector2() + push * Randomizer.Value() * Scatter * CanvasScale;
    (Object.LocalScale, Object.Position) = (new(scale), new(start, 0));
    (m_Competed, m_VectorPower, m_GoalPosition) = (false, push, to.AsVector2());
    m_SecondPower = Randomizer.Range(1, 1.5f) * CanvasScale;
    m_CurrentSpeed = Randomizer.Range(-1, .3f) * CanvasScale;
    m_LastDistace = Vector2.Distance(start, m_GoalPosition);
  }
}
