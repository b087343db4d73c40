namespace Morvane.Engine.Puppets;

/// <summary>
/// Where an element stands in the text of a drawing. The game's thread needs a drawing's groups while it opens a screen, and an XML
/// reader would spend that time on the numbers of the paths. What else is wrong with the file is found when it is painted.
/// </summary>
internal sealed class SvgElement {
  private readonly string _text;
  private readonly int _tagEnd;

  private SvgElement(string text, int start, bool withChildren = true) {
    (_text, Start) = (text, start);
    int at = start;
    while (text[at = Next(at, "\"'>")] != '>') at = Next(at + 1, text.AsSpan(at, 1)) + 1;
    End = _tagEnd = at + 1;
    if (text[at - 1] == '/' || !withChildren) return;
    while (text[(at = NextTag(text, End)) + 1] != '/') {
      Children.Add(new(text, at));
      End = Children[^1].End;
    }
    End = Next(at, ">") + 1;
  }

  public int Start { get; }
  public int End { get; }
  public List<SvgElement> Children { get; } = [];

  public ReadOnlySpan<char> Text => _text.AsSpan(Start..End);
  public string Name => _text[(Start + 1)..Next(Start, " \t\r\n/>")];

  public static SvgElement Root(string text) => new(text, NextTag(text, 0));

  /// <summary>For its attributes; the text may end after them.</summary>
  public static SvgElement RootAlone(string head) => new(head, NextTag(head, 0), withChildren: false);

  public string? Attribute(string name) => Place(name) is { } place ? _text[(place.Start.Value + name.Length + 2)..(place.End.Value - 1)] : null;

  /// <summary>From an attribute's name to its closing quote.</summary>
  public Range? Place(string name) {
    for (int at = Start; _text.IndexOf(name, at, _tagEnd - at, StringComparison.Ordinal) is >= 0 and int found; at = found + 1) {
      int quote = found + name.Length + 1;
      if (char.IsWhiteSpace(_text[found - 1]) && _text[quote - 1] == '=') return found..(Next(quote + 1, _text.AsSpan(quote, 1)) + 1);
    }
    return null;
  }

  /// <summary>Its own, and those of all in it.</summary>
  public IEnumerable<string> Ids() =>
    Children.SelectMany(child => child.Ids()) is var inner && Attribute("id") is { } own ? inner.Prepend(own) : inner;

  /// <summary>Whether it or anything in it has this attribute.</summary>
  public bool Holds(string attribute) => Place(attribute) is not null || Children.Exists(child => child.Holds(attribute));

  private int Next(int from, ReadOnlySpan<char> anyOf) => from + Found(_text.AsSpan(from).IndexOfAny(anyOf));

  private static int NextTag(string text, int from) {
    while (true) {
      from += Found(text.AsSpan(from).IndexOf('<'));
      var rest = text.AsSpan(from);
      if (rest is not [_, '!' or '?', ..]) return from;
      from += Found(rest.IndexOf(rest.StartsWith("<!--") ? "-->" : rest.StartsWith("<![CDATA[") ? "]]>" : ">"));
    }
  }

  private static int Found(int index) => index >= 0 ? index : throw new InvalidDataException("an element isn't closed");
}
