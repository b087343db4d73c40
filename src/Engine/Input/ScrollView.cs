using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Engine.Time;

namespace Morvane.Engine.Input;

/// <summary>A window onto larger content, moved by dragging, by the wheel and by its own momentum; it gives way softly at its ends.</summary>
public sealed class ScrollView : Pressable {
  /// <summary>Pixels that a press may move before it scrolls.</summary>
  private const float Threshold = 10;

  /// <summary>Canvas units a second at which nobody can aim at what the content holds.</summary>
  private const float FastEnough = 150;

  /// <summary>The share of its way that the content glides in an update: when it is sent there, and when it has been let go.</summary>
  private const float GlideShare = .22f, CoastShare = .08f;

  public SceneObject Content;
  public bool Horizontal = true;
  public bool Vertical;

  /// <summary>The width of one of the things in a row, of which none is cut off when it rests; 0 lets it rest anywhere.</summary>
  public float Step;

  /// <summary>Told whenever the content has moved, by the player or by code.</summary>
  public readonly Signal<Vector2> ValueChanged = new();

  /// <summary>Who listens here gets the turns of the wheel, which then scroll nothing.</summary>
  public readonly Signal<float> Wheel = new();

  private Vector2 _grabbed, _contentAtGrab, _seen, _velocity, _target;
  private bool _held, _dragging, _gliding;
  private float _share;

  /// <summary>0 shows the bottom, 1 the top.</summary>
  public float NormalizedY {
    get => Share(Content.At.Y, Range(1));
    set => Content.At = Content.At with { Y = At(value, Range(1)) };
  }

  /// <summary>From the left and from the bottom, 0 to 1; outside of that while it gives way at an end.</summary>
  public Vector2 Normalized => new(Share(Content.At.X, Range(0)), NormalizedY);

  public override bool InvitesPress => false;

  /// <summary>The player is moving the content.</summary>
  public bool IsDragged => _dragging;

  /// <summary>In his hand, or still on the way that he gave it.</summary>
  public bool IsMoving => _dragging || _gliding || _velocity != Vector2.Zero;

  private float Speed => _gliding ? Vector2.Distance(Content.At, _target) * _share / (float)Clock.Step : _velocity.Length();

  /// <summary>The place nearest to another at which the content fills the window.</summary>
  public Vector2 Inside(Vector2 at) => new(Math.Clamp(at.X, Range(0).Low, Range(0).High), Math.Clamp(at.Y, Range(1).Low, Range(1).High));

  public void StopMovement() {
    _velocity = Vector2.Zero;
    _gliding = false;
  }

  /// <summary>Moves the content softly, as far as its ends allow.</summary>
  public void GlideBy(Vector2 way) => GlideBy(way, GlideShare);

  /// <summary>Holds the content; true when it was still moving fast, so that the press only meant to stop it.</summary>
  internal bool Grab(Vector2 world) {
    bool wasFast = Speed > FastEnough;
    StopMovement();
    Tweens.Kill(this);
    _held = true;
    _dragging = false;
    _grabbed = world;
    _contentAtGrab = Content.At;
    return wasFast;
  }

  /// <summary>Follows a held pointer; true once the press has become a drag.</summary>
  internal bool Drag(Vector2 world) {
    if (!_held || !IsActiveAndEnabled) return false;
    var way = world - _grabbed;
    if (!_dragging) {
      if (!(Horizontal && Math.Abs(way.X) > Threshold || Vertical && Math.Abs(way.Y) > Threshold)) return false;
      _dragging = true;
      _grabbed = world;   // no jump by the threshold
      _contentAtGrab = Content.At;
      return true;
    }
    var moved = Object.ToLocal(world) - Object.ToLocal(_grabbed);
    var before = Content.At;
    Content.At = new(Horizontal ? Yield(_contentAtGrab.X + moved.X, Range(0), Object.Size.X) : before.X,
                     Vertical ? Yield(_contentAtGrab.Y + moved.Y, Range(1), Object.Size.Y) : before.Y);
    _velocity = Vector2.Lerp(_velocity, (Content.At - before) / (float)Clock.Step, .35f);
    return true;
  }

  internal void LetGo() {
    _held = _dragging = false;
    if (Step > 0) GlideBy(_velocity * (float)Clock.Step / CoastShare, CoastShare);
  }

  internal void Turn(float amount) {
    Wheel.Dispatch(amount);
    if (Wheel.Count == 0 && (Horizontal || Vertical)) GlideBy(Vertical ? new(0, -amount * 90) : new(amount * 130, 0));
  }

  protected internal override void OnDisable() => (_held, _dragging, _gliding, _velocity) = (false, false, false, Vector2.Zero);

  protected internal override void OnFrame() {
    if (Content == null) return;
    if (_gliding) {
      Content.At = Vector2.Lerp(Content.At, _target, _share);
      if (Vector2.DistanceSquared(Content.At, _target) < .05f) (_gliding, Content.At) = (false, _target);
    } else if (!_held) {
      Content.At = new(Horizontal ? Glide(Content.At.X, ref _velocity.X, Range(0)) : Content.At.X,
                       Vertical ? Glide(Content.At.Y, ref _velocity.Y, Range(1)) : Content.At.Y);
    }
    if (Content.At == _seen) return;
    _seen = Content.At;
    ValueChanged.Dispatch(_seen);
  }

  private void GlideBy(Vector2 way, float share) {
    var goal = (_gliding ? _target : Content.At) + way;
    if (Step > 0) goal.X = MathF.Round(goal.X / Step) * Step;
    goal = Inside(goal);
    _target = new(Horizontal ? goal.X : Content.At.X, Vertical ? goal.Y : Content.At.Y);
    (_velocity, _gliding, _share) = (Vector2.Zero, true, share);
  }

  private static float Glide(float at, ref float velocity, (float Low, float High) range) {
    float goal = Math.Clamp(at, range.Low, range.High);
    if (goal != at) {
      velocity *= .7f;
      at += (goal - at) * .18f;
      if (Math.Abs(goal - at) < .1f) at = goal;
    }
    if (velocity == 0) return at;
    velocity *= .952f;
    if (Math.Abs(velocity) < 4) velocity = 0;
    return at + velocity * (float)Clock.Step;
  }

  /// <summary>Beyond the ends the content follows ever less.</summary>
  private static float Yield(float at, (float Low, float High) range, float room) {
    float goal = Math.Clamp(at, range.Low, range.High), over = Math.Abs(at - goal);
    return over == 0 ? at : goal + Math.Sign(at - goal) * (1 - 1 / (over * .55f / room + 1)) * room;
  }

  /// <summary>Where the content may stand so that it fills the window; smaller content stays at the left or at the top.</summary>
  private (float Low, float High) Range(int axis) {
    var (window, content) = (Object.Area, Content.Area);
    var scale = Content.ScaleInParent;
    if (axis == 0) {
      float high = window.X - content.X * scale.X, low = window.Right - content.Right * scale.X;
      return (Math.Min(low, high), high);
    }
    float bottom = window.Y - content.Y * scale.Y, top = window.Top - content.Top * scale.Y;
    return (top, Math.Max(top, bottom));
  }

  private static float Share(float at, (float Low, float High) range) =>
    range.High <= range.Low ? 0 : (range.High - at) / (range.High - range.Low);
  private static float At(float share, (float Low, float High) range) => range.High - share * (range.High - range.Low);
}
