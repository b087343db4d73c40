/*
 * Gives the popups that announce an event their common entrance, buttons and countdown. The main
 * button runs OnButtonClicked, which looks up the machine of the stored event and hands it to
 * ItemPlayButtonClick to open. The devil's and the angel's popups add a row of hearts, prepared in
 * OnCreate and filled from the profile in OnEnable.
 */
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents.Items;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.LiveEvents.Popups;

/// <summary>Announces the event that runs, and leads into it.</summary>
public abstract class LiveOpsStartPopup : ScreenView {
  private readonly LiveOpsCountdown _countdown = new();

  public SceneObject m_Panel;
  public Button m_Button, m_CloseButton;
  public Label? m_Timer;

  public override void FadeIn() => PopupEntrance.DropIn(m_Panel);

  protected virtual void ItemPlayButtonClick(SlotsDefinition definition) {
    ButtonClick.Report(this);
    LevelScreenView.OpenSlot(definition.SlotId);
  }

  protected virtual void OnCloseButtonClicked() => ButtonClick.Close(this);

  protected virtual void OnButtonClicked() {
    ScreenHolder.Instance.CloseAllPopups();
    // An event whose SlotID has no machine in the catalogue only closes the popups.
    if (SlotsFactory.GetDefinition(GameModel.Instance.GameState.LiveOps.SlotID) is { } machine) ItemPlayButtonClick(machine);
  }

  protected override void OnCreate() {
    m_Button.Click.Add(OnButtonClicked);
    m_CloseButton.Click.Add(OnCloseButtonClicked);
    // It must not promise one event and open the next.
    LiveOpsController.NewEventSignal.Add(Close);
  }

  protected override void OnFrame() {
    // The label is optional; a popup without one simply shows no countdown.
    if (m_Timer != null) _countdown.Show(m_Timer);
  }
}

[ScreenViewPath("Prefabs/LiveOps/LiveOpsDevilPopup")]
public sealed class LiveOpsDevilPopup : LiveOpsStartPopup {
  public LifeComponentScript Progress;

  protected override void OnCreate() {
    base.OnCreate();
    Progress.Init();
  }

  /// <summary>
  /// Read anew each time the popup is enabled, from the same record as the tile in the lobby.
  /// </summary>
  protected override void OnEnable() => Progress.RefreshLife(DevilLiveOps.devilData.HPCurrent, FirstSet: true, animate: false);
}

[ScreenViewPath("Prefabs/LiveOps/LiveOpsAngelPopup")]
public sealed class LiveOpsAngelPopup : LiveOpsStartPopup {
  public LifeComponentScript Progress;

  protected override void OnCreate() {
    base.OnCreate();
    Progress.Init();
  }

  protected override void OnEnable() => Progress.RefreshLife(AngelNewLiveOps.Collected, FirstSet: true, animate: false);
}

/// <summary>
/// Needs nothing beyond the base, as its event reports no progress to draw.
/// </summary>
[ScreenViewPath("Prefabs/LiveOps/LiveOpsGoldenPyramidPopup")]
public sealed class LiveOpsGoldenPyramidPopup : LiveOpsStartPopup;
