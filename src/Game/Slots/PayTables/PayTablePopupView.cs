/*
 * Builds the paytable of the slot screen's machine inside the panel, anew with each Init, so that
 * it fits the machine and bet of that moment. The button and back navigation both leave through
 * OnBackButtonClicked, which reports the press, and Exit, which destroys the paytable before
 * closing the popup.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Slots.PayTables;

/// <summary>What each symbol of a machine pays at the present bet. Write the machine into the slot screen, then show it.</summary>
[ScreenViewPath("PayTablePopup")]
[Alone(Machine = SlotsFactory.SlotDefMultiplay)]
public sealed class PayTablePopupView : ScreenView {
  public SceneObject Panel;
  public Button BackButton;
  public PayTable? PayTable;

  public override void Init() {
    base.Init();
    var machine = LevelScreenView.Instance._CurrentSlotsDefinition;
    if (PayTable != null) PayTable.Object.Destroy();
    // The machine's layout must have a PayTable on its root, as the result is used unchecked.
    PayTable = Layouts.Create(machine._PayTablePrefabId, Panel).Get<PayTable>()!;
    PayTable.Object.MoveToFirst();
    PayTable.Init(machine);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel);

  public override void NavigationBackClicked() => OnBackButtonClicked();

  protected override void OnCreate() => BackButton.Click.Add(OnBackButtonClicked);

  private void OnBackButtonClicked() {
    ButtonClick.Report(this);
    Exit();
  }

  private void Exit() {
    if (PayTable != null) PayTable.Object.Destroy();
    ScreenHolder.Instance.CloseLastPopup();
  }
}
