/*
 * Shows the cheats for the player together with a chart and figures of the ride of his session.
 * Refresh compares session and spin with those last drawn and stops early if both are the same.
 * Otherwise it reads the credit history, draws it against three limits and lists the ride's
 * figures.
 */
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Slots.Outcome.Ride;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Pages;

/// <summary>The player's coins and level, and the ride of his session.</summary>
public sealed class PlayerPage : TesterPage {
  /// <summary>
  /// No pair that was drawn yet: the first real session and spin differ from it, so the first
  /// refresh draws.
  /// </summary>
  private readonly ChangeVariableWrapper<(int Session, int Spin)> _drawn = new((-1, -1));

  public Inspector Cheats;
  public Chart RideChart;
  public RowList RideRows;
  public TextResource Reasons;

  protected override void OnCreate() => Cheats.Inspect(new PlayerCheats());

  protected override void Refresh() {
    PlayerRideVO ride = UserModel.Instance.UserProfileVo.PlayerRideVO;
    _drawn.Value = (ride.Stats.GameSession, ride.SpinIndexReal);
    if (!_drawn.IsChanged) return;
    _drawn.ResetChangedFlag();
    List<long> credits = UserSpinCreditHistory.LoadCreditHistory().CreditHistory;
    RideChart.Show(Level(ride.LimitUpper), Level(ride.LimitLower), Level(ride.LimitExtreme), credits);
    // Session 0 means that none has begun, so the rows are emptied.
    RideRows.Show(ride.Stats.GameSession == 0 ? [] : [
      new($"Session {ride.Stats.GameSession} aims at {ride.RTP:P0}", Reasons.GetByKey(ride.ConditionForRTP), Tone.Heading),
      new("Return so far", ride.RealRTP == -1 ? "not measured yet" : $"{ride.RealRTP:P0}"),
      new("Return of past sessions", $"{RideControler.GetAvgRTP(ride):P0}"),
      new("Way made", $"{ride.SpinIndexRate:P0} of {ride.SpinCountTeor:#,0} spins"),
      new("Coins given, and bought", $"{ride.CreditFreeSum:#,0}  ·  {ride.CreditPaymentSum:#,0}"),
    ]);

    // A limit is one number, but the chart takes series. Repeating it for each credit gives a
    // level line as long as the history: with three credits and a limit of 2,000 coins, 2,000
    // three times.
    long[] Level(double limit) => [.. Enumerable.Repeat(RideControler.CoinsAt(ride, limit), credits.Count)];
  }
}
