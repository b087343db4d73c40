using Morvane.Engine;

namespace Morvane.Game.Slots.Outcome;

/// <summary>The pay lines of all machines. The order of a set counts: a win names its line by the place in the set.</summary>
public static class LineDefinitions {
  /// <summary>Whether a set that doesn't exist for so many reels is reported; off for those who only try.</summary>
  public static bool EnableLog = true;

  // One digit a reel, from the left: the row that the line crosses, 0 at the bottom.
  private static readonly string[] TwentyOne = [
    "11111", "22222", "00000", "21012", "01210", "10001", "12221", "00122", "22100", "01112",
    "21110", "21112", "01110", "00112", "22110", "11122", "11100", "22210", "00012", "01010",
    "21212",
  ];

  private static readonly string[] Forty = [
    "11111", "22222", "00000", "21012", "01210", "12221", "10001", "22100", "00122", "10121",
    "12101", "21112", "01110", "21212", "01010", "11211", "11011", "22022", "00200", "20002",
    "02220", "10201", "12021", "20202", "02020", "02102", "20120", "20102", "02120", "01221",
    "21001", "22000", "00222", "12010", "10212", "21210", "01012", "10022", "22110", "00112",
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
      case ELinesDefinitions.Lines5 when width == 3: return Lines(TwentyOne.Take(5).Select(path => path[..3]));
      case ELinesDefinitions.Lines10 when width == 6: return Lines(TwentyOne.Take(10).Select(path => path.Insert(3, path[2..3])));
      case ELinesDefinitions.Lines5 or ELinesDefinitions.Lines10 or ELinesDefinitions.Lines11 or ELinesDefinitions.Lines21 when width == 5:
        return Lines(TwentyOne.Take((int)def));
      case ELinesDefinitions.Lines40 when width == 5: return Lines(Forty);
      case ELinesDefinitions.Lines20 when width == 5: return Lines(Twenty);
      case ELinesDefinitions.Lines27 when width == 3:
      case ELinesDefinitions.Lines81 when width == 4: return EveryPath((int)def, width);
    }
    if (!Enum.IsDefined(def)) Faults.Report(new ArgumentException($"Line defintion not supported -> {def}"), "pay lines");
    else if (EnableLog) Faults.Report(new ArgumentException("Unsupported Lines width"), "pay lines");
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
