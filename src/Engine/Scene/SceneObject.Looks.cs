using Morvane.Engine.Graphics;

namespace Morvane.Engine.Scene;

/// <summary>What an object does to the looks of itself and of all below it.</summary>
public sealed partial class SceneObject {
  private Color _tint = Color.White;

  /// <summary>Multiplies the colours of this object and of all below it.</summary>
  public Color Tint {
    get => _tint;
    set => _tint = value;
  }

  /// <summary>1 shows the object and all below it whole, 0 hides them.</summary>
  public float Opacity {
    get => _tint.A;
    set => _tint.A = value;
  }

  /// <summary>Has every picture painted that the object and those below it can show, also while they are hidden.</summary>
  public void LoadPictures() {
    foreach (var graphic in AllInChildren<UI.Graphic>(inactive: true)) _ = graphic.IsReady & (graphic.Shading?.IsReady ?? true);
  }

  /// <summary>Above 0 it is drawn after everything else of its screen or popup, lower orders first.</summary>
  public int Order { get; set; }

  /// <summary>Orders count within this object: a screen or a popup.</summary>
  public bool IsOrderRoot { get; set; }
}
