namespace Morvane.Game.Slots.PayTables;

/// <summary>A paytable with a second page, for what the machine has beyond its lines. The layout says which one comes first.</summary>
public class TwoPagePayTable : PayTable {
  public SceneObject Page1, Page2;
  public Button OpenPage1Button, OpenPage2Button;

  public void Page1Click() => (Page1.Active, Page2.Active) = (true, false);

  public void Page2Click() => (Page1.Active, Page2.Active) = (false, true);

  protected override void OnCreate() {
    base.OnCreate();
    OpenPage1Button.Click.Add(Page1Click);
    OpenPage2Button.Click.Add(Page2Click);
    OpenPage1Button.Click.Add(() => ButtonClick.Report(this, nameof(Page1Click)));
    OpenPage2Button.Click.Add(() => ButtonClick.Report(this, nameof(Page2Click)));
  }
}
