using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Says that all seven bars have been full, and what the free spins are for.</summary>
public sealed class AphroditeStartWindow : SlotPopup {
  public Button StartPopupButton;

  protected override void OnCreate() {
    base.OnCreate();
    StartPopupButton.Click.Add(() => ButtonClick.Report(this, nameof(ClosePopup)));
    StartPopupButton.Click.Add(ClosePopup);
  }
}
