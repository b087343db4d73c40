/*
 * Cross-fades a background between pages by swapping the roles of two graphics, with _Front alone
 * deciding which is visible. New pictures go to the hidden one through SetHiddenIndex, then
 * FadeSwitch reveals it; Move pushes both, so they stay aligned during a fade.
 */
namespace Morvane.Game.Foundation.Screens.Backgrounds;

/// <summary>The pictures of one page, of which one is drawn by lot.</summary>
public sealed class SpriteArray {
  public Picture[] _Values = [];

  public Picture this[int key] {
    get => _Values[key];
    set => _Values[key] = value;
  }
}

/// <summary>One layer behind a list: two graphics that take turns, so that pages fade into each other.</summary>
public sealed class ScrollableBackground : Component {
  public MoveableGraphic _BackgroundFront, _BackgroundBack;
  public SpriteArray[] _ScrollSprites = [];
  public float _MoveSpeed = 1, _FadeTime = 1, _Opacity = 1;

  public bool _Front { get; private set; } = true;

  public MoveableGraphic GetVisibleBack() => _Front ? _BackgroundFront : _BackgroundBack;

  public MoveableGraphic GetHiddenBack() => _Front ? _BackgroundBack : _BackgroundFront;

  /// <summary>
  /// Wraps an index round the pages, below zero too, since the remainder keeps its sign: with 3
  /// pages, -1 gives -1 + 3 = 2. There must be at least one page.
  /// </summary>
  public int TrimIndex(int index) => (index % _ScrollSprites.Length + _ScrollSprites.Length) % _ScrollSprites.Length;

  public void SetVisbleIndex(int index) => GetVisibleBack().SetSprites(_ScrollSprites[TrimIndex(index)]._Values);

  public void SetHiddenIndex(int index) => GetHiddenBack().SetSprites(_ScrollSprites[TrimIndex(index)]._Values);

  public void FadeSwitch() {
    // Flips before fading, so that Fade raises the graphic hidden until now.
    _Front = !_Front;
    Fade(_FadeTime);
  }

  public void Move(Vector2 slide, float shift) {
    _BackgroundFront.MoveGraphic(slide, _MoveSpeed, shift);
    _BackgroundBack.MoveGraphic(slide, _MoveSpeed, shift);
  }

  protected override void OnFirstFrame() => Fade(seconds: 0);

  private void Fade(float seconds) {
    GetVisibleBack().DOFade(_Opacity, seconds);
    GetHiddenBack().DOFade(0, seconds);
  }
}
