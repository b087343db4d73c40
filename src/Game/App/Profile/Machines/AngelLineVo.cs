namespace Morvane.Game.App.Profile.Machines;

/// <summary>The older form of <see cref="AngelCollectingVo.AngelLineVo"/>, from before each machine had an entry of its own.</summary>
public sealed class AngelLineVo {
  public int SymbolType;
  public List<int> CollectedLines = [];
}
