/*
 * Converts attribute text by the type that is wanted, testing the special types one after another
 * before the general cases of arrays and primitives. Composite values call Read again for their
 * pieces, and vectors, insets and rectangles share Numbers. Numbers are read in the invariant
 * culture, so a decimal point means the same on every machine. The messages of the format
 * exceptions thrown here name what was expected instead of forming a sentence.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;

namespace Morvane.Engine.Content;

/// <summary>Turns the text of an attribute into the value of a field.</summary>
internal static class Values {
  private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

  public static object Read(string text, Type type) {
    type = Nullable.GetUnderlyingType(type) ?? type;
    if (type == typeof(string)) return text.Replace("\\n", "\n");
    if (type == typeof(bool)) return text switch {
      "yes" or "true" => true,
      "no" or "false" => false,
      _ => throw new FormatException("yes or no"),
    };
    // Names are case-sensitive, and an unknown one ends in an ArgumentException, not a
    // FormatException.
    if (type.IsEnum) return Enum.Parse(type, text);
    // "3 4" becomes (3, 4), and a lone "2" becomes (2, 2).
    if (type == typeof(Vector2)) return Numbers(text) switch {
      [var x, var y] => new Vector2(x, y),
      [var both] => new Vector2(both),
      _ => throw new FormatException("two numbers"),
    };
    if (type == typeof(Vector3)) return Numbers(text) switch {
      [var x, var y, var z] => new Vector3(x, y, z),
      [var x, var y] => new Vector3(x, y, 0),
      _ => throw new FormatException("three numbers"),
    };
    if (type == typeof(Insets)) return Numbers(text) switch {
      [var all] => new Insets(all, all, all, all),
      [var l, var t, var r, var b] => new Insets(l, t, r, b),
      _ => throw new FormatException("one or four numbers"),
    };
    if (type == typeof(Rect)) return Numbers(text) is [var left, var bottom, var width, var height]
      ? new Rect(left, bottom, width, height)
      : throw new FormatException("four numbers");
    if (type == typeof(Color)) return Color.TryParse(text, out var color) ? color : throw new FormatException("#RRGGBB or #RRGGBBAA");
    if (type == typeof(Picture)) return Pictures.Get(text);
    if (type == typeof(Motion.Clip)) return Motion.Clip.Get(text);
    // Commas part the points and spaces their coordinates: "0 0, 1 1" makes two points.
    if (type == typeof(Curve))
      return new Curve([.. text.Split(',', StringSplitOptions.TrimEntries).Select(point => (Vector2)Read(point, typeof(Vector2)))]);
    if (type == typeof(Gradient)) return new Gradient(((Color, float)[])Read(text, typeof((Color, float)[])));
    if (type == typeof(Ease)) return typeof(Eases).GetField(text, BindingFlags.Public | BindingFlags.Static)?.GetValue(null)
      ?? throw new FormatException("the name of an ease");
    // This must stand before the general array case, which would ask Read for a single pair and
    // fail. "#FF0000, #0000FF 1" puts red at 0, since a missing offset counts as 0, and blue at 1.
    if (type == typeof((Color, float)[])) return text.Split(',', StringSplitOptions.TrimEntries).Select(stop => {
      var parts = stop.Split(' ');
      return ((Color)Read(parts[0], typeof(Color)), parts.Length > 1 ? float.Parse(parts[1], Invariant) : 0);
    }).ToArray();
    if (type.IsArray) {
      // A comma anywhere makes commas the separator, which lets items contain spaces: "1 2, 3 4"
      // is two vectors, while "1 2 3" is three numbers. Empty text gives an empty array.
      var parts = text.Split(text.Contains(',') ? ',' : ' ', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
      var array = Array.CreateInstance(type.GetElementType()!, parts.Length);
      for (int i = 0; i < parts.Length; i++) array.SetValue(Read(parts[i], type.GetElementType()!), i);
      return array;
    }
    // A number too large for its type, such as 300 for a byte, throws an OverflowException.
    if (type.IsPrimitive || type == typeof(decimal)) return Convert.ChangeType(text, type, Invariant);
    throw new FormatException($"nothing, since a {type.Name} can't be written as text");
  }

  private static float[] Numbers(string text) =>
    [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, Invariant))];
}
