using System.Xml.Linq;

namespace Morvane.Engine.Content;

/// <summary>An element of a layout while it is being built: its own attributes and children together with those of its looks.</summary>
internal sealed class Node {
  public required XElement Source { get; init; }
  public required string Name { get; init; }
  public Dictionary<string, Value> Attributes { get; } = [];
  public List<Node> Children { get; } = [];

  /// <summary>An attribute's text and where a mistake in it is to be mended.</summary>
  /// <param name="Lacks">What must be given too before a look has a use for it.</param>
  public readonly record struct Value(string Text, XObject Source, string? Lacks = null);

  public static Node From(XElement element) {
    var node = new Node { Source = element, Name = element.Name.LocalName };
    foreach (var attribute in element.Attributes()) node.Attributes[attribute.Name.LocalName] = new(attribute.Value, attribute);
    foreach (var child in element.Elements()) node.Children.Add(From(child));
    return node;
  }

  public string? Take(string name) => Attributes.Remove(name, out var value) ? value.Text : null;

  /// <summary>
  /// Adds what another element gives: attributes that this one lacks, and its children below this one's. Braces name attributes of this
  /// element, which are used up.
  /// </summary>
  public void PutUnder(XElement look) {
    var used = new HashSet<string>();
    var given = From(look);
    given.Fill(Attributes, used);
    foreach (string name in used) Attributes.Remove(name);
    foreach (var (name, value) in given.Attributes) Attributes.TryAdd(name, value);
    Children.InsertRange(0, given.Children);
  }

  /// <summary>Puts in the given values; false when one of them is missing and the element must be left out.</summary>
  private bool Fill(Dictionary<string, Value> given, HashSet<string> used) {
    string[] wanted = [.. Parameters()];
    string[] missing = [.. wanted.Where(name => !given.ContainsKey(name))];
    if (missing.Length > 0) {
      foreach (string name in wanted.Concat(Children.SelectMany(child => child.Parameters())))
        if (given.TryGetValue(name, out var idle)) given[name] = idle with { Lacks = string.Join(", ", missing) };
      return false;
    }
    used.UnionWith(wanted);
    foreach (var (name, value) in Attributes.ToArray())
      if (value.Text.Contains('{'))
        Attributes[name] = value with { Text = Looks.Parameter().Replace(value.Text, match => given[match.Groups[1].Value].Text) };
    Children.RemoveAll(child => !child.Fill(given, used));
    return true;
  }

  private IEnumerable<string> Parameters() => Attributes.Values.Where(value => value.Text.Contains('{'))
    .SelectMany(value => Looks.Parameter().Matches(value.Text)).Select(match => match.Groups[1].Value).Distinct();
}
