/*
 * Shows the tester a list of views grouped by floor, read anew each time the page is enabled.
 * Pressing a row closes the debug menu and has `Screens` open the view after a short delay.
 */
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Browser;

/// <summary>Lists every screen and popup of the game, and opens the one that is pressed.</summary>
public sealed class ShowScreenScript : Component {
  public RowList List;
  public Label Count;
  public Button ClosePopups;

  public List<Screens> AllScreens { get; private set; } = [];

  public void RefreshScreenIds() => AllScreens = Screens.FindAll();

  protected override void OnCreate() => ClosePopups.Click.Add(() => {
    Screens.ClosePopups();
    Object.GetInParents<DebugMenu>()!.Close();
  });

  protected override void OnEnable() {
    RefreshScreenIds();
    Count.Text = $"{AllScreens.Count} views, {AllScreens.Count(screen => screen.Never is null)} of which can stand alone";
    // Floors and the views in them go by name, each floor under a heading in capitals.
    List.Show(AllScreens.GroupBy(screen => screen.Floor).OrderBy(floor => floor.Key)
      .SelectMany(floor => floor.OrderBy(screen => screen.ScreenId.Name).Select(RowOf)
        .Prepend(new(floor.Key.ToUpperInvariant(), Tone: Tone.Heading))));
  }

  /// <summary>
  /// A view that can't stand alone shows the reason in place of its path and has no press action.
  /// </summary>
  private Row RowOf(Screens screen) => screen.Never is { } reason
    ? new(screen.ScreenId.Name, reason, Tone.Quiet, Indent: 1)
    : new(screen.ScreenId.Name, screen.Path ?? "", Indent: 1, Press: () => {
      Object.GetInParents<DebugMenu>()!.Close();
      screen.ShowScreen();
    });
}
