namespace Morvane.Engine.Drawings;

/// <summary>
/// Where an element stands in the text of a drawing. Nothing is copied out of that text: hundreds of drawings are read while the game
/// runs, and their garbage would have the collector hold up its frames.
/// </summary>
internal sealed class SvgElement {
  private static readonly List<SvgElement> None = [];

  private readonly ReadOnlyMemory<char> _file;
  private readonly int _nameEnd, _tagEnd;

  private SvgElement(ReadOnlyMemory<char> file, int start, bool withChildren) {
    var text = file.Span;
    (_file, Start, _nameEnd) = (file, start, Next(text, start, " \t\r\n/>"));
    int at = _nameEnd;
    while (text[at = Next(text, at, "\"'>")] != '>') at = Next(text, at + 1, text.Slice(at, 1)) + 1;
    End = _tagEnd = at + 1;
    if (text[at - 1] == '/' || !withChildren) return;
    Children = [];
    while (text[(at = NextTag(text, End))..] is not [_, '/', ..]) {
      Children.Add(new(file, at, withChildren));
      End = Children[^1].End;
    }
    End = Next(text, at, ">") + 1;
    if (!text[(at + 2)..(End - 1)].TrimEnd().SequenceEqual(Name)) throw Mistake("isn't closed");
  }

  public int Start { get; }
  public int End { get; }
  public List<SvgElement> Children { get; } = None;

  public ReadOnlySpan<char> Name => _file.Span[(Start + 1).._nameEnd];

  /// <summary>What is written between its tags.</summary>
  public ReadOnlySpan<char> Content => End == _tagEnd ? "" : _file.Span[_tagEnd.._file.Span[..End].LastIndexOf('<')];

  public SvgAttributes Attributes => new(_file.Span[_nameEnd.._tagEnd]);

  /// <summary>An attribute's value; empty where there is none.</summary>
  public ReadOnlySpan<char> this[string name] {
    get {
      for (var attribute = Attributes; attribute.MoveNext();)
        if (attribute.Name.SequenceEqual(name)) return attribute.Value;
      return "";
    }
  }

  public static SvgElement Root(ReadOnlyMemory<char> text) => new(text, NextTag(text.Span, 0), withChildren: true);

  /// <summary>For its attributes; the text may end after them.</summary>
  public static SvgElement RootAlone(string head) => new(head.AsMemory(), NextTag(head, 0), withChildren: false);

  public float Number(string attribute, float otherwise = 0) =>
    this[attribute] is { IsEmpty: false } value ? SvgValues.Number(value) : otherwise;

  /// <summary>Whether it or anything in it has this attribute.</summary>
  public bool Holds(string attribute) {
    foreach (var child in Children)
      if (child.Holds(attribute)) return true;
    return !this[attribute].IsEmpty;
  }

  /// <summary>Any other attribute is a mistake.</summary>
  public void Allow(params ReadOnlySpan<string> names) {
    for (var attribute = Attributes; attribute.MoveNext();) {
      bool isAllowed = false;
      foreach (string name in names) isAllowed |= attribute.Name.SequenceEqual(name);
      if (!isAllowed) throw NotPainted(attribute);
    }
  }

  public InvalidDataException NotPainted(SvgAttributes attribute) => Mistake($"has {attribute.Name}=\"{attribute.Value}\", which isn't painted");

  public InvalidDataException Mistake(string what) => new($"<{Name}> in line {_file.Span[..Start].Count('\n') + 1} {what}");

  private static int Next(ReadOnlySpan<char> text, int from, ReadOnlySpan<char> anyOf) => from + Found(text[from..].IndexOfAny(anyOf));

  private static int NextTag(ReadOnlySpan<char> text, int from) {
    while (true) {
      from += Found(text[from..].IndexOf('<'));
      var rest = text[from..];
      if (rest is not [_, '!' or '?', ..]) return from;
      from += Found(rest.IndexOf(rest.StartsWith("<!--") ? "-->" : ">"));
    }
  }

  private static int Found(int index) => index >= 0 ? index : throw new InvalidDataException("an element isn't closed");
}
