using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData;

/// <summary>A machine as its machine.json describes it.</summary>
sealed class MachineDefinition {
  private static readonly JsonSerializerOptions Json = new() {
    PropertyNameCaseInsensitive = true, IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, Converters = { new JsonStringEnumConverter() },
  };

  public required int Reels { get; init; }
  public required int Rows { get; init; }
  public required ELinesDefinitions Lines { get; init; }

  /// <summary>Wins whose cells lie within a longer win don't pay.</summary>
  public bool DropInnerWins { get; init; }

  public required SymbolDefinition[] Symbols { get; init; }

  /// <summary>Three of this symbol mean a feature, so other grids never show more than two.</summary>
  public int? Trigger { get; init; }

  /// <summary>The fields of the feature's record; "Type" says which.</summary>
  public JsonObject? Feature { get; init; }
  public JsonObject? Collecting { get; init; }

  [JsonIgnore] public string DataId { get; private set; } = "";
  public Vector2IntSer Size => new(Reels, Rows);
  public bool EveryWayIsALine => Lines is ELinesDefinitions.Lines27 or ELinesDefinitions.Lines81;

  public static MachineDefinition Read(string folder) {
    var definition = JsonSerializer.Deserialize<MachineDefinition>(File.ReadAllText(Path.Combine(folder, "machine.json")), Json)!;
    definition.DataId = Path.GetFileName(folder);
    if (!WinPrototypes.GetWinExpectations().ContainsKey(definition.DataId))
      throw new InvalidDataException($"It has no wins in {nameof(WinPrototypes)}.{nameof(WinPrototypes.GetWinExpectations)}.");
    LineDefinitions.EnableLog = false;
    var lines = LineDefinitions.GetLineDefinition(definition.Lines, definition.Reels);
    if (lines.Count == 0 || lines.Exists(line => line.Path.Max() >= definition.Rows))
      throw new InvalidDataException($"{definition.Lines} doesn't fit {definition.Reels} reels of {definition.Rows} rows.");
    return definition;
  }

  public FeatureGameData? FeatureRecord() => (FeatureGameData?)Record(Feature, typeof(FeatureGameData));

  public CollectingData? CollectingRecord() => (CollectingData?)Record(Collecting, typeof(CollectingData));

  // "Books" is a BooksFeatureGameData; a kind without numbers of its own is the plain record.
  private static object? Record(JsonObject? fields, Type plain) {
    if (fields == null) return null;
    var type = plain.Assembly.GetType($"{plain.Namespace}.{fields["Type"]}{plain.Name}") ?? plain;
    return fields.Deserialize(type, Json);
  }
}

sealed class SymbolDefinition : IWeight {
  public required int Type { get; init; }
  public required string Name { get; init; }
  public ESymbolType Kind { get; init; } = ESymbolType.Classic;

  /// <summary>What it pays on a line, as "3:4 4:10 5:40": three pay 4 bets and so on.</summary>
  public string Pays { get; init; } = "";

  /// <summary>What it pays anywhere in the grid.</summary>
  public string Anywhere { get; init; } = "";

  /// <summary>By what a wild multiplies a win.</summary>
  public string Multiplies { get; init; } = "";
  public float FullScreen { get; init; }

  /// <summary>How often it rolls past and stands in grids, compared with the others.</summary>
  public int Weight { get; init; } = 10;

  /// <summary>Only the machine's module puts it on the reels.</summary>
  public bool Planted { get; init; }

  public int GetWeight => Weight;

  /// <summary>Stars, jokers and the like: one of them a reel looks right.</summary>
  public bool IsSpecial => Kind is not (ESymbolType.Classic or (ESymbolType.Classic | ESymbolType.FullScreen));

  public SymbolPayTable PayTable() => new() {
    ItemType = Type, m_Type = Kind, FullScreenMultiplier = FullScreen,
    ClassicOccurances = Parse(Pays), ScatterOccurances = Parse(Anywhere), WildMulitpliers = Parse(Multiplies),
  };

  public Symbol Symbol(int reels) => new() {
    Name = Name, Type = Type, Weight = Planted && Kind == 0 ? 0 : Weight, IncludeInColumns = [.. Enumerable.Repeat(true, reels)],
    Rule = IsSpecial ? ESymbolRule.OncePerColumn : ESymbolRule.None,
  };

  private static List<SymbolPayTable.Occurance> Parse(string pays) =>
    [.. from pay in pays.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let parts = pay.Split(':')
        select new SymbolPayTable.Occurance { Count = int.Parse(parts[0]), Win = float.Parse(parts[1], CultureInfo.InvariantCulture) }];
}
