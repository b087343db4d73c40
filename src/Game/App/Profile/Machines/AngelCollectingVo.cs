/*
 * Keeps one machine's jackpot and the lines and symbols collected there, under the SlotId by which
 * OfMachine finds it.
 */
namespace Morvane.Game.App.Profile.Machines;

public sealed class AngelCollectingVo : SlotIdentifyVo {
  public long AngelJackpot;
  public List<AngelLineVo> AngelCollectedLines = [];
  public List<int> AngelJackpotCollectedSymbols = [];

  /// <summary>The lines collected so far with one symbol.</summary>
  public sealed class AngelLineVo {
    public int SymbolType;
    public List<int> CollectedLines = [];

    public AngelLineVo() { }

    public AngelLineVo(int symbolType, List<int>? collectedLines) {
      SymbolType = symbolType;
      // Null becomes an empty list; a given list is shared with the caller, not copied.
      CollectedLines = collectedLines ?? [];
    }
  }
}
