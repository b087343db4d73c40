namespace Morvane.Game.Effects;

/// <summary>Hides its object and others a while after it has appeared, or destroys them.</summary>
public sealed class AutoDestroy : Component {
  private double m_TimeToHide;

  /// <summary>The countdown runs only while this is set.</summary>
  public bool _AutoHideActive;
  public float _TimeToHide = 1;
  public bool _UnScaledTime;
  public SceneObject[] _TargetObjects = [];

  /// <summary>Destroys the own object, and the targets.</summary>
  public bool _AutoDestroy, _AutoDestroyChildreen;

  protected override void OnEnable() => m_TimeToHide = _TimeToHide;

  protected override void OnFrame() {
    if (!_AutoHideActive || (m_TimeToHide -= _UnScaledTime ? Clock.UnscaledDelta : Clock.Delta) > 0) return;
    End(Object, _AutoDestroy);
    foreach (var target in _TargetObjects) End(target, _AutoDestroyChildreen);
  }

  private static void End(SceneObject thing, bool destroy) {
    if (thing == null) return;
    thing.Active = false;
    if (destroy) thing.Destroy();
  }
}
