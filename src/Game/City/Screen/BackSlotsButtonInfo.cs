/*
 * Pops the hint up from nothing and shrinks it away again, as long as the player's session number
 * and a count of showings kept in this component allow it.
 */
using Morvane.Engine.Input;

namespace Morvane.Game.City.Screen;

/// <summary>Shows a new player the way back to the machines. Any press puts it away.</summary>
public sealed class BackSlotsButtonInfo : Component {
  private const double Seconds = .5;

  private int currentSessionShowCount;

  public bool isShown { get; private set; }

  public void Show() {
    var limits = AllDefinitions.Onboarding;
    if (isShown || ProfileHelper.GetPlayerSession() > limits.GO_BACK_TO_MENU_FROM_CITY_INFO_SESSIONS) return;
    if (currentSessionShowCount > limits.GO_BACK_TO_MENU_FROM_CITY_INFO_IMPRESSIONS_PER_SESSION) return;
    currentSessionShowCount++;
    isShown = Object.Active = true;
    Rest();
    Object.ScaleFrom(0, Seconds).Ease(Eases.OutBack);
  }

  public void Hide() {
    if (!isShown) return;
    // Cleared before the shrinking ends, so another press doesn't restart it and Show can already
    // begin anew.
    isShown = false;
    Rest();
    Object.ScaleTo(0, Seconds).Ease(Eases.OutQuart).OnComplete(() => Object.Active = false);
  }

  public void ShowHide() {
    if (isShown) Hide();
    else Show();
  }

  protected override void OnCreate() => Object.Active = false;

  protected override void OnFrame() {
    if (Pointer.WasPressed) Hide();
  }

  /// <summary>
  /// Both animations start from full size. A shrink left running would still switch off a hint that
  /// was just shown again.
  /// </summary>
  private void Rest() {
    Tweens.Kill(Object);
    Object.LocalScale = Vector3.One;
  }
}
