using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.MachineData;

/// <summary>Loads the data of each machine once and gives out its prepared grids.</summary>
public sealed class WinPrototypes {
  public const string WinData = "WinData";
  public const string LoseData = "LoseData";
  public const string SlotSettings = "SlotSettings";
  public const string FeatureGame = "FeatureGame";
  public const string Collecting = "Collecting";
  public const string PayTable = "PayTable";
  public const string WinDataToLoad = "WinDataToLoad";
  public const string LoseDataToLoad = "LoseDataToLoad";
  public const string GraphicsData = "GrapicsData";

  public static WinPrototypes Instance;

  public readonly Dictionary<string, SlotData> SlotsData = [];

  private readonly Dictionary<string, List<WinExpectationVo>> winExcepectations = GetWinExpectations();

  public WinPrototypes() => Instance = this;

  /// <summary>Reads a machine's files, once a run. More grids for variety arrive later by themselves.</summary>
  /// <exception cref="InvalidDataException">A file of the machine is damaged; nothing has changed, and a later try may succeed.</exception>
  public void InitWinData(string dataId) {
    if (SlotsData.ContainsKey(dataId)) return;
    SlotData data = Read(dataId);
    SlotsData.Add(dataId, data);
    _ = LoadDataAsync(data.WinPrototypes, GetSaveName(dataId, WinDataToLoad));
    _ = LoadDataAsync(data.LosePrototypes, GetSaveName(dataId, LoseDataToLoad));
  }

  /// <summary>A grid that pays so many bets; any losing one for 0.</summary>
  public WinPrototypeVo? GetPrototype(float multiplier, string dataId) =>
    Multipliers.AreEqual(multiplier, 0) ? GetRandomLoosePrototype(dataId) : GetRandomByWinMultiplier(multiplier, dataId);

  /// <summary>
  /// A random grid that pays so many bets, or one marked with this negative number. Should no grid pay it, the next lower win
  /// is taken and the gap reported, so that a gap in the data never turns a win into a loss.
  /// </summary>
  public WinPrototypeVo? GetRandomByWinMultiplier(float multiplier, string dataId) {
    var data = SlotsData[dataId];
    if (data.FeatureGameData is BooksFeatureGameData && Multipliers.AreEqual(multiplier, Markers.FeatureStart))
      return GetFreeSpinsStart(data, dataId);
    if (data.GridsPaying(multiplier) is { } grids) return Randomizer.RandomFromList(grids);
    Report($"error:no grid with the multiplier :{multiplier} levelId: {dataId}");
    return multiplier > 0 && data.GridsPayingBelow(multiplier) is { } lower ? Randomizer.RandomFromList(lower) : null;
  }

  public WinPrototypeVo GetRandomLoosePrototype(string dataId) => Randomizer.RandomFromList(SlotsData[dataId].LosePrototypes);

  /// <summary>The symbols of the machine's reels.</summary>
  public SlotGraphicsSo GetGraphicsData(string dataId) => SlotsData[dataId].Graphics;

  /// <summary>The wins that the machine's grids are made for.</summary>
  public List<float> GetWantedMultipliers(string dataId) => SlotsData[dataId].SlotStettings.WantedMulitpliers;

  /// <summary>The settings as they stand in the machine's file now, whether it is loaded or not.</summary>
  public static SlotSettings? GetSettingsFromFile(string dataId) => LoadData<SlotSettings>(GetSaveName(dataId, SlotSettings));

  public void SortPrototypesByBetWinMultiplier(string[]? dataIds) {
    foreach (string dataId in dataIds ?? []) SlotsData[dataId].SortByWin();
  }

  /// <summary>Where a machine's file lies, seen from the folder of all machines.</summary>
  public static string GetSaveName(string dataId, string fileName) => $"{dataId[(dataId.LastIndexOf('/') + 1)..]}/{fileName}";

  /// <summary>One file of a machine; none when it isn't there or holds something else.</summary>
  public static T? LoadData<T>(string path) where T : class {
    string file = ContentFolder.Path($"machines/{path}");
    return File.Exists(file) ? RecordFile.Decode(File.ReadAllBytes(file)) as T : null;
  }

  /// <summary>A file in which grids stand as text; an empty record when it isn't there.</summary>
  /// <exception cref="JsonException">It holds something else.</exception>
  public static T JsonDeserialize<T>(string path) where T : class, new() {
    string file = ContentFolder.Path($"machines/{path}");
    return (File.Exists(file) ? JsonSerializer.Deserialize<T>(File.ReadAllText(file), WinPrototypeJsonConverter.Options) : null) ?? new();
  }

  /// <summary>The draw tables of every machine by data id.</summary>
  public static Dictionary<string, List<WinExpectationVo>> GetWinExpectations() => new() {
    ["Sizzling"] = WinExpectationVo.CreateWinExpectationsSizzling(),
    ["Books"] = WinExpectationVo.CreateWinExpectationsBooks(),
    ["Books6"] = WinExpectationVo.CreateWinExpectationsBooks6(),
    ["Sizzling6"] = WinExpectationVo.CreateWinExpectationsSizzling6(),
    ["Multiplay81"] = WinExpectationVo.CreateWinExpectationsMultiplay81(),
    ["TigersNew"] = WinExpectationVo.CreateWinExpectationsTigers(),
    ["SizzlingJackpotNew"] = WinExpectationVo.CreateWinExpectationsSizzlingJackpot(),
    ["Social"] = WinExpectationVo.CreateWinExpectationsSocial(),
    ["AngelNew"] = WinExpectationVo.CreateWinExpectationsAngel(),
    ["DevilNew"] = WinExpectationVo.CreateWinExpectationsDevil(),
    ["JokerPlus2New"] = WinExpectationVo.CreateWinExpectationsJokerPlus2(),
    ["GoldRoyalNew"] = WinExpectationVo.CreateWinExpectationsGoldRoyal(),
    ["ChipRunnerNew"] = WinExpectationVo.CreateWinExpectationsChipRunner(),
    ["RezaRuzezNew"] = WinExpectationVo.CreateWinExpectationsRezaRuzez(),
    ["JewelleryNew"] = WinExpectationVo.CreateWinExpectationsJewellery(),
    ["LuckyNew"] = WinExpectationVo.CreateWinExpectationsLucky(),
    ["DeepSeaNew"] = WinExpectationVo.CreateWinExpectationsDeepSea(),
    ["Aphrodite"] = WinExpectationVo.CreateWinExpectationsAphrodite(),
    ["GoldenPyramid"] = WinExpectationVo.CreateWinExpectationsBooks(),
    ["Vampire"] = WinExpectationVo.CreateWinExpectationsVampire(),
  };

  /// <summary>A file that isn't there, or holds something else, has a stand-in.</summary>
  private SlotData Read(string dataId) {
    return new() {
      SlotStettings = Load<SlotSettings>(SlotSettings) ?? new() { WantedMulitpliers = [1] },
      SymbolPayTables = Load<List<SymbolPayTable>>(PayTable) ?? [],
      WinPrototypes = Load<List<WinPrototypeVo>>(WinData) ?? [new() { BetWinMultiplier = 1 }],
      LosePrototypes = Load<List<WinPrototypeVo>>(LoseData) ?? [new() { BetWinMultiplier = 1 }],
      FeatureGameData = Load<FeatureGameData>(FeatureGame) ?? new(),
      CollectingData = Load<CollectingData>(Collecting) ?? new(),
      Graphics = Load<SlotGraphicsSo>(GraphicsData) ?? new(),
      WinExpectations = winExcepectations.GetValueOrDefault(dataId),
    };

    T? Load<T>(string fileName) where T : class {
      string path = GetSaveName(dataId, fileName);
      try {
        return LoadData<T>(path);
      } catch (Exception error) {
        throw new InvalidDataException($"the machine file {path} can't be read", error);
      }
    }
  }

  private static async Task LoadDataAsync(List<WinPrototypeVo> grids, string path) {
    try {
      if (await Background.Run(() => LoadData<List<WinPrototypeVo>>(path), "machine grids") is { } more) grids.AddRange(more);
    } catch (Exception error) {
      Faults.Report(error, path);
    }
  }

  private static WinPrototypeVo GetFreeSpinsStart(SlotData data, string dataId) {
    if (BooksFeatureGameUtils.DrawStart(data, out float desired) is { } start) return start;
    Report($"error: no start grid below desiredMultiplier={desired} - {dataId}");
    return data.WinPrototypes[0];
  }

  private static void Report(string error) =>
    Faults.Report(new InvalidDataException($"{nameof(WinPrototypes)}{nameof(GetRandomByWinMultiplier)}/ {error}"), "machine data");
}
