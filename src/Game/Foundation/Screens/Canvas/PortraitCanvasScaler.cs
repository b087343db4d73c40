namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>An upright canvas. It is fitted at its first frame, and after that only when it is asked to.</summary>
public sealed class PortraitCanvasScaler : CanvasScalerCustom {
  public PortraitCanvasScaler() => (_RefrenceWidth, _RefrenceHeight) = (DEFAULT_HEIGHT, DEFAULT_WIDTH);

  protected override void OnFirstFrame() => Refresh();

  protected override void OnFrame() { }
}
