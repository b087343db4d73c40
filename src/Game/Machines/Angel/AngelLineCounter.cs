namespace Morvane.Game.Machines.Angel;

/// <summary>The table of the lines that the player has gathered. The record is a step ahead of it while a spin is shown.</summary>
public sealed class AngelLineCounter : Component {
  public List<AngelLineCouterItem> ItemList = [];
  /// <summary>Frames the symbol that is being paid.</summary>
  public SceneObject Selector;

  public void Init(AngelRules rules) {
    for (int symbolType = 1; symbolType <= ItemList.Count; symbolType++) {
      Item(symbolType).ClearAll();
      foreach (int line in rules.GetAngelLineBySymbolType(symbolType).CollectedLines) Item(symbolType).InitLine(line);
    }
  }

  public void Greet(int symbolType) => Item(symbolType).Greet();

  public void CollectLine(int symbolType, int lineNumber) => Item(symbolType).CollectLine(lineNumber);

  public void ShowCollectAnimation(int symbolType) {
    Item(symbolType).ShowCollect();
    (Selector.Active, Selector.Position) = (true, GetPosition(symbolType));
  }

  public void ClearAll(int symbolType) {
    Selector.Active = false;
    Item(symbolType).ClearAll();
  }

  public Vector3 GetPosition(int symbolType) => Item(symbolType).Object.Position;

  public (Vector3 Start, Vector3 End) GetPosition(int symbolType, int line) => Item(symbolType).GetLinePosition(line);

  private AngelLineCouterItem Item(int symbolType) => ItemList[symbolType - 1];
}
