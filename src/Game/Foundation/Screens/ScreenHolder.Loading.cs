using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Images;

namespace Morvane.Game.Foundation.Screens;

/// <summary>The cover over a screen that takes long to open.</summary>
public sealed partial class ScreenHolder {
  private const double CoverSeconds = .1, UncoverSeconds = .2;

  private int _framesCovered;

  /// <summary>A popup came over the screen before it had been painted.</summary>
  private bool _isScreenUnseen;

  /// <summary>The loading picture, made by the start-up.</summary>
  public SceneObject? PreloaderContailer;

  /// <summary>A screen waits under the cover for its pictures.</summary>
  public bool IsLoading => _framesCovered > 0;

  /// <summary>Covers everything with a dark, blurred picture of what is on the screen now.</summary>
  public void ShowLoading() {
    if (PreloaderContailer == null) return;
    HideLoading();
    Cover(PopupBackdrop.Blurred(), new(.4f, .4f, .4f), isWaiting: true);
    PreloaderContailer.Opacity = 0;
    PreloaderContailer.FadeTo(1, CoverSeconds);
  }

  public void HideLoading() {
    _isScreenUnseen |= IsLoading;
    _framesCovered = 0;
    if (PreloaderContailer == null) return;
    Tweens.Kill(PreloaderContailer);
    PreloaderContailer.Active = false;
    PreloaderContailer.GetOrAdd<Image>().Picture = null;
  }

  /// <summary>
  /// Readies the cover for a screen that is about to open: the loading picture stays over one that waited for it, else the screen that
  /// is left stands still until the next one is painted.
  /// </summary>
  private void CoverOpening(bool hasWaited) {
    if (!hasWaited) HideLoading();
    if (PreloaderContailer == null) return;
    if (!hasWaited && _currentScreenItem is not null) Cover(ScreenshotHelper.TakeScreenshotFullScreen(), Color.White, isWaiting: false);
    (_framesCovered, _isScreenUnseen) = (1, false);
    Afterimage.End();
  }

  /// <summary>The last popup is about to close: its picture stays until the screen beneath can be shown whole.</summary>
  private void CoverUnseenScreen() {
    if (!_isScreenUnseen || PreloaderContailer == null) return;
    Cover(ScreenshotHelper.TakeScreenshotFullScreen(), Color.White, isWaiting: false);
    (_framesCovered, _isScreenUnseen) = (1, false);
  }

  private void Cover(Picture? picture, Color tint, bool isWaiting) {
    var image = PreloaderContailer!.GetOrAdd<Image>();
    image.Picture = picture;
    image.Color = tint;
    PreloaderContailer.GetOrAdd<ScaleImageFullscreen>();
    if (PreloaderContailer.Find("Sign") is var sign && sign != null) sign.Active = isWaiting;
    PreloaderContailer.Opacity = 1;
    PreloaderContailer.Active = true;
  }

  /// <summary>Something that is no part of the view on top keeps the pointer from it, and so the back key too.</summary>
  private bool IsCovered =>
    HitTest.Find(Vector2.Zero) is Blocker cover && cover.Object.GetInParents<ScreenView>() != TopView;

  /// <summary>The first frame of a screen asks for its pictures; the cover stays until those that it shows are painted.</summary>
  private void UncoverWhenPainted() {
    if (_framesCovered == 0 || ++_framesCovered <= 2 || !Pictures.AllSeenReady) return;
    if (World.Photographer is not null) Sweeping.Settle();
    _framesCovered = 0;
    Tweens.Kill(PreloaderContailer!);
    PreloaderContailer!.FadeTo(0, UncoverSeconds).OnComplete(HideLoading);
  }
}
