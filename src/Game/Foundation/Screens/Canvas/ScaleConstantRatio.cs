namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Keeps the proportions of an object with all below it on the stretched canvas, for as long as it is enabled.</summary>
public sealed class ScaleConstantRatio : Component {
  protected override void OnEnable() => Object.KeepsShape = true;

  protected override void OnDisable() => Object.KeepsShape = false;
}
