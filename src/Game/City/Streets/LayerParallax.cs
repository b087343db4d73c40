namespace Morvane.Game.City.Streets;

/// <summary>One plane of the city's picture. Far ones move less than near ones, and all spread apart when the view draws back.</summary>
public class LayerParallax : Component {
  public float _ScaleDefault = 1;
  public bool _IgnoreDefaultScale;

  /// <summary>A smaller one is nearer.</summary>
  public float _OrderingZ;

  /// <summary>1 moves with the city, 0 stands still on the screen.</summary>
  public float _MoveSpeed;

  /// <summary>Size and height follow the zoom: "start" is the close view, "end" the far one.</summary>
  public bool _OverrideByGlobalZoom;
  public float StartScale = 1.1f, EndScale = .9f, StartY = 275, EndY = 322;

  /// <summary>They are meant as they are seen, whatever the city's own scale.</summary>
  public bool _IgnoreRootScale;

  public void Refresh() {
    if (!_IgnoreDefaultScale) Object.LocalScale = new(_ScaleDefault, _ScaleDefault, 1);
    Object.LocalPosition = Object.LocalPosition with { Z = _OrderingZ };
  }

  /// <param name="closeness">0 in the far view, 1 in the close one.</param>
  public void Zoom(float closeness, float rootScale) {
    if (!_OverrideByGlobalZoom) return;
    float root = _IgnoreRootScale ? rootScale : 1, scale = float.Lerp(EndScale, StartScale, closeness) / root;
    Object.LocalScale = new(scale, scale, 1);
    Object.At = Object.At with { Y = float.Lerp(EndY, StartY, closeness) / root };
  }

  public void Shift(float contentX) => Object.At = Object.At with { X = contentX * _MoveSpeed - contentX };
}

/// <summary>A street. Its buildings stand between two marks, and are drawn by their depth.</summary>
public sealed class LayerBuilding : LayerParallax {
  public SceneObject _DimensionLeft, _DimensionRight;

  /// <summary>The air before a far street colours its buildings, so that those before them stand out.</summary>
  public Color Haze = Color.White;

  public float LeftX => _DimensionLeft.At.X;
  public float RightX => _DimensionRight.At.X;

  protected override void OnCreate() => Object.IsOrderRoot = true;
}
