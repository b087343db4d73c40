namespace Morvane.Game.Foundation.Motion;

/// <summary>Starts the clip of its object when the popup opens, and not when another popup has only left it.</summary>
public sealed class PlaysOnOpening : Component {
  protected override void OnCreate() => Object.GetInParents<ScreenView>()!.SignalInitComplete.Add(Get<AnimationBasic>()!.PlayOnIndexForce);
}
