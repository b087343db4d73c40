using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Offers to risk a win that waits to be collected.</summary>
public sealed class GambleButtonScript : Component {
  public enum ButtonState { Enable = 0, Disable = 1, Interactable = 2, NonInteractable = 3 }

  /// <summary>Told before the change.</summary>
  public readonly Signal<ButtonState> OnRiskButtonChangeState = new();

  public Button RiskButton;
  public DynamicMaterialAnimator _animator;

  /// <summary>Whether it blinks to be noticed.</summary>
  public bool CanBlink { set => _animator.Enabled = value; }

  public void SetActiveRiskButton(bool enable) {
    OnRiskButtonChangeState.Dispatch(enable ? ButtonState.Enable : ButtonState.Disable);
    Object.Active = enable;
  }

  public void SetInteractableRiskButton(bool interactable) {
    OnRiskButtonChangeState.Dispatch(interactable ? ButtonState.Interactable : ButtonState.NonInteractable);
    RiskButton.Interactable = interactable;
  }

  public void AddListenerOnClick(Action onClick) => RiskButton.Click.Add(onClick);

  public void RemoveListenerOnClick(Action onClick) => RiskButton.Click.Remove(onClick);

  protected override void OnCreate() => Object.Active = false;
}
