/*
 * Serializes the game state and the player's profile into nodes and lists them as an indented
 * tree. Rows walks the nodes recursively and goes below a branch only if its path is in _open. A
 * press on a branch adds or removes that path and calls Refresh, which serializes and lists
 * everything anew.
 */
using Morvane.Engine.Window;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Pages;

/// <summary>All that is stored of the player and of this PC, as a tree that opens where it is pressed.</summary>
public sealed class ProfilePage : TesterPage {
  /// <summary>
  /// Paths of the open branches, such as "/Player". This first entry shows the player opened and
  /// the PC closed.
  /// </summary>
  private readonly HashSet<string> _open = ["/Player"];

  public RowList List;
  public Button CopyButton;

  protected override void OnCreate() => CopyButton.Click.Add(() => Desktop.Copy(RecordJson.Write(UserModel.Instance.UserProfileVo)));

  protected override void Refresh() => List.Show([
    .. Rows("This PC", ReflectionSerializer.Serialize(GameModel.Instance.GameState), path: "", depth: 0),
    .. Rows("Player", ReflectionSerializer.Serialize(UserModel.Instance.UserProfileVo), path: "", depth: 0),
  ]);

  private IEnumerable<Row> Rows(string name, object? node, string path, int depth) {
    List<(string Name, object? Node)> children = node switch {
      ObjectProperty record => [.. record.Properties.Select(field => (field.Key, field.Value))],
      ListProperty list => Numbered(list.Value),
      ArrayProperty array => Numbered(array.Value),
      _ => [],
    };
    // A node without children is a leaf: a value is shown as text, while an empty record or list,
    // or null, shows "empty".
    if (children.Count == 0) return [new(name, node is ValueProperty value ? $"{value.Value}" : "empty", Indent: depth)];
    // The names above are part of the path, so fields of the same name in different records open
    // separately.
    path += "/" + name;
    bool isOpen = _open.Contains(path);
    var branch =
      new Row($"{(isOpen ? "−" : "+")} {name}", node is ObjectProperty ? "" : $"{children.Count} entries", Tone.Heading, Toggle, depth);
    return isOpen ? children.SelectMany(child => Rows(child.Name, child.Node, path, depth + 1)).Prepend(branch) : [branch];

    void Toggle() {
      // Only this path is changed. Branches below keep theirs, so they come back as they were when
      // this one opens again.
      if (!_open.Remove(path)) _open.Add(path);
      Refresh();
    }
  }

  /// <summary>
  /// Entries are named by their place. If a list shifts, the open state stays with the number and
  /// not with the entry.
  /// </summary>
  private static List<(string, object?)> Numbered(object?[] nodes) => [.. nodes.Select((node, index) => ($"{index}", node))];
}
