/*
 * Joins the settings form, the run button and the result list to the SocialTestConfig that
 * SocialDebugger makes. Refresh does nothing until that exists, then binds the form to it once.
 * Run plays and saves in the same call and refreshes at the end.
 */
using Morvane.Game.Tester.Widgets;
using Morvane.Game.Tournaments;

namespace Morvane.Game.Tester.Tournaments;

/// <summary>Sets up simulated tournaments, plays them and shows their log.</summary>
public sealed class TournamentPage : TesterPage {
  private const int LongestLine = 64;

  private SocialTestConfig? _test;
  private int _shown;

  public SocialDebugger Debugger;
  public Inspector Settings;
  public RowList Results;
  public Button RunButton;
  public Label Outcome;

  protected override void OnCreate() => RunButton.Click.Add(Run);

  protected override void Refresh() {
    if (Debugger.Test is null) return;
    if (_test is null) {
      _test = Debugger.Test;
      _test.Tournament = SocialManager.Instance.TournamentTypes()[^1];
      Settings.Inspect(_test);
    }
    RunButton.Interactable = _test.Problem() is null;
    Outcome.Text = _test.Problem() ?? $"{_test.Log.Count:#,0} lines in logs/{SocialTestConfig.FileName}";
    // The line count serves as the sign of change, which spares rebuilding the rows at each
    // refresh.
    if (_shown == _test.Log.Count) return;
    _shown = _test.Log.Count;
    Results.Show(_test.Log.Select(line => new Row(line[..Math.Min(line.Length, LongestLine)])));
  }

  private void Run() {
    _test!.RunTest();
    _test.SaveLog();
    Refresh();
  }
}
