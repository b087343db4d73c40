using Morvane.Engine.Input;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Slots.Engine;

/// <summary>
/// Lets autoplay go on where nobody is there to answer: between two spins a popup is refused, within a spin its main button is pressed.
/// Whoever has pressed anything since it came is there, and decides himself.
/// </summary>
public sealed class Unattended : Component {
  private const double Patience = 8;

  /// <summary>From one press to the next in a window of the machine's own, as from basket to basket.</summary>
  private const double NextPatience = 3.5;

  /// <summary>What comes so soon after a press has been opened by it; some press slowly.</summary>
  private const double AnswerSeconds = 1;

  private Component? _window;
  private double _due, _pressedAt;
  private bool _isWatched;

  public MasterEngine Engine;

  protected override void OnFrame() {
    ScreenItem? popup = ScreenHolder.Instance._openedPopups.LastOrDefault();
    Component? window = popup != null ? popup.Screen : SlotPopup.OnTop;
    // A window of the machine's own layout hides the button.
    if (window == null && Engine.IsAutoSpin && !Engine.IsSpinning && !HitTest.Reaches(Engine.ListaBot.SpinButtonScript.SpinButton))
      window = Engine;
    if (!Engine.MayBeUnattended || Engine.IsSpinning && window == null) {
      (_window, _due, _isWatched) = (null, Clock.UnscaledNow + Patience, false);
      return;
    }
    if (Pointer.WasPressed) (_isWatched, _pressedAt) = (true, Clock.UnscaledNow);
    if (window != _window)
      (_window, _due, _isWatched) = (window, Clock.UnscaledNow + Patience, Clock.UnscaledNow - _pressedAt < AnswerSeconds);
    if (_isWatched || Clock.UnscaledNow < _due || popup is { Screen.AnswersItself: true }) return;
    _due = Clock.UnscaledNow + Patience;
    if (popup != null && Engine.IsSpinOver) ScreenHolder.Instance.NavigationBackClicked();
    // While nothing can be pressed, something is shown, and its end is to be read.
    else if (window != null && AutomaticTest.PressOn(window.Object) && popup == null) _due = Clock.UnscaledNow + NextPatience;
  }
}
