namespace Morvane.Game.Tester.Widgets;

/// <summary>Something on the tester's panel that keeps itself up to date while it is seen.</summary>
public abstract class TesterPage : Component {
  private const double Pause = .25;

  private double _next;

  protected void CloseMenu() => Object.GetInParents<DebugMenu>()!.Close();

  protected abstract void Refresh();

  protected override void OnEnable() => Refresh();

  protected override void OnFrame() {
    if (Clock.UnscaledNow < _next) return;
    _next = Clock.UnscaledNow + Pause;
    Refresh();
  }
}
