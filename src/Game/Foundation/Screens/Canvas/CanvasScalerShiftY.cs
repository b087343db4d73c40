namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Shrinks and lifts some objects so that they leave a band at the bottom free.</summary>
public class CanvasScalerShiftY : Component {
  /// <summary>The band, in pixels.</summary>
  public float _ShiftYBottom;

  public SceneObject[] _ScrollItems = [];

  public float _ScaleFactor { get; private set; } = 1;

  /// <summary>Of the window, when this was made.</summary>
  protected float m_Height { get; private set; }

  /// <summary>The share of the band that counts for the lift.</summary>
  protected virtual float Lift => Math.Min(1, 480 / m_Height);

  public void Refresh() {
    _ScaleFactor = (m_Height - _ShiftYBottom) / m_Height;
    foreach (SceneObject item in _ScrollItems) {
      item.At = new(0, Lift * _ShiftYBottom / 2);
      item.LocalScale = item.LocalScale with { X = _ScaleFactor, Y = _ScaleFactor };
    }
  }

  protected override void OnCreate() => m_Height = Math.Max(1, World.ScreenSize.Y);
}

/// <summary>Lifts by all of the band, and in high windows by as much as the objects have shrunk less.</summary>
public sealed class CanvasScalerAdvanced : CanvasScalerShiftY {
  protected override float Lift => m_Height > 800 ? _ScaleFactor : 1;
}
