/*
 * Plays the free spins of the Books machines to show that their whole win belongs to the player
 * from the first moment. StartFeature seeds the chance, starts the feature and returns the coins
 * the player is then sure of; the tests compare Safe with that sum while they play on, leave or
 * collect. Claim presses whichever button the feature's window offers, and SpinButtonClick does
 * the rest. The last tests look at the pictures: the plate with the sum and the symbols that grow
 * over a reel.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Books;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>Free spins are one win, decided with the spin that brings them: whatever cuts them off, the player has all of it.</summary>
public sealed class FreeSpinsTests : IDisposable {
  private readonly StartedGame _game;

  public FreeSpinsTests() => _game = new();

  private static MasterEngine Engine => LevelScreenView.Instance.CurrentLevelEngine!;
  private static BooksFeautureGameWindows Windows => ((BooksFeatureGame)Engine.featureGame!)._startFatureGameWindow;

  /// <summary>What the player has if the game is killed at this moment.</summary>
  private static long Safe => StartedGame.Profile.SoftCurrency + StartedGame.Profile.OwedWin;

  [Theory]
  [InlineData(SlotsFactory.SlotDefBooks, 1)]
  [InlineData(SlotsFactory.SlotDefBooks6, 2)]
  [InlineData(SlotsFactory.SlotDefBooks6, 3)]
  public void No_moment_of_them_is_a_bad_one_to_be_killed(string machine, ulong seed) {
    long safe = StartFeature(machine, seed);
    int spins = 0;
    bool isOver = false;
    Engine.OnSpinStart.Add(_ => spins++);
    Engine.OnFeatureEnd.Add(() => isOver = true);
    // Goes on in steps of a tenth of a second, so the sum is checked during animations and open
    // windows too, not just between spins. It ends when OnFeatureEnd fires.
    while (!isOver) {
      _game.Run(.1);
      Assert.Equal(safe, Safe);
      if (Windows.IsOpen) Claim();
      else if (!isOver) Engine.SpinButtonClick();
    }
    // Spins come in tens: 10 at first, and 20, 30 and so on if the feature brings itself again.
    Assert.True(spins >= 10 && spins % 10 == 0, $"{spins} spins");
    // What is missing from the balance is just the win on show, so nothing of it has been paid
    // early.
    Assert.Equal(safe - StartedGame.Profile.SoftCurrency, Engine.CurrentWin);

    _game.RunUntil(() => Engine.ListaBot.SpinButtonScript._bigText.Text == "COLLECT");
    Engine.SpinButtonClick();
    _game.Run(2);
    Assert.Equal((safe, 0), (StartedGame.Profile.SoftCurrency, StartedGame.Profile.OwedWin));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void Who_leaves_in_their_middle_takes_all_of_them_along() {
    long safe = StartFeature(SlotsFactory.SlotDefBooks, 4);
    _game.RunUntil(() => Windows.IsOpen);
    // Gives the window time to offer its button, as Claim passes over one that can't be pressed
    // yet.
    _game.Run(4);
    Claim();
    _game.Run(1);
    Engine.SpinButtonClick();
    _game.Run(1);
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefBooks6);
    _game.Run(1);
    Assert.Equal((safe, 0), (StartedGame.Profile.SoftCurrency, StartedGame.Profile.OwedWin));
    // Engine is looked up anew and now means the machine just opened, which must not have taken
    // over the running feature.
    Assert.False(Engine.featureGame!.IsActive);
  }

  [Fact]
  public void The_plate_of_a_sum_stays_within_the_reels() {
    _game.ToMachine(SlotsFactory.SlotDefBooks6);
    var (plate, reels) = (Engine.LineWinPlate!, Engine.Cylinders.Count);
    // The middle row is won on all reels but one, and that reel is won above and below it. The
    // only gap in the middle row is thus at the far left or the far right, where a wide sum would
    // most easily stick out.
    foreach (int free in new[] { 0, reels - 1 }) {
      var winning = Enumerable.Range(0, reels).Where(reel => reel != free).Select(reel => new Vector2IntSer(reel, 1));
      plate.ShowSum(Engine, [new() { _winningPositions = [.. winning, new(free, 0), new(free, 2)] }], 5_000_000, seconds: .1);
      _game.Run(1);
      // The distance from the centre plus half the scaled width must stay within half the window,
      // with one unit to spare.
      Assert.True(Math.Abs(plate.Object.At.X) + plate.Object.Size.X * plate.Object.LocalScale.X / 2 < Engine.Window.Size.X / 2 + 1);
    }
  }

  [Fact]
  public void A_grown_symbol_stands_in_for_its_reel_only_until_the_next_spin() {
    StartFeature(SlotsFactory.SlotDefBooks, 1);
    // Plays until a symbol has grown and the machine waits. It stops pressing as soon as one is
    // there, since the next spin would remove it. The final window without a grown symbol means
    // that the seed no longer suits this test.
    while (Engine.Object.AllInChildren<GrownSymbol>().Count == 0 || !Engine.WaitsForPress) {
      _game.Run(.1);
      Assert.False(Windows.IsOpen && Windows.FinalWinWindow.Active, "no symbol grew");
      if (Windows.IsOpen) Claim();
      else if (Engine.Object.AllInChildren<GrownSymbol>().Count == 0) Engine.SpinButtonClick();
    }
    var cells = Engine.Cylinders.SelectMany(reel => reel.CylinderItems).ToList();
    // A grown symbol covers the three cells of its reel, which are made invisible meanwhile: two
    // grown symbols hide six cells.
    Assert.Equal(3 * Engine.Object.AllInChildren<GrownSymbol>().Count, cells.Count(cell => cell.Object.Opacity == 0));
    var grown = Engine.Object.AllInChildren<GrownSymbol>();
    // Rows 0 and 2 win on one reel after another, which leaves the middle as the obvious gap.
    // Where a symbol has grown, that is its own centre, so the plate has to move away.
    for (int reel = 0; reel < Engine.Cylinders.Count; reel++) {
      Engine.LineWinPlate!.Show(Engine, new() { _winningPositions = [new(reel, 0), new(reel, 2)] }, amount: 1);
      Assert.All(grown, symbol => Assert.True(Vector3.Distance(symbol.Object.Position, Engine.LineWinPlate.Object.Position) > 1));
    }

    Engine.SpinButtonClick();
    _game.Run(.5);
    Assert.Empty(Engine.Object.AllInChildren<GrownSymbol>());
    Assert.All(cells, cell => Assert.Equal((1, false), (cell.Object.Opacity, cell.IsKeptClear)));
  }

  public void Dispose() => _game.Dispose();

  /// <summary>Spins the three books; returns the coins that the player is sure of from then on.</summary>
  private long StartFeature(string machine, ulong seed) {
    _game.ToMachine(machine);
    // Seeded after the machine is open, so that whatever chance its opening uses can't shift the
    // feature's draw.
    Morvane.Game.Foundation.Chance.Randomizer.Seed(seed);
    long before = Safe;
    LevelEngineBoss.Instance.ZadelFeatureHru();
    // The owed win has jumped at once, before a single free spin was played.
    Assert.True(Safe > before + 5 * Engine.Bet);
    return Safe;
  }

  private static void Claim() {
    // The pattern also passes over a button that is null, hidden or switched off, so this does
    // nothing when there is nothing to claim.
    foreach (var button in new[] { Windows.ClaimKnihaButton, Windows.ClaimSpinButton, Windows.ClaimWinButton })
      if (button is { Interactable: true, IsActiveAndEnabled: true }) button.Press();
  }
}
