using Morvane.Engine.Scene;

namespace Morvane.Game.Effects;

/// <summary>Removes its object after a while.</summary>
public sealed class AutoDestroy : Component {
  public float _TimeToHide = 1;

  protected override void OnEnable() => Object.Destroy(_TimeToHide);
}
