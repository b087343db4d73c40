/*
 * Narrows painting to nested areas: PushClip saves the current zone and cuts it down to the placed
 * area, PopClip restores it, and the batch gets _clip with each quad.
 */
using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  private readonly Stack<ClipZone> _clips = new();
  private ClipZone _clip;
  private int _clipNumber;

  public void PushClip(in Matrix3x2 placement, in Rect area) {
    _clips.Push(_clip);
    Span<Vector2> corners = [new(area.X, area.Y), new(area.Right, area.Y), new(area.Right, area.Top), new(area.X, area.Top)];
    var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
    foreach (ref var corner in corners) {
      corner = Vector2.Transform(corner, placement);
      (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
    }
    low = Vector2.Max(low, _clip.IsLimited ? new(_clip.Left, _clip.Top) : Vector2.Zero);
    high = Vector2.Min(high, _clip.IsLimited ? new(_clip.Right, _clip.Bottom) : _size);
    // Unique until BeginAnew resets the count; PopClip brings an outer zone's old number back.
    _clip.Number = ++_clipNumber;
    _clip.Left = low.X;
    _clip.Top = low.Y;
    // Zones that don't meet become empty, not inside out: left 50 and right 40 give 50 and 50.
    _clip.Right = Math.Max(low.X, high.X);
    _clip.Bottom = Math.Max(low.Y, high.Y);

    // Of several turned clips within each other the innermost is exact; the outer ones hold by their upright bounds.
    if (placement.M12 == 0 && placement.M21 == 0) return;
    var middle = (corners[0] + corners[2]) / 2;
    _clip.IsTurned = true;
    _clip.Turned = new(Axis(corners[1] - corners[0], middle), Axis(corners[3] - corners[0], middle));
  }

  public void PopClip() => _clip = _clips.Pop();

  /// <summary>
  /// A point p lies between the two sides while |dot(direction, p) + offset| is at most half the
  /// length; an edge from x 10 to 50 gives (1, 0, -30, 20).
  /// </summary>
  private static Vector4 Axis(Vector2 edge, Vector2 middle) {
    float length = edge.Length();
    var direction = length > 0 ? edge / length : Vector2.UnitX;
    return new(direction, -Vector2.Dot(direction, middle), length / 2);
  }
}
