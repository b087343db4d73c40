using Morvane.Game.Foundation.Settings;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Tournaments.Table;

/// <summary>Makes a machine that of a tournament: its bets and wins count there, and it stands still when the time is up.</summary>
public sealed partial class SocialFeatureGame : FeatureGame {
  private string CurrentTournament = "";

  /// <summary>The one win that may come after the end has come.</summary>
  private bool LastCollected;

  private bool _isHolding;

  /// <summary>The last win has arrived in the table, and the reels rest or are held: the result may come.</summary>
  public bool IsDone => !BlockRedraw && (_isHolding || ScreenHolder.Instance.IsFree);

  /// <summary>None when a tester has opened the machine by itself: then it simply spins.</summary>
  public TournamentController? Tournament { get; private set; }

  private static SocialManager Manager => SocialManager.Instance;

  protected override void OnInit() {
    (CurrentTournament, LastCollected) = (engine.SlotsDefinition._SlotId, false);
    if (!Manager.Logic.IsEntered(CurrentTournament)) return;
    Tournament = Manager.Logic.Current;
    engine.OnSpinStart.Add(OnSpinStart);
    engine.OnWin.Add(OnWin);
    engine.OnSpinEnd.Add(OnSpinEnd);
    Application.Quitting += OnQuit;
    SocialEvents.ON_TICK.Add(OnTournamentTick);
    SocialEvents.ON_TOURNAMENT_UPDATE.Add(OnTournamentUpdate);
  }

  protected override void OnEnter() => _isHolding = !(CanContinue = CanCollect());

  /// <summary>While the reels are held, there is nothing to hurry.</summary>
  protected override bool OnSpinPressed() => true;

  protected override void OnDeinit() {
    engine.OnSpinStart.Remove(OnSpinStart);
    engine.OnWin.Remove(OnWin);
    engine.OnSpinEnd.Remove(OnSpinEnd);
    Application.Quitting -= OnQuit;
    SocialEvents.ON_TICK.Remove(OnTournamentTick);
    SocialEvents.ON_TOURNAMENT_UPDATE.Remove(OnTournamentUpdate);
    CloseTable();
  }

  /// <summary>A win that is held here brings no points, but its coins come when the machine closes.</summary>
  private bool CanCollect() {
    if (Tournament is null || Manager.CanPlay() && Manager.IsCurrentTicking()) return true;
    engine.StopAutoSpin();
    if (engine.IsWin && !LastCollected) return LastCollected = true;
    return engine.IsWin = false;
  }

  private void OnSpinStart(SpinType type) => Manager.OnSpin(engine.SpinBet);

  private void OnWin(WinInfo info) {
    if (!engine.IsWin || info.Win <= 0) return;
    // Before this win counts, or the table would show it with the last one.
    Show.Land();
    Manager.OnWin(info.Win);
    FlyPoints(Tournament!.PointsOf(info.Win));
  }

  private void OnSpinEnd() => Manager.Save(CurrentTournament);

  /// <summary>The coins of a spin that is cut off come at the next start; its points count now.</summary>
  private void OnQuit() {
    if (!engine.IsSpinUnderWay || _isHolding) return;
    Manager.OnWin(engine.CurrentWin + engine.WinToCome);
    Manager.Save(CurrentTournament);
  }
}
