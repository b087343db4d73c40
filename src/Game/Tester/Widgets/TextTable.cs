using Morvane.Game.Foundation.Inspection;

namespace Morvane.Game.Tester.Widgets;

/// <summary>Texts as the layout lists them; a key without one stands for itself.</summary>
public sealed class TextTable : TextResource {
  public List<Entry> Texts = [];

  public override string GetByKey(string key) => Texts.Find(entry => entry.Key == key)?.Text ?? key;

  public sealed class Entry {
    public string Key = "", Text = "";
  }
}
