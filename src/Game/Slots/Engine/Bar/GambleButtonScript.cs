using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Offers to risk a win. It is there only while somebody answers it.</summary>
public sealed class GambleButtonScript : Component {
  public Button RiskButton;

  public void SetActiveRiskButton(bool enable) => Object.Active = enable;

  public void SetInteractableRiskButton(bool interactable) => RiskButton.Interactable = interactable;

  public void AddListenerOnClick(Action onClick) {
    RiskButton.Click.Add(onClick);
    SetActiveRiskButton(true);
  }

  public void RemoveListenerOnClick(Action onClick) {
    RiskButton.Click.Remove(onClick);
    SetActiveRiskButton(false);
  }

  protected override void OnCreate() => SetActiveRiskButton(false);
}
