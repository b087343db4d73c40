using Morvane.Engine;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Start;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>The whole game without a window, on clocks that its updates advance.</summary>
public sealed class StartedGame : IDisposable {
  private readonly GameRun _run;
  private readonly DataFolder? _ownData;

  /// <param name="dataFolder">For a game that is started again later; else it has an empty one, which goes with it.</param>
  /// <param name="quiet">No tutorial, offer or prompt comes by itself.</param>
  public StartedGame(string? dataFolder = null, OutsideServices? outside = null, DateTime? date = null, bool quiet = true) {
    dataFolder ??= (_ownData = new()).Path;
    Faults.Sink = (error, where) => Reports.Add($"{where}: {error.Message}");
    _run = new GameRun(new() { DataFolder = dataFolder }, date ?? new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc), outside);
    Quiet.IsOn = quiet;
  }

  /// <summary>What went wrong.</summary>
  public List<string> Reports { get; } = [];

  public static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>The view of the popup on top; null when none is open.</summary>
  public static ScreenView? Popup => ScreenHolder.Instance._openedPopups.LastOrDefault()?.Screen;

  public StartedGame ToMenu(double patience = 30) {
    RunUntil(() => MainContextBootstrap.IsBootstrapInicialized, patience);
    Run(1);
    return this;
  }

  /// <summary>Opens a machine and waits until it can spin.</summary>
  public StartedGame ToMachine(string slotId = SlotsFactory.SlotDefMultiplay) {
    ToMenu();
    LevelScreenView.OpenSlot(slotId);
    RunUntil(() => LevelScreenView.Instance.CurrentLevelEngine != null && LevelScreenView.Instance.IsOpened);
    Run(1);
    return this;
  }

  /// <summary>Opens a machine for a player who knows it, and whose next level is so far that nothing comes between his spins.</summary>
  public StartedGame ToKnownMachine(string slotId) {
    ToMenu();
    Profile.PlayerLevel = 45;
    if (Profile.SoftCurrency < 10_000_000) Profile.SoftCurrency = 1_000_000_000;
    ProfileHelper.GetSlotsStats(slotId).OpenGameOnceInSession = 9;
    ToMachine(slotId);
    if (Popup is null) MasterEngine.Ins.ChooseBet(ProfileHelper.BetInfo.MinBet);
    return this;
  }

  /// <summary>Starts a spin of the open machine that pays so many bets.</summary>
  public void Next(float bets) => LevelEngineBoss.Instance.SpinFor(bets);

  /// <summary>Lets the automatic test play so many paid spins; with 0 it brings the running one to its end.</summary>
  public void Spin(int spins) {
    for (var test = AutomaticTest.Spins(spins); test.MoveNext();) _run.Update();
  }

  public void Run(double seconds) {
    double end = Clock.UnscaledNow + seconds;
    while (Clock.UnscaledNow < end) _run.Update();
  }

  public void RunUntil(Func<bool> condition, double patience = 10) {
    for (double end = Clock.UnscaledNow + patience; !condition(); _run.Update())
      if (Clock.UnscaledNow > end) Assert.Fail($"It didn't come to that within {patience} s. {string.Join("\n", Reports)}");
  }

  public void Dispose() {
    _run.Dispose();
    Faults.Sink = null;
    _ownData?.Dispose();
  }
}
