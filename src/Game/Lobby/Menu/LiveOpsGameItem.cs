using Morvane.Game.Data.Machines;
using Morvane.Game.Effects.Surfaces;
using Morvane.Game.LiveEvents;

namespace Morvane.Game.Lobby.Menu;

/// <summary>Makes a tile that of an event: it counts down, and all that stands on it is locked with it.</summary>
public sealed class LiveOpsGameItem : Component {
  private readonly LiveOpsCountdown _countdown = new("<color=#F2C024FF>{0} </color>");
  private SlotGameItem m_SlotGameItem;
  private ILiveOpsItem m_LiveOpsItem;
  private List<Image> m_Images = [];

  public Label TimerText;
  /// <summary>What the event adds to the tile of a machine.</summary>
  public SceneObject Extras;

  protected override void OnCreate() {
    (m_SlotGameItem, m_LiveOpsItem, m_Images) = (Get<SlotGameItem>()!, Get<ILiveOpsItem>()!, Extras.AllInChildren<Image>(inactive: true));
    m_SlotGameItem._PlayButton.CLICK.Add(OnPlayButtonClicked);
    m_SlotGameItem.REDRAW_SIGNAL.Add(Redraw);
  }

  protected override void OnEnable() {
    var machine = SlotsFactory.GetDefinition(m_LiveOpsItem.SlotID);
    m_SlotGameItem.SetDefinition(machine ?? Poster(m_LiveOpsItem.SlotID));
    m_SlotGameItem._PlayButton.Object.Active = m_SlotGameItem._MoreInfoButton.Object.Active = machine is not null;
    m_SlotGameItem.Redraw();
  }

  protected override void OnFrame() => _countdown.Show(TimerText);

  private void OnPlayButtonClicked() => LiveOpsController.Instance.Played();

  private void Redraw(bool isLocked) {
    foreach (var image in m_Images) {
      image.Grade = isLocked ? SlotGameItem.Locked : Grade.None;
      if (isLocked || image.Get<WaterFxOld>() is not { } liquid) continue;
      liquid.Enabled = false;
      CallBackManager.Instance.AddCallBack(delay: 0, () => liquid.Enabled = true);
    }
  }

  /// <summary>The tile of an event that has no machine in the catalogue is a picture only.</summary>
  private SlotsDefinition Poster(string slotId) =>
    new(slotId, slotId, payTablePrefabId: "", m_LiveOpsItem.Name, levelNeed: 1, SlotsDefinition.SIZE_3x4, ESlotCategory.LiveOps,
      canPromo: false) { Icon = m_LiveOpsItem.Name.Replace(" ", "") + "Icon" };
}
