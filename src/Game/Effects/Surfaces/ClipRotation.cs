using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Surfaces;

/// <summary>Turns the object's picture, not the object, and cuts it off below a level line: rays behind a horizon.</summary>
public class ClipRotation : UpdateInEditorCore {
  /// <summary>Degrees against the clock, and so many more each second.</summary>
  public float _Rotation, _RotationSpeed;

  /// <summary>The share of the height that is hidden, from the bottom.</summary>
  public float _ClipY;

  private Image? _image;

  public void Refresh() {
    if (_image != null) (_image.FillWay, _image.FillAmount) = (FillWay.FromTop, 1 - _ClipY);
  }

  protected override void OnCreate() => _image = Get<Image>();

  protected override void OnEnable() {
    base.OnEnable();
    Refresh();
  }

  protected override void OnDisable() {
    base.OnDisable();
    if (_image == null) return;
    _image.FillWay = FillWay.None;
    _image.Pose.Rest(atOnce: true);
  }

  protected internal override void OnUpdate() {
    _Rotation += (float)Clock.Delta * _RotationSpeed;
    if (_image != null) _image.Pose[""].Stance.Turn = _Rotation;
  }
}

public sealed class ClipRotationold : ClipRotation;

/// <summary>Turns the object's picture by so many degrees a second, and leaves it so when it is disabled.</summary>
public sealed class ShaderRotationOld : Component {
  public float _RotationSpeed;

  private float _angle;

  protected override void OnEnable() => OnFrame();

  protected override void OnFrame() {
    if (Get<Image>() is { } image) image.Pose[""].Stance.Turn = _angle;
    _angle = (_angle + (float)Clock.Delta * _RotationSpeed) % 360;
  }
}
