using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Game.Foundation.Screens;

/// <summary>The cover over a screen that takes long to open.</summary>
public sealed partial class ScreenHolder {
  private int _framesCovered;

  /// <summary>The loading picture, made by the start-up.</summary>
  public SceneObject? PreloaderContailer;

  /// <summary>Covers everything with a dark, blurred picture of what is on the screen now.</summary>
  public void ShowLoading() {
    if (PreloaderContailer == null) return;
    HideLoading();
    var image = PreloaderContailer.GetOrAdd<Image>();
    PreloaderContailer.GetOrAdd<ScaleImageFullscreen>();
    image.Picture = PopupBackdrop.Blurred();
    image.Color = new(.4f, .4f, .4f);
    PreloaderContailer.Active = true;
  }

  public void HideLoading() {
    _framesCovered = 0;
    if (PreloaderContailer != null) PreloaderContailer.Active = false;
  }

  /// <summary>Something that is no part of the view on top keeps the pointer from it, and so the back key too.</summary>
  private bool IsCovered =>
    HitTest.Find(Vector2.Zero) is Blocker cover
    && cover.Object.GetInParents<ScreenView>() != (_openedPopups.Count > 0 ? _openedPopups[^1] : _currentScreenItem)?.Screen;

  /// <summary>The first frame of a screen asks for its pictures; the cover stays until they are painted.</summary>
  private void UncoverWhenPainted() {
    if (_framesCovered > 0 && ++_framesCovered > 2 && Pictures.AllReady) HideLoading();
  }
}
