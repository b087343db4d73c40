using System.Xml.Linq;

namespace Morvane.Engine.Content;

/// <summary>An element of a layout while it is being built: its own attributes and children together with those of its looks.</summary>
internal sealed class Node {
  public required XElement Source { get; init; }
  public required string Name { get; init; }
  public Dictionary<string, Value> Attributes { get; } = [];
  public List<Node> Children { get; } = [];

  /// <summary>An attribute's text and where a mistake in it is to be mended.</summary>
  public readonly record struct Value(string Text, XObject Source);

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
    foreach (var (name, value) in Attributes.ToArray()) {
      bool whole = true;
      string text = Looks.Parameter().Replace(value.Text, match => {
        string wanted = match.Groups[1].Value;
        used.Add(wanted);
        if (given.TryGetValue(wanted, out var found)) return found.Text;
        whole = false;
        return "";
      });
      if (!whole) return false;
      Attributes[name] = value with { Text = text };
    }
    Children.RemoveAll(child => !child.Fill(given, used));
    return true;
  }
}
