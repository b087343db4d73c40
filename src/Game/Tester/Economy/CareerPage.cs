/*
 * Lets a tester set up and start the economy log, whose careers are played in slices so that the
 * game keeps moving. `Run` prepares `SlotLogTest` and hands its careers to `LoopHelper`; `Show`
 * then saves the log and fills the chart, the levels and the result. `Refresh` picks what the page
 * says meanwhile.
 */
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Economy;

/// <summary>Runs the economy log while the game goes on, and shows its last career.</summary>
public sealed class CareerPage : TesterPage {
  private const string Loop = "careers";
  private const float MillisecondsAFrame = 8;

  private string? _result;

  public Inspector Settings;
  public Chart CareerChart;
  public RowList Levels;
  public Button RunButton;
  public Label Outcome;

  private SlotLogTest Test => Get<SlotLogTest>()!;

  protected override void OnCreate() {
    Settings.Inspect(Test);
    RunButton.Click.Add(Run);
    CareerChart.Show(Array.Empty<long>());
  }

  protected override void Refresh() {
    // Below zero means that no run is under way. Otherwise it counts from zero, so 0 shows as
    // career 1.
    int done = LoopHelper.Instance().GetNumerator(Loop);
    RunButton.Interactable = done < 0 && Test.Problem() is null;
    // A problem with the settings goes before progress, progress before the last result.
    Outcome.Text = Test.Problem() ?? (done >= 0 ? $"Career {done + 1} of {Test.Careers}" : _result
      ?? $"Plays on {SlotLogTest.Machine._Tittle}.");
    Outcome.Color = Test.Problem() is null ? Color.White : new(1, .55f, .55f);
  }

  private void Run() {
    Test.m_logs.Clear();
    // Must come before `BeginRun`, which writes the start time into the ride record that this call
    // replaces.
    Test.ResetSession();
    Test.BeginRun();
    int index = 0;
    LoopHelper.Instance().TryLoop(Loop, () => Test.PlayCareer(index++), Test.Careers, MillisecondsAFrame, Show);
    Refresh();
  }

  private void Show() {
    Test.SaveLog();
    // `PlayCareer` clears the spins at its start, so these are the last career's only.
    List<CareerSpin> spins = Test.Spins;
    CareerChart.Show(Line(spin => spin.Upper), Line(spin => spin.Lower), Line(spin => spin.Extreme), Line(spin => spin.CreditAfter));
    // A spin that rises several levels gives a single row, with the level reached.
    Levels.Show(
      from spin in spins
      where spin.LevelAfter > spin.Level
      select new Row($"Level {spin.LevelAfter} with spin {spin.Spin:#,0}",
        $"bet {Short(spin.Bet)}  ·  reward {Short(spin.Reward)}  ·  coins {Short(spin.CreditAfter)}"));
    // Without any spin, such as when the bet isn't below the starting coins, the result is null
    // and the page names the machine again.
    _result = spins is not [.., var last] ? null
      : $"Level {last.LevelAfter} and {Short(last.CreditAfter)} coins after {last.Spin:#,0} spins. "
        + $"{Test.m_logs.Count:#,0} lines in logs/{SlotLogTest.FileName}";

    List<long> Line(Converter<CareerSpin, long> amount) => spins.ConvertAll(amount);

    static string Short(long coins) => StringHelper.FormatNumberToShortString(coins);
  }
}
