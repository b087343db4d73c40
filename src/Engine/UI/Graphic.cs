using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;

namespace Morvane.Engine.UI;

/// <summary>Something that can be seen. Its colours are graded on their way to the screen.</summary>
public abstract class Graphic : Component {
  public Grade Grade = new();

  /// <summary>Keeps its proportions on a canvas that is stretched more in one direction; only bars and backdrops give this up.</summary>
  public bool KeepShape = true;

  /// <summary>Changes from one frame to the next on purpose, as fire does. To a play anything else that blinks is a fault.</summary>
  public bool Flickers;

  public Blend Blend;

  /// <summary>The effect that paints it, if any; of several the last one put here.</summary>
  public Shading? Shading;

  public Color Color {
    get => Grade.Tint;
    set => Grade.Tint = value;
  }

  public float Alpha {
    get => Grade.Tint.A;
    set => Grade.Tint.A = value;
  }

  /// <summary>All that it needs is painted, so it may be shown.</summary>
  public virtual bool IsReady => true;

  /// <summary>Each picture is asked, so that all of them are painted at once.</summary>
  protected static bool AreReady(Picture[] pictures) {
    bool ready = true;
    foreach (var picture in pictures) ready &= picture.IsReady;
    return ready;
  }

  /// <param name="placement">From the object's units to pixels.</param>
  /// <param name="grade">The graphic's own grade with the tints of all objects above it.</param>
  protected internal abstract void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade);

  internal void Paint(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (Shading is null && Blend == Blend.Normal) {
      Draw(painter, placement, grade);
      return;
    }
    bool isReady = Shading?.IsReady ?? true;
    if (!isReady && !Shading!.IsOrnament) return;
    var place = placement;
    var frame = Frame(ref place);
    painter.BeginEffect(isReady ? Shading : null, Blend, place, frame);
    Draw(painter, placement, grade);
    painter.EndEffect();
  }

  /// <summary>The area over which an effect stretches.</summary>
  protected virtual Rect Frame(ref Matrix3x2 placement) => Shape(ref placement, Object.Area);

  /// <summary>The placement that keeps the proportions, and the area that fills the same place with it.</summary>
  protected Rect Shape(ref Matrix3x2 placement, in Rect area) {
    var stretch = Object.StretchHere;
    if (!KeepShape || stretch == Vector2.One) return area;
    placement = World.Unstretched(placement);
    return new(area.X * stretch.X, area.Y * stretch.Y, area.Width * stretch.X, area.Height * stretch.Y);
  }
}
