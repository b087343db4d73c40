using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Machines.Devil;

/// <summary>The devil's terms: what there is to win, and what losing costs.</summary>
[ScreenViewPath("EnterToDevilPopup"), Alone(Machine = SlotsFactory.SlotDefDevil)]
public sealed class EnterToDevilView : ScreenView {
  private const uint DarkRed = 0x4F0000FF;

  public SceneObject Panel;
  public Button OkeyButton, InfoButton;
  /// <summary>The most that a lost duel costs at the bet that is chosen.</summary>
  public TextHelper MostText;

  public override void FadeIn() {
    MostText.SetNumber((long)AllDefinitions.DevilSlot.DEVIL_MAX_BANKROT_BET_MULTIPLIER * MasterEngine.Ins.Bet);
    PopupEntrance.DropIn(Panel);
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, DarkRed);

  protected override void OnCreate() {
    OkeyButton.Click.Add(CloseButtonClick);
    InfoButton.Click.Add(PaytableButtonClick);
  }

  private void PaytableButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<PayTablePopupView>();
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
