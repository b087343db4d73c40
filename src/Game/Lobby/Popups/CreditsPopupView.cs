/*
 * Moves _ScrollerContainer up a little in each frame, once the delay that Init sets has run out,
 * and puts it back to Bottom when it has passed Top.
 */
namespace Morvane.Game.Lobby.Popups;

/// <summary>Rolls the names of those who made the game, again and again.</summary>
[ScreenViewPath("CreditsPopup")]
public sealed class CreditsPopupView : ScreenView {
  private const float Bottom = -750, Top = 231.47f, Speed = 50;

  private float m_StartDelay;

  public SceneObject Panel;
  public Button CloseButton;
  public SceneObject _ScrollerContainer;

  public override void Init() {
    m_StartDelay = 1.5f;
    MoveTo(Bottom);
    base.Init();
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() => CloseButton.Click.Add(CloseButtonClick);

  protected override void OnFrame() {
    // Runs on below zero once the wait is over; only the sign counts.
    m_StartDelay -= (float)Clock.Delta;
    if (m_StartDelay > 0) return;
    float y = _ScrollerContainer.At.Y + Speed * (float)Clock.Delta;
    // The way of 981.47 at 50 a second takes about 19.6 seconds a round.
    MoveTo(y > Top ? Bottom : y);
  }

  private void MoveTo(float y) => _ScrollerContainer.At = _ScrollerContainer.At with { Y = y };

  private void CloseButtonClick() => ButtonClick.Close(this);
}
