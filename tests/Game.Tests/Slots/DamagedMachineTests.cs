/*
 * Checks what happens when a machine's data files are cut short, altered, missing or swapped, and
 * that the shipped catalogue is complete. Tests that need damage call Copy, which puts a machine's
 * files in a temporary folder and points the static ContentFolder.Root there; Dispose sets the
 * root back and deletes the folder. Refusal then tries to load the machine and turns a failure
 * into its message. Other tests run the whole game, to see how the player is led out and what is
 * reported.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Game.Slots;

public sealed class DamagedMachineTests : IDisposable {
  private const string Machine = "Sizzling";

  /// <summary>
  /// Read when the test object is made, before Copy can change the root, so Dispose has the right
  /// folder to go back to.
  /// </summary>
  private readonly string _content = ContentFolder.Root;
  private readonly DirectoryInfo _damaged = Directory.CreateTempSubdirectory("morvane-test-");
  private readonly WinPrototypes _prototypes = new();

  public void Dispose() {
    ContentFolder.Root = _content;
    _damaged.Delete(recursive: true);
  }

  [Fact]
  public void No_machine_of_the_catalogue_lacks_anything() => Assert.All(SlotsFactory.GetDefinitions(), machine => {
    Assert.NotNull(MachineRules.PlayableData(machine.SlotDataLevelPrefabId).WinExpectations);
    Assert.True(Layouts.Exists(machine._PayTablePrefabId), $"no layout {machine._PayTablePrefabId}");
    // The tournaments entry may lack a level layout, and a machine with an empty size needs no
    // tile pictures.
    Assert.True(machine._SlotId == LiveOpsConfig.Tournaments || Layouts.Exists(machine._LevelPrefabId), $"no layout {machine._LevelPrefabId}");
    foreach (string tile in machine._Size == "" ? [] : new[] { machine._SpriteIconURL, machine._SpriteUnlockedIconUrl })
      Assert.True(File.Exists(ContentFolder.Path($"art/{tile}.svg")), $"no picture {tile}");
  });

  [Fact]
  public void A_machine_with_a_damaged_file_is_refused_and_opens_once_it_is_whole() {
    string[] files = [.. Directory.GetFiles(Copy(Machine)).Where(file => !file.EndsWith(".json"))];
    Assert.Equal(7, files.Length);
    foreach (string file in files) {
      // Two kinds of damage for each file: its last byte cut off, and one bit flipped in the sixth
      // byte from the end, which leaves the length as it was.
      byte[] whole = File.ReadAllBytes(file), changed = [.. whole];
      changed[^6] ^= 1;
      foreach (byte[] bytes in new[] { whole[..^1], changed }) {
        File.WriteAllBytes(file, bytes);
        // The message has to name the very file, such as Sizzling/PayTable, so that a report tells
        // what to replace.
        Assert.Contains($"{Machine}/{Path.GetFileName(file)}", Refusal(Machine));
        Assert.Empty(_prototypes.SlotsData);
      }
      // Made whole before the next file's turn, so that just one file is damaged at a time and the
      // name in the message is certain.
      File.WriteAllBytes(file, whole);
    }
    // The same machine loads after all those refusals, so a refusal isn't remembered.
    Assert.Null(Refusal(Machine));
  }

  /// <summary>
  /// Whether a file is needed depends on the machine: Sizzling opens without FeatureGame, but Books
  /// is refused without it. File.Delete says nothing when the file isn't there, so a row may also
  /// name one that the machine never had.
  /// </summary>
  [Theory]
  [InlineData(Machine, WinPrototypes.WinData, true)]
  [InlineData(Machine, WinPrototypes.LoseData, true)]
  [InlineData(Machine, WinPrototypes.SlotSettings, true)]
  [InlineData(Machine, WinPrototypes.PayTable, true)]
  [InlineData(Machine, WinPrototypes.GraphicsData, true)]
  [InlineData(Machine, WinPrototypes.FeatureGame, false)]
  [InlineData("Books", WinPrototypes.Collecting, false)]
  [InlineData("Books", WinPrototypes.FeatureGame, true)]
  public void A_machine_is_refused_for_a_missing_file_only_if_it_needs_it(string machine, string file, bool isRefused) {
    File.Delete(Path.Combine(Copy(machine), file));
    Assert.Equal(isRefused, Refusal(machine) is not null);
  }

  [Fact]
  public void Files_that_are_missing_or_hold_something_else_have_stand_ins() {
    string folder = Copy("Books");
    // Puts the feature's data under the name of another file, which then exists but holds the
    // wrong thing. This has to come before the deletion, which would take the source away.
    File.Move(Path.Combine(folder, WinPrototypes.FeatureGame), Path.Combine(folder, WinPrototypes.Collecting), overwrite: true);
    foreach (string file in Directory.GetFiles(folder).Where(file => !file.EndsWith(WinPrototypes.Collecting))) File.Delete(file);
    _prototypes.InitWinData("Books");
    Assert.True(_prototypes.SlotsData["Books"].HasOnlyLines);
    Assert.Equal([1], _prototypes.GetWantedMultipliers("Books"));
    Assert.All([0, 1], (int bets) => Assert.Equal(new() { BetWinMultiplier = 1 }, _prototypes.GetPrototype(bets, "Books")));
  }

  [Fact]
  public void The_player_is_led_out_of_a_machine_that_cant_be_read() {
    using var game = new StartedGame().ToMenu();
    // Loads the data into the shared instance that the game uses and then empties its pay table.
    // The files stay whole; the machine fails because of what is in memory.
    WinPrototypes.Instance.InitWinData(Machine);
    WinPrototypes.Instance.SlotsData[Machine].SymbolPayTables.Clear();
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefSizzling);
    // Waits until the popup is fully open, not just present, before its button is pressed.
    game.RunUntil(() => StartedGame.Popup is OutOfOrderPopupView { IsOpened: true });
    ((OutOfOrderPopupView)StartedGame.Popup!).ContinueButton.Press();
    game.RunUntil(() => StartedGame.Popup == null && ScreenHolder.Instance._currentScreenItem!.IsScreen<MainMenuScreenView>());
    Assert.Contains("Sizzling/PayTable is missing", Assert.Single(game.Reports));
  }

  [Fact]
  public void A_win_without_a_grid_is_reported_and_pays_the_next_lower_one() {
    using var game = new StartedGame().ToMachine(SlotsFactory.SlotDefSizzling);
    // Sizzling has no grid for 15 times the bet; the nearest below is 12, so the player gets a
    // little less and the gap is reported once.
    Assert.Equal(12, WinPrototypes.Instance.GetPrototype(15, Machine)!.BetWinMultiplier);
    Assert.Contains("no grid with the multiplier :15 levelId: Sizzling", Assert.Single(game.Reports));
  }

  [Fact]
  public void Grids_are_read_from_a_text_beside_the_files() {
    File.WriteAllText(Path.Combine(Copy(Machine), "Text"),
      """{"Type":"Morvane.Slots.WinPrototypeVo","Value":[{"IsWin":true,"BetWinMultiplier":2,"SymbolTypes":[7],"Parameters":null}]}""");
    // The expected value leaves Parameters unset, which equals the null in the text.
    Assert.Equal([new() { IsWin = true, BetWinMultiplier = 2, SymbolTypes = [7] }],
      WinPrototypes.JsonDeserialize<List<WinPrototypeVo>>($"{Machine}/Text"));
  }

  /// <summary>
  /// Gives null when the machine loads. IsType wants exactly InvalidDataException, so a failure of
  /// another kind fails the test instead of passing for a refusal.
  /// </summary>
  private static string? Refusal(string machine) =>
    Record.Exception(() => MachineRules.PlayableData(machine)) is { } error ? Assert.IsType<InvalidDataException>(error).Message : null;

  /// <summary>From now on the game reads the machine from the folder that this returns.</summary>
  private string Copy(string machine) {
    string folder = Directory.CreateDirectory(Path.Combine(_damaged.FullName, "machines", machine)).FullName;
    // Reads from the present root, which changes only after the loop. Call this once per machine
    // in a test: File.Copy throws when the target exists.
    foreach (string file in Directory.GetFiles(ContentFolder.Path($"machines/{machine}")).Where(file => !file.EndsWith("ToLoad")))
      File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
    ContentFolder.Root = _damaged.FullName;
    return folder;
  }
}
