using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Bonus.LevelUps;

/// <summary>Shows the machines that a new level has opened, and the way there.</summary>
[ScreenViewPath("LevelUpUnlockSlotPopup")]
public sealed class LevelUpUnlockSlotView : UnlockPopupView {
  private const double AutoCloseSeconds = 8;

  private IReadOnlyList<SlotsDefinition> m_Definitions = [];

  public Button TryItButton;
  public Label TitleText, TryItText;

  public void SetParams(IReadOnlyList<SlotsDefinition> definitions) {
    m_Definitions = definitions;
    FillRow(definitions.Select(machine => machine._SpriteUnlockedIconUrl));
    (TitleText.Text, TryItText.Text) = definitions.Count == 1 ? ("NEW MACHINE", "PLAY NOW")
      : ("NEW MACHINES", ScreenHolder.Instance._currentScreenItem?.IsScreen<MainMenuScreenView>() == true ? "CONTINUE" : "TO THE LOBBY");
  }

  public override void SetSampleParams() => SetParams([SlotsFactory.GetDefinition(SlotsFactory.SlotDefBooks)!]);

  public override void Init() {
    base.Init();
    if (MasterEngine.Ins != null && MasterEngine.Ins.IsAutoSpin) After(AutoCloseSeconds, CloseButtonClick);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "unlock");

  protected override void OnCreate() {
    base.OnCreate();
    TryItButton.Click.Add(PlayGameButtonClick);
  }

  /// <summary>A single machine opens at once; among several the player chooses in the lobby.</summary>
  private void PlayGameButtonClick() {
    ButtonClick.Report(this);
    if (m_Definitions.Count == 1) LevelScreenView.OpenSlot(m_Definitions[0].SlotId);
    else ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    AnalyticsWrapper.TrackSpinEnd("unlock_new_slot");
  }
}
