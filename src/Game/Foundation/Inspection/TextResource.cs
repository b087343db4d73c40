namespace Morvane.Game.Foundation.Inspection;

/// <summary>Texts that a layout keeps under keys.</summary>
public abstract class TextResource : Component {
  public abstract string GetByKey(string key);
}
