using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Game.Foundation.Screens;

/// <summary>What covers the game behind a popup.</summary>
public static class PopupBackdrop {
  /// <summary>Lays an image over the whole window, below all else that the popup holds.</summary>
  public static Image Create(SceneObject popup) {
    var backdrop = new SceneObject("~DynamicBackground", popup);
    backdrop.MoveToFirst();
    var image = backdrop.Add<Image>();
    backdrop.Add<ScaleImageFullscreen>();
    return image;
  }
}
