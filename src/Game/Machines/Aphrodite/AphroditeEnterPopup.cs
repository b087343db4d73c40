/*
 * Lets the player enter one of three versions of the machine. OnCreate fills each panel with its
 * level, bets and jackpot and connects its buttons. OnEnable compares the player's level with the
 * one needed and shows either the play button or the lock. Both go through Tiers, which pairs a
 * slot id with its panel.
 */
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The three temples of the goddess: the same machine for ever higher bets, each with what the jackpot pays there.</summary>
[ScreenViewPath("AphroditeEnterPopup")]
public sealed class AphroditeEnterPopup : ScreenView {
  public SceneObject panel;
  public Button closeButton;
  public AphroditeSlotPanelSetting normalJackpot, megaJackpot, hugeJackpot;

  private (string SlotId, AphroditeSlotPanelSetting Setting)[] Tiers => [
    (SlotsFactory.SlotDefAphrodite, normalJackpot), (SlotsFactory.SlotDefAphroditeMega, megaJackpot),
    (SlotsFactory.SlotDefAphroditeHuge, hugeJackpot),
  ];

  public override void FadeIn() => PopupEntrance.ScaleIn(panel);

  protected override void OnCreate() {
    closeButton.Click.Add(CloseButtonClick);
    foreach (var (slotId, setting) in Tiers) FillData(slotId, setting);
  }

  protected override void OnEnable() {
    foreach (var (slotId, setting) in Tiers) UpdateButtons(slotId, setting);
  }

  private void FillData(string slotID, AphroditeSlotPanelSetting setting) {
    int level = SlotsFactory.GetDefinition(slotID)!._LevelNeed;
    var (minBet, maxBet) = AphroditeRules.BetRange(slotID);
    setting.UnlockLevelValueText.Text = $"{level}";
    setting.MinBet.SetNumber(minBet);
    setting.MaxBet.SetNumber(maxBet);
    // Asks for the jackpot at the highest bet, as the rules do when they take it, so both mean the
    // same one.
    setting.JackpotCounter.SetJackpotId(JackpotManazer.JackpotAphrodite, slotID, maxBet);
    // The handlers are added here and not in UpdateButtons, which runs at each enabling and would
    // add them again.
    setting.LockedButton.Click.Add(() => LockedButtonClick(level));
    setting.PlayButton.Click.Add(() => PlayButtonClick(slotID));
  }

  private static void UpdateButtons(string slotId, AphroditeSlotPanelSetting setting) {
    // The needed level itself is enough: where 20 is needed, 19 sees the overlay and 20 the play
    // button.
    bool isOpen = ProfileHelper.GetPlayerLevel() >= SlotsFactory.GetDefinition(slotId)!._LevelNeed;
    (setting.PlayButton.Object.Active, setting.LockedOverlay.Active) = (isOpen, !isOpen);
  }

  private void LockedButtonClick(int level) {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<NeedLevelPopupView>(view => view.SetParams(level));
  }

  private void PlayButtonClick(string slotId) {
    ButtonClick.Report(this);
    LevelScreenView.OpenSlot(slotId);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}

/// <summary>One of the temples.</summary>
public sealed class AphroditeSlotPanelSetting : Component {
  public JackpotCounterComponent JackpotCounter;
  public TextHelper MinBet, MaxBet;
  public Button PlayButton, LockedButton;
  public SceneObject LockedOverlay;
  public Label UnlockLevelValueText;
}
