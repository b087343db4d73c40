/*
 * Checks how the reels are planned and how they move, on the Sizzling machine. The constructor
 * removes the machine's own variations of pace and attaches an Onlooker, a module that keeps each
 * plan it is handed and returns it unchanged. Tests of planning call Plan, which has a ReelPlanner
 * work out a spin and reads the result from the Onlooker without turning a reel. Tests of movement
 * start real spins and follow the reels from frame to frame.
 */
using Morvane.Game.App.Sound;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Tests.Game.Slots;

/// <summary>The strips of a machine with five reels and three rows, at the usual pace.</summary>
public sealed class ReelTests : IDisposable {
  private const int Cherry = 1, Seven = 7, Star = 8;

  private readonly StartedGame _game;
  private readonly Onlooker _onlooker;

  public ReelTests() {
    _game = new StartedGame().ToMachine(SlotsFactory.SlotDefSizzling);
    Machine.SpinningOverride.Variations.Clear();
    // One default setup for each reel, so that the expected numbers of filler symbols don't depend
    // on this machine's tuning.
    Machine.SpinningSetup.CylindersSetup = [.. Machine.Cylinders.Select(_ => new CylinderSpinningSetup())];
    Machine.Attach(_onlooker = Machine.Object.Add<Onlooker>());
  }

  private static MasterEngine Machine => MasterEngine.Ins;

  public void Dispose() => _game.Dispose();

  [Fact]
  public void Filler_grows_from_reel_to_reel_and_keeps_stars_apart() {
    var planner = new ReelPlanner(Machine);
    for (int spin = 0; spin < 50; spin++) {
      // Each reel gets more filler than the one before it and so lands later. The check below
      // looks at the last reel: its 12 symbols make three groups of four, with at most one star in
      // each.
      Assert.Equal([2, 5, 7, 9, 12], Plan(planner, Cherry, Cherry, Cherry).Select(reel => reel.RotateItems.Count));
      Assert.All(_onlooker.Plans[^1].RotateItems.Chunk(4), near => Assert.InRange(near.Count(item => item.ItemType == Star), 0, 1));
    }

    var slow = new SpinningSetup { CylindersSetup = [.. Machine.Cylinders.Select(_ => new CylinderSpinningSetup { speed = 10, duration = 2 })] };
    Machine.SpinningOverride.Variations.Add(new() { Setup = slow, Chance = .3f });
    // The slow setup gives the first reel 17 filler symbols instead of 2, which tells when it was
    // drawn. A chance of .3 makes about 300 of 1,000; the bounds lie 80 away, more than five
    // standard deviations, so luck hardly ever fails this.
    Assert.InRange(Enumerable.Range(0, 1000).Count(_ => Plan(planner, Cherry, Cherry, Cherry)[0].RotateItems.Count == 17), 220, 380);
  }

  [Fact]
  public void The_last_reel_takes_its_time_only_where_a_win_hangs_on_it() {
    // Only the last reel gets a duration of its own. The variation has a chance of 1, so the
    // difference between the two plans comes from their grids alone.
    var slow = new SpinningSetup { CylindersSetup = [.. Machine.Cylinders.Select(reel => new CylinderSpinningSetup { duration = reel.Index == 4 ? 3 : -1 })] };
    Machine.SpinningOverride.Variations.Add(new() { Setup = slow, Chance = 1 });
    var planner = new ReelPlanner(Machine);
    Assert.Equal((23, true), (Plan(planner, Cherry, Cherry, Cherry)[^1].RotateItems.Count, Machine.LastReelLingers));
    // Fills each reel with a symbol of its own, 1 on the first up to 5 on the last. No line can
    // still win at the last reel, which falls back to its usual 12.
    planner.PlanSpin(new WinPrototypeVo { SymbolTypes = [.. Machine.Cylinders.SelectMany(reel => Enumerable.Repeat(Cherry + reel.Index, 3))] });
    Assert.Equal((12, false), (_onlooker.Plans[^1].RotateItems.Count, Machine.LastReelLingers));
  }

  [Fact]
  public void A_reel_comes_down_no_faster_than_it_ran_and_never_sinks_by_half_a_symbol() {
    Machine.ReelWeight = new() { SettleSeconds = .33f, Overshoot = 24 };
    _game.Next(0);
    _game.RunUntil(() => Machine.IsSpinning);
    var reel = Machine.Cylinders[0];
    float fastest = 0, lowest = 0;
    // Takes one frame at a time, since the top speed and the lowest point would be lost in a
    // longer Run.
    while (!reel.IsAtRest) {
      float before = reel.SymbolsToGo;
      World.Update();
      (fastest, lowest) = (Math.Max(fastest, before - reel.SymbolsToGo), Math.Min(lowest, reel.SymbolsToGo));
    }
    // At 9 symbols a second and 60 frames a second a reel moves .15 symbols in a frame; the .001
    // allows for rounding. Below zero the reel has sunk past its place, which it must do visibly
    // but by less than half a symbol.
    Assert.InRange(fastest, .1f, 9 / 60f + .001f);
    Assert.InRange(lowest, -.5f, -.1f);
    Assert.Equal(0, reel.SymbolsToGo);
  }

  [Fact]
  public void Reels_that_roll_in_behind_a_popup_have_come_to_rest() {
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefMultiplay);
    _game.RunUntil(() => Machine != null && Machine.Cylinders.Exists(reel => !reel.IsAtRest));
    // No time runs after this, so hiding the machine must itself bring the rolling reels to their
    // places.
    Machine.Object.Active = false;
    Assert.All(Machine.Cylinders, reel => Assert.Equal((true, 0), (reel.IsAtRest, reel.SymbolsToGo)));
  }

  // The seven is three cells tall. A column is given from its lowest row.
  [Theory]
  [InlineData(Seven, Seven, Seven, 0, false, 0, 3)]
  [InlineData(Seven, Seven, Cherry, 1, false, 0, 2)]
  [InlineData(Cherry, Cherry, Seven, 0, true, 1, 2)]
  public void A_tall_symbol_goes_on_outside_the_window(int low, int middle, int top, int below, bool above, int inNextSpin, int nextFiller) {
    Machine.GetSymbol(Seven)!.Stack = 3;
    var planner = new ReelPlanner(Machine);
    // A plan of cherries alone first, so that no part of a seven is left over from an earlier
    // spin.
    Plan(planner, Cherry, Cherry, Cherry);
    var reel = Plan(planner, low, middle, top)[0];
    Assert.Equal((true, 2, above), (planner.IsAnySymbolStackable, reel.RotateItems.Count, reel.LastItem!.ItemType == Seven));
    // Filler is listed in the order it passes, so its end lies just below the window. For seven,
    // seven, cherry the third cell of the seven is there.
    Assert.Equal(below, reel.RotateItems.AsEnumerable().Reverse().TakeWhile(IsSeven).Count());
    // What sticks out at the top is carried over: with a seven in the top row alone, LastItem is
    // its second cell and the next spin's filler begins with the third.
    reel = Plan(planner, Cherry, Cherry, Cherry)[0];
    Assert.Equal((inNextSpin, nextFiller), (reel.RotateItems.TakeWhile(IsSeven).Count(), reel.RotateItems.Count));

    static bool IsSeven(CylinderItemSetting item) => item.ItemType == Seven;
  }

  [Theory]
  [InlineData(ESpinningSkipType.Immediate, "01234")]
  [InlineData(ESpinningSkipType.Sequential, "0 1 2 3 4")]
  [InlineData(ESpinningSkipType.Wave, "13 0 24")]
  public void A_press_lets_the_reels_land_in_their_pattern_and_the_last_one_ends_their_sound(ESpinningSkipType type, string landings) {
    Machine.SpinningSetup.SkipType = type;
    var stops = new List<(int Reel, double At)>();
    var ends = new List<bool>();
    // Notes the clock at each landing; reels that land in the same frame share a time and are
    // written together below. Thus "13 0 24" means reels 1 and 3 first, then 0, then 2 and 4.
    foreach (var reel in Machine.Cylinders) reel.OnRotationFinished.Add(stopped => stops.Add((stopped.Index, Morvane.Engine.Time.Clock.Now)));
    Machine.OnCylinderStop.Add(ends.Add);
    _game.Next(0);
    _game.RunUntil(() => Machine.IsSpinning);
    Assert.True(Machine.GetIsButtonsDisabled() && SoundModelNew.Instance.IsPlaying(Machine.Audio.SpinSound.Id));
    Machine.SpinButtonClick();
    _game.RunUntil(() => Machine.IsAtRest);
    Assert.Equal(landings, string.Join(' ', stops.GroupBy(stop => stop.At).Select(together => string.Concat(together.Select(stop => stop.Reel)))));
    // One signal for each reel, true just for the last to stop, even when all five land at the
    // same moment.
    Assert.Equal([false, false, false, false, true], ends);
    Assert.False(Machine.GetIsButtonsDisabled() || SoundModelNew.Instance.IsPlaying(Machine.Audio.SpinSound.Id));
  }

  private CylinderSetup[] Plan(ReelPlanner planner, params int[] column) {
    // The same column for every reel, given from its lowest row: five reels with three rows make
    // 15 symbols.
    planner.PlanSpin(new WinPrototypeVo { SymbolTypes = [.. Machine.Cylinders.SelectMany(_ => column)] });
    return _onlooker.Plans;
  }

  private sealed class Onlooker : Collecting {
    public CylinderSetup[] Plans = [];

    public override CylinderSetup[] SolveCylinderSetup(CylinderSetup[] cylindersSetup) => Plans = cylindersSetup;

    /// <summary>
    /// Lets the machine go on at once, so this module never holds up a real spin.
    /// </summary>
    protected override void OnEnter() => CanContinue = true;
  }
}
