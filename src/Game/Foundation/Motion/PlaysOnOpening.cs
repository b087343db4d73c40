namespace Morvane.Game.Foundation.Motion;

/// <summary>
/// Starts the clip of its object when the popup opens, and not when another popup has only left it. The clip waits for the picture: else
/// a large one would come after its clip, and with a cut.
/// </summary>
public sealed class PlaysOnOpening : Component {
  private AnimationBasic _clip;
  private bool _waits;

  protected override void OnCreate() {
    _clip = Get<AnimationBasic>()!;
    Object.GetInParents<ScreenView>()!.SignalInitComplete.Add(Begin);
  }

  protected override void OnFrame() {
    if (!_waits) return;
    _waits = Get<Image>() is { IsReady: false };
    if (_waits) _clip.PauseCurrentAnimation();
    else _clip.ContinueCurrentAnimation();
  }

  private void Begin() {
    _clip.PlayOnIndexForce();
    _waits = true;
  }
}
