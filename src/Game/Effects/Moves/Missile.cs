using System.Numerics;
using Morvane.Engine.Content;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Chance;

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

  private SceneObject[] _triggers = [];
  private double _straightSince;

  public void SetNearbyTarget() {
    if (TargetParent == null) return;
    foreach (var other in TargetParent.Children)
      if (Target == null || DistanceTo(other) < DistanceTo(Target)) Target = other;
  }

  protected override void OnCreate() => _straightSince = Clock.Now;

  protected override void OnFirstFrame() {
    TargetParent = Named("Targets", Object.Top).FirstOrDefault();
    if (TargetParent != null && TargetParent.Children.Count > 0)
      Target = Randomizer.RandomFromList(TargetParent.Children);
    _triggers = [.. Named("Cube", Object.Top)];
  }

  protected override void OnFrame() {
    var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Object.LocalTurn));
    Object.At += new Vector2(-sine, cosine) * MoveSpeed * (float)Clock.Delta;
    if (Target != null && Clock.Now - _straightSince >= Tracking) {
      float wanted = Angles.Towards(Object.Position, Target.Position) - 90;
      Object.Turn = Angles.Lerp(Object.Turn, wanted, RotateSpeed * (float)Clock.Delta);
      if (Math.Abs(Angles.Between(Object.Turn, wanted)) < OnCourse) _straightSince = Clock.Now;
    }
    foreach (var trigger in _triggers) {
      if (trigger == null || !trigger.ActiveInTree || !trigger.Area.Contains(trigger.ToLocal(Object.ToWorldPoint(Vector2.Zero)))) continue;
      Burst();
      return;
    }
  }

  private void Burst() {
    if (Explosion != null) {
      var burst = Layouts.Copy(Explosion, Object.Parent);
      (burst.Position, burst.Turn) = (Object.Position, Object.Turn);
      burst.Destroy(seconds: 1);
    }
    Object.Destroy();
  }

  private float DistanceTo(SceneObject other) => Vector2.Distance(Object.ToWorldPoint(Vector2.Zero), other.ToWorldPoint(Vector2.Zero));

  private static IEnumerable<SceneObject> Named(string name, SceneObject within) =>
    within.Children.Where(child => child.Active)
      .SelectMany(child => child.Name == name ? Named(name, child).Prepend(child) : Named(name, child));
}
