using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Morvane.Engine.Content;

/// <summary>Shared styles of `content/looks`: a look gives an element attributes and children that it doesn't have itself.</summary>
internal static partial class Looks {
  private static Dictionary<string, XElement>? _all;

  public static void Forget() => _all = null;

  private static Dictionary<string, XElement> All {
    get {
      if (_all is not null) return _all;
      var all = new Dictionary<string, XElement>();
      foreach (string file in ContentFolder.Files("looks", "*.xml"))
        foreach (var look in Markup.Read(file).Elements())
          if (!all.TryAdd(look.Name.LocalName, look)) throw Markup.Mistake(look, $"a second look '{look.Name.LocalName}'");
      return _all = all;
    }
  }

  /// <summary>Gives an element all that its looks have for it, and the whole of another layout that it uses.</summary>
  public static void Dress(Node node) {
    while (node.Attributes.Remove("look", out var named)) {
      if (!All.TryGetValue(named.Text, out var look)) throw Markup.Mistake(named.Source, $"there is no look '{named.Text}'");
      node.PutUnder(look);
    }
    if (!node.Attributes.Remove("use", out var used)) return;
    var layout = Markup.Read(Layouts.FileOf(used.Text));
    node.PutUnder(layout);
    if (layout.Name.LocalName != "Group") node.Attributes["is"] = new($"{layout.Name.LocalName} {node.Take("is")}", used.Source);
    Dress(node);
  }

  [GeneratedRegex(@"\{(\w+)\}")]
  internal static partial Regex Parameter();
}
