using Morvane.Engine.Input;
using Morvane.Game.Effects;

namespace Morvane.Game.Lobby.Menu;

/// <summary>An arrow at the edge of a list, for as long as more lies beyond that edge. A press on it goes there.</summary>
public sealed class ScrollHint : Lingering {
  private const float WorthAHint = 30;

  public ScrollView List;
  public Button Arrow;

  /// <summary>How far a press scrolls: to the right if positive.</summary>
  public float Step;

  private Vector2 Way => new(-Step, 0);

  protected override void OnCreate() {
    base.OnCreate();
    Arrow.Click.Add(() => List.GlideBy(Way));
    Arrow.Turns = List;
  }

  protected override void OnFrame() {
    var at = List.Inside(List.Content.At);
    if (Vector2.Distance(at, List.Inside(at + Way)) > WorthAHint) Show();
    else Hide();
    Arrow.Object.Active = IsShown || Object.Opacity > 0;
    base.OnFrame();
  }

  protected override void OnGone() { }
}
