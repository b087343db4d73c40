/*
 * Covers the JSON form of the grids, written and read with the same converter options and refused
 * when the wrapper or its content is wrong, and the symbols' names and order.
 */
using System.Text.Json;
using Morvane.Game.Machines;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class GridTextTests {
  [Fact]
  public void Grids_come_back_from_their_text_as_they_were() {
    var prototypes = new WinPrototypes();
    prototypes.InitWinData("Books");
    prototypes.SortPrototypesByBetWinMultiplier(["Books"]);
    // Every fiftieth grid keeps the text short; the empty one at the end covers a grid with
    // nothing set.
    var grids = prototypes.SlotsData["Books"].WinPrototypes.Where((_, i) => i % 50 == 0).Append(new()).ToList();
    string text = JsonSerializer.Serialize(grids, WinPrototypeJsonConverter.Options);
    Assert.StartsWith("""{"Type":"Morvane.Slots.WinPrototypeVo","Value":[{"IsWin":""", text);
    Assert.Equal(grids, Read(text));
    // Except goes by hash codes as well as equality, so equal grids must also have equal hashes.
    Assert.Empty(grids.Except(Read(text)!));
    Assert.Equal(grids, ObjectCopier.CloneJson(grids));
    // The appended empty grid is left out, as it stands outside the sorted order.
    Assert.Equal(grids[..^1].OrderBy(grid => grid.BetWinMultiplier), grids[..^1]);
    Assert.Equal(prototypes.GetWantedMultipliers("Books"), WinPrototypes.GetSettingsFromFile("Books")!.WantedMulitpliers);
    Assert.Empty(WinPrototypes.JsonDeserialize<List<WinPrototypeVo>>("Books/Nothing"));
  }

  /// <summary>
  /// In turn: no wrapper, a foreign type, a value that is no list, and an item that is no grid.
  /// </summary>
  [Theory]
  [InlineData("[]")]
  [InlineData("""{"Type":"System.Diagnostics.Process","Value":[]}""")]
  [InlineData("""{"Type":"Morvane.Slots.WinPrototypeVo","Value":3}""")]
  [InlineData("""{"Type":"Morvane.Slots.WinPrototypeVo","Value":[3]}""")]
  public void Other_texts_are_refused(string text) => Assert.ThrowsAny<JsonException>(() => Read(text));

  [Fact]
  public void Symbols_have_names_and_follow_each_other_round_and_round() {
    Assert.Equal(("Kniha", "invalid symbol", "Vtak"),
      (BooksSymbols.GetSymbolString(10), BooksSymbols.GetSymbolString(0), HuntersV2Symbols.GetSymbolString(7)));
    // Zero is skipped on the way from -1 to 1, and 8 leads back to -3.
    Assert.Equal([-2, 1, 8, -3], new[] { -3, -1, 7, 8 }.Select(SizzlingJackpotSymbols.GetNextSymbol));
  }

  private static List<WinPrototypeVo>? Read(string text) =>
    JsonSerializer.Deserialize<List<WinPrototypeVo>>(text, WinPrototypeJsonConverter.Options);
}
