/*
 * Parses attribute text into floats, a view box, colours and matrices. Number reads a single
 * value, and Numbers calls it for each piece of a list, writing into a buffer that ViewBox and
 * Transform lend from their own stack. Text that can't be read ends in an InvalidDataException,
 * not in a default value.
 */
using System.Globalization;
using Morvane.Engine.Graphics;
using SkiaSharp;

namespace Morvane.Engine.Drawings;

/// <summary>Numbers, colours and transforms as the attributes of a drawing write them.</summary>
internal static class SvgValues {
  private const string Gaps = " ,\t\r\n";

  public static float Number(ReadOnlySpan<char> text) =>
    float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Mistake(text, "number");

  /// <returns>As much of the room as they take.</returns>
  public static Span<float> Numbers(ReadOnlySpan<char> text, Span<float> room) {
    int count = 0;
    foreach (var piece in text.SplitAny(Gaps)) {
      // Two separators in a row leave an empty piece between them, so "10, 20" yields three pieces
      // but two numbers.
      if (text[piece].IsEmpty) continue;
      if (count == room.Length) throw Mistake(text, $"list of at most {room.Length} numbers");
      room[count++] = Number(text[piece]);
    }
    // This is a slice of the caller's buffer, so the next call with the same buffer overwrites it.
    return room[..count];
  }

  /// <summary>
  /// The pattern needs exactly four numbers with a width and height above zero; "0 0 0 10" throws
  /// just as a missing size does.
  /// </summary>
  public static SKRect ViewBox(SvgElement root) => Numbers(root["viewBox"], stackalloc float[4]) is [var x, var y, > 0 and var w, > 0 and var h]
    ? SKRect.Create(x, y, w, h)
    : throw new InvalidDataException("it has no viewBox");

  /// <summary>
  /// The opacity multiplies the alpha that the text itself carries: "#FF000080" at .5 ends near
  /// .25.
  /// </summary>
  public static SKColorF Colour(ReadOnlySpan<char> text, float opacity) =>
    Color.TryParse(text, out var color) ? new(color.R, color.G, color.B, color.A * opacity) : throw Mistake(text, "colour like #RRGGBB");

  public static SKMatrix Transform(ReadOnlySpan<char> text) {
    var all = SKMatrix.Identity;
    Span<float> room = stackalloc float[6];
    foreach (var piece in text.Split(')')) {
      var step = text[piece].Trim(Gaps);
      if (step.IsEmpty) continue;
      int open = step.IndexOf('(');
      // PreConcat lets the step written last act on a point first: "translate(10 5) scale(2)"
      // takes (1, 1) to (2, 2) and then to (12, 7).
      all = all.PreConcat((open < 0 ? null : Step(step[..open], Numbers(step[(open + 1)..], room))) ?? throw Mistake(text, "transform"));
    }
    return all;
  }

  public static InvalidDataException Mistake(ReadOnlySpan<char> text, string wanted) => new($"'{text}' is no {wanted}");

  /// <summary>
  /// Name and count of numbers must both fit, or null makes Transform throw. With one number,
  /// numbers[^1] is numbers[0], so "scale(2)" scales both axes. A "matrix" is written column by
  /// column while SKMatrix takes rows, hence the changed order.
  /// </summary>
  private static SKMatrix? Step(ReadOnlySpan<char> name, Span<float> numbers) => numbers switch {
    [var x] when name is "translate" => SKMatrix.CreateTranslation(x, 0),
    [var x, var y] when name is "translate" => SKMatrix.CreateTranslation(x, y),
    [_] or [_, _] when name is "scale" => SKMatrix.CreateScale(numbers[0], numbers[^1]),
    [var degrees] when name is "rotate" => SKMatrix.CreateRotationDegrees(degrees),
    [var degrees, var x, var y] when name is "rotate" => SKMatrix.CreateRotationDegrees(degrees, x, y),
    [var degrees] when name is "skewX" => SKMatrix.CreateSkew(MathF.Tan(float.DegreesToRadians(degrees)), 0),
    [var a, var b, var c, var d, var x, var y] when name is "matrix" => new(a, c, x, b, d, y, 0, 0, 1),
    _ => null,
  };
}
