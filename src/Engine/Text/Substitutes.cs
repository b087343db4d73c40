using System.Globalization;
using System.Text;

namespace Morvane.Engine.Text;

/// <summary>Makes do with the letters that the fonts have, so that the amounts of every culture can be read.</summary>
internal static class Substitutes {
  /// <summary>False for marks that only steer the direction of a text.</summary>
  public static bool IsSeen(Rune rune) => rune.Value < 128 || Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format;

  public static Rune For(Rune rune) => rune.Value switch {
    '\u202F' => new('\u2009'), // narrow no-break space
    '\u066C' => new('\u2019'), // Arabic thousands separator
    '\u2E41' => new(','), // reversed comma
    _ => rune,
  };
}
