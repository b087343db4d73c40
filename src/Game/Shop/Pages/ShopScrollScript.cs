/*
 * Moves the scroll content to whole pages. Buttons and snapping both go through ScrollToPage,
 * which sets CurrentPage at once and lets a tween follow, while OnFrame watches for the end of a
 * drag.
 */
using Morvane.Engine.Input;

namespace Morvane.Game.Shop.Pages;

/// <summary>Turns what a scroll view holds page by page, with two buttons, and snaps to the nearest page after a drag.</summary>
public sealed class ShopScrollScript : Component {
  private const double TurnSeconds = .3;
  private const float SlowEnoughToSnap = 20;

  private Tween? _turning;
  private float _mPrevPosition;

  /// <summary>How many pages there are, each as wide as the view.</summary>
  public int ScreenSize = 9;
  public ScrollView MainScrollbar;
  public Button NextButton, PrewButton;

  public int CurrentPage { get; private set; }

  private SceneObject SelectorContent => MainScrollbar.Content;

  public void ScrollNextPage() => ScrollToPage(CurrentPage + 1);

  public void ScrollPrewPage() => ScrollToPage(CurrentPage - 1);

  public void ScrollToPage(int page) {
    // Set before the movement ends, so a second press during a turn counts from the page being
    // approached.
    CurrentPage = Math.Clamp(page, 0, ScreenSize - 1);
    _turning?.Kill();
    MainScrollbar.StopMovement();
    _turning = SelectorContent.MoveXTo(PlaceOf(CurrentPage), TurnSeconds).Ease(Eases.Linear);
  }

  protected override void OnCreate() {
    NextButton.Click.Add(NextButtonClick);
    PrewButton.Click.Add(PrewButtonClick);
  }

  protected override void OnFrame() {
    UpdateButtons();
    // Distance since the last frame, not per second.
    float moved = Math.Abs(SelectorContent.At.X - _mPrevPosition);
    _mPrevPosition = SelectorContent.At.X;
    // A turn must not pull against the finger; killed, it also no longer holds up the snap after
    // release.
    if (MainScrollbar.IsDragged) _turning?.Kill();
    else if (moved <= SlowEnoughToSnap) ScreenSnap();
  }

  private float PlaceOf(int page) => -page * MainScrollbar.Object.Size.X;

  private void ScreenSnap() {
    // Without the tolerance a page at rest would start a new tween again and again.
    if (_turning is { IsAlive: true } || Math.Abs(SelectorContent.At.X - PlaceOf(CurrentPage)) < .01f) return;
    // Rounds to the nearest page: with a width of 100 and X at -260, 2.6 + .5 floors to 3.
    ScrollToPage((int)MathF.Floor(SelectorContent.At.X / PlaceOf(1) + .5f));
  }

  private void UpdateButtons() {
    PrewButton.Object.Active = CurrentPage > 0;
    NextButton.Object.Active = CurrentPage < ScreenSize - 1;
  }

  private void NextButtonClick() {
    ButtonClick.Report(this);
    ScrollNextPage();
  }

  private void PrewButtonClick() {
    ButtonClick.Report(this);
    ScrollPrewPage();
  }
}
