namespace Morvane.Game.Foundation.Screens;

/// <summary>
/// The base of every screen and popup. Each showing runs <see cref="Init"/> (still hidden), the opener's own preparation,
/// OnEnable and <see cref="FadeIn"/>; each hiding <see cref="FadeOut"/> and OnDisable. The view is made once and kept.
/// </summary>
public abstract partial class ScreenView : Component {
  private SceneObject? _background;

  /// <summary>A popup covers what lies beneath with a blurred, tinted picture of it.</summary>
  public bool EnableRenderBackground = true;

  /// <summary>The layout's own tint of that picture, in place of the opener's.</summary>
  public bool OverrideColorFromEditor;
  public Color Color = Color.White;

  public bool IsOpened => IsActiveAndEnabled;

  /// <summary>Its listeners stay from one showing to the next.</summary>
  public Signal SignalInitComplete { get; } = new();

  /// <summary>The listeners of these two are forgotten whenever the view is hidden, also by a popup that only covers it.</summary>
  public Signal SignalFadeInComplete { get; } = new();
  public Signal SignalFadeOutComplete { get; } = new();

  public virtual void Init() => SignalInitComplete.Dispatch();

  /// <summary>For the tester's browser, which opens a view alone: gives it what its opener would. See <see cref="AloneAttribute"/>.</summary>
  public virtual void SetSampleParams() { }

  public virtual void FadeIn() => SignalFadeInComplete.Dispatch();

  public virtual void FadeOut() {
    _background.DestroySave();
    _background = null;
    SignalFadeOutComplete.Dispatch();
  }

  /// <summary>Whether the back key may close this popup.</summary>
  public virtual bool CanClose() => true;

  /// <summary>While the machine spins by itself this popup answers itself, after a time of its own.</summary>
  public virtual bool AnswersItself => false;

  /// <summary>The back key on a full screen, or on a popup that it may not close.</summary>
  public virtual void NavigationBackClicked() { }

  /// <param name="normal">Takes the picture sharp and large.</param>
  /// <param name="color">The tint, 0xRRGGBBAA.</param>
  public virtual void RenderBackground(bool normal, uint color) {
    if (!EnableRenderBackground) return;
    if (_background == null) _background = PopupBackdrop.Create(Object).Object;
    var image = _background.Get<Image>()!;
    image.Picture = normal ? PopupBackdrop.Sharp() : PopupBackdrop.Blurred();
    image.Color = OverrideColorFromEditor ? Color : Color.FromRgba(color);
  }

  protected override void OnDisable() {
    SignalFadeInComplete.RemoveAll();
    SignalFadeOutComplete.RemoveAll();
  }
}
