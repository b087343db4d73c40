using Morvane.Engine;

namespace Morvane.Game.Slots.Outcome;

/// <summary>The pay lines of all machines. The order of a set counts: a win names its line by the place in the set.</summary>
public static class LineDefinitions {
  // One digit a reel, from the left: the row that the line crosses, 0 at the bottom.
  private static readonly string[] Ten = [
    "11111", "22222", "00000", "21012", "01210",
    "10001", "12221", "00122", "22100", "01112",
  ];

  private static readonly string[] Twenty = [
    "33333", "33211", "32223", "32123", "23332",
    "23210", "22222", "22100", "21112", "21012",
    "12321", "12221", "11233", "11111", "10123",
    "10001", "01210", "01110", "00122", "00000",
  ];

  /// <summary>New lines at every call, so the caller may colour them. Empty when no such set exists for that many reels.</summary>
  public static List<LineDefinitionVo> GetLineDefinition(ELinesDefinitions def, int width) {
    switch (def) {
      case ELinesDefinitions.None: return [];
      case ELinesDefinitions.Lines5 when width == 3: return Lines(Ten.Take(5).Select(path => path[..3]));
      case ELinesDefinitions.Lines5 when width == 5: return Lines(Ten.Take(5));
      case ELinesDefinitions.Lines10 when width == 5: return Lines(Ten);
      case ELinesDefinitions.Lines10 when width == 6: return Lines(Ten.Select(path => path.Insert(3, path[2..3])));
      case ELinesDefinitions.Lines20 when width == 5: return Lines(Twenty);
      case ELinesDefinitions.Lines27 when width == 3:
      case ELinesDefinitions.Lines81 when width == 4: return EveryPath((int)def, width);
    }
    Faults.Report(new ArgumentException(Enum.IsDefined(def) ? "Unsupported Lines width" : $"Line defintion not supported -> {def}"), "pay lines");
    return [];
  }

  private static List<LineDefinitionVo> Lines(IEnumerable<string> paths) =>
    [.. paths.Select(path => new LineDefinitionVo([.. path.Select(row => row - '0')]))];

  // All ways through three rows, from "2 on every reel" down: the paths count backwards in base three.
  private static List<LineDefinitionVo> EveryPath(int count, int width) {
    var lines = new List<LineDefinitionVo>(count);
    for (int number = count - 1; number >= 0; number--) {
      int[] path = new int[width];
      for (int reel = width - 1, rest = number; reel >= 0; reel--, rest /= 3) path[reel] = rest % 3;
      lines.Add(new([.. path]));
    }
    return lines;
  }
}
