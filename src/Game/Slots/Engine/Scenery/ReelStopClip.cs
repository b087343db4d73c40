using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Plays the object's clip at each reel's stop.</summary>
public sealed class ReelStopClip : Component {
  protected override void OnCreate() {
    var animation = Get<AnimationBasic>()!;
    Object.GetInParents<MasterEngine>()!.OnCylinderStop.Add(_ => animation.PlayOnIndexForce());
  }
}
