using Morvane.Engine.Input;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Streets;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.City.Markers;

/// <summary>A marker that hangs at a building and can be tapped.</summary>
public sealed class InGameButton : Component {
  private Building? _building;
  private float _offsetY;

  public SaveMouseDown _SaveMouseDown;
  public MovingWithObject _MovingWithObject;

  /// <summary>All that is seen of it; it grows out of the marker's tip.</summary>
  public SceneObject Body;

  public string _UniqId { get; set; } = "";

  /// <summary>Its building's view was replaced, or removed.</summary>
  public bool IsLost => _building == null;

  /// <param name="OffsetY">Above the building's foot, in the units of its street.</param>
  public void SetTarget(Building target, float OffsetY, ScrollView scrollRect) {
    (_building, _offsetY) = (target, OffsetY);
    _MovingWithObject.SetTarget(target.Object);
    _MovingWithObject.SetScrollContainer(scrollRect);
    OnFrame();
    _MovingWithObject.Refresh();
  }

  public Tween PopIn(double seconds) {
    Tweens.Kill(Body);
    Body.LocalScale = Vector3.One;
    return Body.ScaleFrom(0, seconds).Ease(Eases.OutBack);
  }

  public Tween PopOut(double seconds) {
    Tweens.Kill(Body);
    return Body.ScaleTo(0, seconds).Ease(Eases.OutQuart);
  }

  protected override void OnCreate() {
    _MovingWithObject.SetMoving(Object);
    _SaveMouseDown.HOVER.Add(over => Light(over ? 1.15f : 1));
    _SaveMouseDown.DOWN.Add(() => Light(.85f));
    _SaveMouseDown.UP.Add(() => Light(1));
  }

  protected override void OnFrame() {
    if (_building != null) _MovingWithObject._Offset.Y = (_offsetY + _building.Lift) * _building.Object.Parent!.LocalScale.Y;
  }

  private void Light(float light) => Body.Tint = new(light, light, light);
}
