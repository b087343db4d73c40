/*
 * Switches between the pages of the panel and shows or hides the debug buttons, keeping both
 * choices in a stored Choices object. OnCreate loads them and connects the controls; OnFirstFrame
 * then applies them.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Storage.Persistent;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester;

/// <summary>Which page of the panel is open, and whether the debug buttons lie over the game. Both outlast a restart.</summary>
public sealed class TesterTabs : PersistentComponent<TesterTabs.Choices> {
  private Choices _choices = new();

  public Button[] Tabs;
  public SceneObject[] Pages;
  public SceneObject Marker;
  public Switch ButtonsSwitch;

  protected override void OnCreate() {
    base.OnCreate();
    Load();
    // Tabs and pages belong together by index, so both arrays need the same order.
    foreach (var (page, tab) in Tabs.Index()) tab.Click.Add(() => Open(page));
    ButtonsSwitch.Changed.Add(ShowButtons);
  }

  protected override void OnFirstFrame() {
    // A stored number may lie beyond the pages there are now, so it is brought into range.
    Open(Math.Clamp(_choices.Page, 0, Pages.Length - 1));
    // Finishes the slide that Open has just begun, so the marker stands at its tab from the start.
    Tweens.Kill(Marker, complete: true);
    ShowButtons(ButtonsSwitch.IsOn = _choices.AreButtonsShown);
  }

  protected override void OnLoaded(Choices loadeData) => _choices = loadeData;

  protected override Choices OnSave() => _choices;

  private void Open(int page) {
    _choices.Page = page;
    for (int i = 0; i < Pages.Length; i++) Pages[i].Active = i == page;
    Tweens.Kill(Marker);
    // Multiplied by the clock's scale to make up for a faster game: at four times the speed, .48 s
    // of game time pass in .12 s.
    Marker.MoveTo(Tabs[page].Object.At, .12 * Clock.Scale);
  }

  private void ShowButtons(bool areShown) => GuiButtonManager.Init().m_GuiLayerView.Object.Active = _choices.AreButtonsShown = areShown;

  public sealed class Choices {
    public int Page;
    public bool AreButtonsShown;
  }
}
