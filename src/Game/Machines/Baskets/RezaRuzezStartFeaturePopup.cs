using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Baskets;

/// <summary>Tells that the baskets were won, and how they are played.</summary>
public sealed class RezaRuzezStartFeaturePopup : SlotPopup {
  public Button ClaimButton;

  protected override void OnCreate() {
    base.OnCreate();
    ClaimButton.Click.Add(() => ButtonClick.Report(this, nameof(ClosePopup)));
    ClaimButton.Click.Add(ClosePopup);
  }
}
