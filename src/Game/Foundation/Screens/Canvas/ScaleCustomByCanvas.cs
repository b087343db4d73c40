namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Gives an object that stands beside the canvas the scale of the canvas, once.</summary>
public sealed class ScaleCustomByCanvas : Component {
  protected override void OnFirstFrame() => Object.LocalScale *= ScreenSizeHelper.GetCanvasScale();
}
