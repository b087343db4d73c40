/*
 * Cuts one name and quoted value off the front of the remaining tag text with each MoveNext,
 * copying nothing; Name and Value are empty before the first call.
 */
namespace Morvane.Engine.Drawings;

/// <summary>Steps through the attributes in an opening tag.</summary>
internal ref struct SvgAttributes(ReadOnlySpan<char> tag) {
  private ReadOnlySpan<char> _rest = tag;

  public ReadOnlySpan<char> Name { get; private set; }
  public ReadOnlySpan<char> Value { get; private set; }

  public bool MoveNext() {
    int quote = _rest.IndexOfAny('"', '\'');
    if (quote < 0) return false;
    Name = _rest[..quote].Trim(" \t\r\n=");
    Value = _rest.Slice(quote + 1, _rest[(quote + 1)..].IndexOf(_rest[quote]));
    // The 2 stands for both quotes: in ` r="5"/>` the quote is at 3, so the rest starts at 6.
    _rest = _rest[(quote + Value.Length + 2)..];
    return true;
  }
}
