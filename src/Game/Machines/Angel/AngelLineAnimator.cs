using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Machines.Angel;

/// <summary>Draws a winning line over the reels as a ribbon of light, lifts it off and lets it fly to its table.</summary>
public sealed class AngelLineAnimator : Component {
  private const float FlightSeconds = 1, LandedThickness = .22f;

  private Action? _liftOff;

  /// <summary>Unseen: where each pay line lies over the reels.</summary>
  public List<SceneObject> PayLines = [];
  /// <summary>Its first clip lights the line on the reels.</summary>
  public AnimationBasic _AnimationBasic;
  /// <summary>The ribbon on the reels, and the one that flies.</summary>
  public CustomLineRenderer _LineRenderer, _BasicLineRenderer;
  /// <summary>Follows the flying one.</summary>
  public ParticleEmitter Trail;

  /// <summary>The middles of an object's left and right edge, in the world.</summary>
  public static (Vector3 Start, Vector3 End) EndsOf(SceneObject line) =>
    (new(line.ToWorldPoint(new(-line.Size.X / 2, 0)), 0), new(line.ToWorldPoint(new(line.Size.X / 2, 0)), 0));

  public void AnimateLine(int linNumber, (Vector3 Start, Vector3 End) goal) {
    Tweens.Kill(this);
    _BasicLineRenderer.Object.Active = false;
    _LineRenderer.Object.Active = true;
    var (start, end) = Here(EndsOf(PayLines[linNumber]));
    _LineRenderer.SetPositions(start, end, time: 0);
    _liftOff = () => CollectAnimation((start, end), Here(goal));
    _AnimationBasic.PlayOnIndex(0, force: true);
  }

  protected override void OnCreate() => _AnimationBasic.SIGNAL_ANIMATION_COMPLETED.Add(_ => _liftOff?.Invoke());

  private void CollectAnimation((Vector3 Start, Vector3 End) from, (Vector3 Start, Vector3 End) to) {
    SceneObject ribbon = _BasicLineRenderer._Line!;
    (_LineRenderer.Object.Active, _BasicLineRenderer.Object.Active, ribbon.Opacity) = (false, true, 1);
    _BasicLineRenderer.SetPositionsAnimation(from.Start, from.End, to.Start, to.End, FlightSeconds);
    SoundModelNew.Instance.Play(AngelSounds.Lift);
    Trail.Play();
    Tweens.Value(1, LandedThickness, FlightSeconds, thickness => {
      ribbon.LocalScale = ribbon.LocalScale with { Y = thickness };
      Trail.Origin = ribbon.At;
    }, this);
    ribbon.FadeTo(0, 3).Delay(2).For(this);
  }

  private (Vector3 Start, Vector3 End) Here((Vector3 Start, Vector3 End) line) =>
    (new(Object.ToLocal(line.Start.AsVector2()), 0), new(Object.ToLocal(line.End.AsVector2()), 0));
}
