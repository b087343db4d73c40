using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Engine.UI;

namespace Morvane.Game.Slots.Engine.Bar;

public sealed class SpinButtonScript : Component {
  public enum States { Spin = 1, AutoSpin = 2, Collect = 3 }
  public Button SpinButton;
  public Label _bigText;
  public void SetState(int state) => _bigText.Text = (States)state switch { States.Collect => "COLLECT", States.AutoSpin => "STOP", _ => "SPIN" };
  protected override void OnCreate() => SpinButton.Click.Add(() => LevelScreenView.Instance.CurrentLevelEngine!.SpinButtonClick());
}

public sealed class BetPlusButtonScript : Component {
  public readonly Signal SIGNAL_CLICK = new();
  public Button BlusBetBonusButton;
  protected override void OnCreate() => BlusBetBonusButton.Click.Add(SIGNAL_CLICK.Dispatch);
  public void SetInteractable(bool interactable) => BlusBetBonusButton.Interactable = interactable;
  public void HideNewBetUnlocked() { }
}

public sealed class GambleButtonScript : Component {
  public Button RiskButton;
  public void SetActiveRiskButton(bool enable) => RiskButton.Object.Active = enable;
  public void AddListenerOnClick(Action onClick) => RiskButton.Click.Add(onClick);
  public void RemoveListenerOnClick(Action onClick) => RiskButton.Click.Remove(onClick);
}
