/*
 * Records what a scene paints as text that a test can compare, without painting anything. Each
 * painter call adds marks to one list in the order of the calls, mostly through Note, which turns
 * two opposite corners of an area into world points. Mark.ToString then writes them, leaving out a
 * white tint and a whole picture part.
 */
using System.Globalization;
using Morvane.Engine.Input;
using Morvane.Engine.Text;

namespace Morvane.Tests.Engine.Fixtures;

/// <summary>Something drawn, from its lower left to its upper right corner in the world.</summary>
internal sealed record Mark(string What, Vector2 From, Vector2 To, Color Tint, Rect Part) {
  /// <summary>"box -10 -5 10 5", and behind it the colour if there is one, and the part of the picture if it isn't whole.</summary>
  public override string ToString() => What == "end" ? What :
    $"{What} {Text(From.X, From.Y, To.X, To.Y)}"
    + (Tint == Color.White ? "" : $" tint {Text(Tint.R, Tint.G, Tint.B, Tint.A)}")
    + (Part == Rect.Unit ? "" : $" of {Text(Part.X, Part.Y, Part.Width, Part.Height)}");

  private static string Text(params float[] numbers) =>
    string.Join(' ', numbers.Select(number => (MathF.Round(number, 2) + 0f).ToString(CultureInfo.InvariantCulture)));   // -0 is 0
}

/// <summary>Notes what the scene draws, in its order.</summary>
internal sealed class Sketch : IPainter {
  /// <summary>Of a clip or an effect.</summary>
  private static readonly Mark End = new("end", default, default, Color.White, Rect.Unit);

  public List<Mark> Marks { get; } = [];

  /// <summary>
  /// Only two corners are converted, so a turned area is noted by where these land, not by its
  /// bounds: after half a turn, From is the upper right. Of the grade, only the tint is kept.
  /// </summary>
  public void Note(string what, in Matrix3x2 placement, in Rect area, in Grade grade, Rect? part = null) =>
    Marks.Add(new(what, WorldPoint(area.X, area.Y, placement), WorldPoint(area.Right, area.Top, placement), grade.Tint, part ?? Rect.Unit));

  public void Draw(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) =>
    Note(picture.Name, placement, area, grade, part);
  public void DrawTile(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) =>
    Note("tile", placement, area, grade, part);
  /// <summary>
  /// Leaves two marks, the whole area and the middle between the insets: 100 by 60 with insets of
  /// 10 has a middle of 80 by 40.
  /// </summary>
  public void DrawSliced(Picture picture, in Matrix3x2 placement, in Rect area, in Insets slice, in Grade grade) {
    Note("sliced", placement, area, grade);
    var size = area.Size - new Vector2(slice.Left + slice.Right, slice.Top + slice.Bottom);
    Note("middle", placement, new(area.X + slice.Left, area.Y + slice.Bottom, size.X, size.Y), grade);
  }
  /// <summary>
  /// Movement stands first in the product, so a point is moved within the object before it is
  /// placed.
  /// </summary>
  public void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade) =>
    Note("moved", movement * placement, area, grade);
  public void Fill(in Matrix3x2 placement, in Rect area, in Grade grade) => Note("plain", placement, area, grade);
  public void Draw(TextBlock text, in Matrix3x2 placement, in Grade grade) =>
    Note("text", placement, Rect.Centered(Vector2.Zero, text.Size), grade);
  /// <summary>
  /// The corners come already placed, so they only go from pixels to the world; 0 and 2 are
  /// opposite ones. The tints of the corners aren't noted.
  /// </summary>
  public void Quad(Picture? picture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> tints, in Rect part, in Grade grade) =>
    Marks.Add(new("quad", Pointer.ToWorld(corners[0]), Pointer.ToWorld(corners[2]), grade.Tint, part));
  public void PushClip(in Matrix3x2 placement, in Rect area) => Note("clip", placement, area, Grade.None);
  public void PopClip() => Marks.Add(End);
  /// <summary>
  /// Without a shading the name would end in a space, which Trim takes away.
  /// </summary>
  public void BeginEffect(Shading? shading, Blend blend, in Matrix3x2 placement, in Rect area) =>
    Note($"{blend} {shading?.Program}".Trim(), placement, area, Grade.None);
  public void EndEffect() => Marks.Add(End);

  private static Vector2 WorldPoint(float x, float y, in Matrix3x2 placement) => Pointer.ToWorld(Vector2.Transform(new(x, y), placement));
}
