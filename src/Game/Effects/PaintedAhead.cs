namespace Morvane.Game.Effects;

/// <summary>Has the object's hidden pictures painted as it appears, so that no gap shows when a clip puts one in the place of another.</summary>
public sealed class PaintedAhead : Component {
  protected override void OnEnable() => Object.LoadPictures();
}
