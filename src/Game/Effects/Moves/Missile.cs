namespace Morvane.Game.Effects.Moves;

/// <summary>Flies nose first, steers for one of the children of "Targets", and bursts within any object named "Cube".</summary>
public sealed class Missile : Component {
  /// <summary>Degrees within which it is on its course.</summary>
  private const float OnCourse = .162f;

  public SceneObject? TargetParent, Target, Explosion;

  /// <summary>Units of its parent a second.</summary>
  public float MoveSpeed = 5;
  public float RotateSpeed = 1;

  /// <summary>Seconds for which it flies straight on, at the start and whenever it is on its course.</summary>
  public float Tracking = .5f;

  private Predicate<SceneObject>? _isHit;
  private double _straightSince;

  public void SetNearbyTarget() {
    if (TargetParent == null) return;
    foreach (var other in TargetParent.Children)
      if (Target == null || DistanceTo(other) < DistanceTo(Target)) Target = other;
  }

  protected override void OnCreate() => _straightSince = Clock.Now;

  protected override void OnFirstFrame() {
    TargetParent = World.Find(thing => thing.Name == "Targets");
    if (TargetParent != null && TargetParent.Children.Count > 0)
      Target = Randomizer.RandomFromList(TargetParent.Children);
  }

  protected override void OnFrame() {
    var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Object.LocalTurn));
    Object.At += new Vector2(-sine, cosine) * MoveSpeed * (float)Clock.Delta;
    if (Target != null && Clock.Now - _straightSince >= Tracking) {
      float wanted = Angles.Towards(Object.Position, Target.Position) - 90;
      Object.Turn = Angles.Lerp(Object.Turn, wanted, RotateSpeed * (float)Clock.Delta);
      if (Math.Abs(Angles.Between(Object.Turn, wanted)) < OnCourse) _straightSince = Clock.Now;
    }
    if (World.Find(_isHit ??= IsHit) != null) Burst();
  }

  private bool IsHit(SceneObject thing) => thing.Name == "Cube" && thing.Area.Contains(thing.ToLocal(Object.ToWorldPoint(Vector2.Zero)));

  private void Burst() {
    if (Explosion != null) {
      var burst = Layouts.Copy(Explosion, Object.Parent);
      (burst.Position, burst.Turn) = (Object.Position, Object.Turn);
      burst.Destroy(seconds: 1);
    }
    Object.Destroy();
  }

  private float DistanceTo(SceneObject other) => Vector2.Distance(Object.ToWorldPoint(Vector2.Zero), other.ToWorldPoint(Vector2.Zero));
}
