/*
 * Draws the rows of LogConsole again only when their version has changed, and puts out the alarm
 * at each refresh.
 */
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Pages;

/// <summary>Shows the log. A press copies an entry.</summary>
public sealed class LogPage : TesterPage {
  /// <summary>
  /// Versions start at 0 and rise, so -1 makes the first refresh draw even an empty log.
  /// </summary>
  private int _shown = -1;

  public RowList List;
  public Button? ClearButton;

  private static LogConsole Lines => LogConsole.Instance!;

  protected override void OnCreate() {
    if (ClearButton != null) ClearButton.Click.Add(() => Lines.Clear());
  }

  protected override void Refresh() {
    if (Lines.Alarm != null) Lines.Alarm.Active = false;
    if (_shown == Lines.Version) return;
    _shown = Lines.Version;
    List.Show(Lines.Rows);
  }
}
