using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Time;

namespace Morvane.Engine.Puppets;

/// <summary>How the parts of one shown picture stand. While none has left its place, the picture is drawn in one piece.</summary>
public sealed class Pose {
  /// <summary>One clip glides into the next, or into rest.</summary>
  private const float GlideSeconds = .14f;

  private readonly Dictionary<string, Joint> _joints = [];
  private double _glideEnd = double.NegativeInfinity;

  /// <summary>How much of its height the whole picture gives, while it stands on its foot. Below 0 it stretches.</summary>
  public float Squash;

  /// <summary>It is drawn in its layers even at rest, so the picture needs no pixels of its own.</summary>
  public bool StaysApart;

  /// <summary>The part of this name in whatever picture is shown; "" is the whole picture.</summary>
  public Joint this[string part] => _joints.TryGetValue(part, out var joint) ? joint : _joints[part] = new();

  public bool IsAtRest {
    get {
      if (StaysApart) return false;
      foreach (var joint in _joints.Values)
        if (joint.Stance != Stance.Rest) return false;
      if (Squash != 0 || Clock.UnscaledNow < _glideEnd) return false;
      foreach (var joint in _joints.Values) joint.Shown = Stance.Rest;
      return true;
    }
  }

  /// <summary>All parts go back to where they are drawn.</summary>
  public void Rest(bool atOnce = false) {
    bool moved = false;
    foreach (var joint in _joints.Values) {
      if (atOnce) joint.Shown = Stance.Rest;
      moved |= joint.Shown != Stance.Rest;
      (joint.Left, joint.Stance) = (joint.Shown, Stance.Rest);
    }
    _glideEnd = moved ? Clock.UnscaledNow + GlideSeconds : double.NegativeInfinity;
  }

  internal void Draw(ILayerPainter painter, Picture picture, in Matrix3x2 placement, in Rect area, in Grade grade) {
    var puppet = picture.Puppet;
    var parts = puppet.Parts;
    Span<(Matrix3x2 Movement, float Opacity, float Brightness)> placed = stackalloc (Matrix3x2, float, float)[parts.Length];
    float glide = (float)Math.Min(1, 1 - (_glideEnd - Clock.UnscaledNow) / GlideSeconds);
    var squashed = Matrix3x2.CreateScale(1 + Squash / 2, 1 - Squash, new(area.Middle.X, area.Y));
    bool isApart = StaysApart;
    for (int i = 0; i < parts.Length; i++) {
      var part = parts[i];
      float opacityAtRest = part.IsHidden ? 0 : 1;
      var stance = Stance.Rest;
      if (_joints.TryGetValue(part.Name, out var joint))
        stance = joint.Shown = glide >= 1 ? joint.Stance : Stance.Between(joint.Left, joint.Stance, glide, opacityAtRest);
      var movement = stance.About(new Vector2(area.X, area.Y) + part.Pivot * area.Size, area.Size / picture.Size);
      float opacity = Math.Clamp(stance.Opacity ?? opacityAtRest, 0, 1);
      isApart |= i > 0 && (!movement.IsIdentity || opacity != opacityAtRest || stance.Brightness != 1);
      var above = i > 0 ? placed[part.Parent] : (Movement: squashed, Opacity: 1, Brightness: 1);
      placed[i] = (movement * above.Movement, opacity * above.Opacity, stance.Brightness * above.Brightness);
    }

    ReadOnlySpan<(int Part, Picture Picture)> whole = [(0, picture)];
    foreach (var layer in isApart && puppet.Layers.Length > 0 && puppet.IsReady ? puppet.Layers : whole) {
      var (movement, opacity, brightness) = placed[layer.Part];
      var graded = grade;
      graded.Tint.A *= opacity;
      graded.Brightness *= brightness;
      if (opacity > 0) painter.DrawMoved(layer.Picture, placement, movement, area, graded);
    }
  }
}

/// <summary>What a pose is drawn with.</summary>
public interface ILayerPainter {
  /// <summary>Fills an area with a picture and then moves it, in the area's own units. It isn't painted anew for a movement.</summary>
  void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade);
}
