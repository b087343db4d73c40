/*
 * Lists the player's countdowns and lets a tester end them, forget them or move the clock forward.
 * The timers come from a TimerManazerView on the same object, while presses act on the
 * TimeManager.
 */
using System.Globalization;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Pages;

/// <summary>All countdowns of the player. A press ends one that runs, and forgets one that has ended.</summary>
public sealed class TimersPage : TesterPage {
  public RowList List;
  public Label Now;
  public Button EndAll, ForgetEnded;

  private static TimeManager Time => TimeManager.Instance;

  /// <summary>
  /// The text is read with a point as decimal sign, whatever the PC's language: "3600" skips an
  /// hour.
  /// </summary>
  public void Skip(string seconds) => Clock.Skip(double.Parse(seconds, CultureInfo.InvariantCulture));

  protected override void OnCreate() {
    EndAll.Click.Add(() => Time.ExpiredAll());
    ForgetEnded.Click.Add(() => Time.GetExpiredIds().ForEach(timer => Time.RemoveTimer(timer._Id)));
  }

  protected override void Refresh() {
    var timers = Get<TimerManazerView>()!;
    Now.Text = Time.GetCurrentTime().ToString("ddd d MMM yyyy, HH:mm:ss 'UTC'", CultureInfo.InvariantCulture);
    // Running timers come first, the one that ends soonest on top, then the ended ones.
    List.Show([
      .. timers.RunningItems.OrderBy(timer => timer.Expiration._ticks).Select(timer => new Row(
        timer._Id, Time.GetTimerInfoExpireteTimeFormat(timer._Id, DateTimeHelper.FormatType.SUFFIX),
        Press: () => Time.SetExpiredIfRunning(timer._Id))),
      .. timers.ExpiredItems.Select(timer => new Row(timer._Id, "ended", Tone.Quiet, () => Time.RemoveTimer(timer._Id))),
    ]);
  }
}
