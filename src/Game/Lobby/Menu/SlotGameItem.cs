using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Effects;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Machines.SizzlingJackpot;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.PayTables;
using Morvane.Game.Tournaments;

namespace Morvane.Game.Lobby.Menu;

/// <summary>The tile of one machine: a press opens it, or says what it takes to get there.</summary>
public sealed class SlotGameItem : Component {
  /// <summary>Dimmed, but in colour, so that one wants it.</summary>
  public static readonly Grade Locked = new() { Saturation = .6f, Tint = Color.FromRgba(0xA8A8C8FF) };
  private static readonly Grade Open = new();

  private SlotsDefinition m_Definition;

  /// <summary>Tells whether the tile is locked.</summary>
  public readonly Signal<bool> REDRAW_SIGNAL = new();

  public TileTouch Face;
  public SaveMouseDown _PlayButton;
  /// <summary>Opens the paytable.</summary>
  public SaveMouseDown _MoreInfoButton;
  public Image _Icon;
  public Image Frame;
  /// <summary>Lies over the tile until the player reaches the machine's level.</summary>
  public SceneObject _NeedLevel;
  public Label _NeedLevelText;
  /// <summary>Marks a machine that the player has never spun.</summary>
  public SceneObject _Notification;
  public Picture OpenFrame, LockedFrame;
  public JackpotCounterComponent? _JackpotComponent;
  /// <summary>Holds what shows the progress of a machine's meter.</summary>
  public SceneObject? _ProgressContainer;

  public string _SlotId => m_Definition._SlotId;

  /// <summary>The player can play it now.</summary>
  public bool IsOpen { get; private set; }

  public void SetDefinition(SlotsDefinition definition) {
    m_Definition = definition;
    if (definition._SpriteIconURL != "") SetIcon(Pictures.Get(definition._SpriteIconURL));
    if (_ProgressContainer != null && _SlotId == SlotsFactory.SlotDefTigers)
      _ProgressContainer.GetInChildren<TigerEyeScript>(inactive: true)!.SetupOnIcon();
  }

  /// <summary>The machine's title is part of the picture.</summary>
  public void SetIcon(Picture sprite) {
    _Icon.Picture = sprite;
    _Icon.SetNativeSize();
    _Icon.Object.GetOrAdd<OwnClip>();
  }

  /// <summary>Brings lock and badges up to date.</summary>
  public void Redraw() {
    bool locked = IsLocked;
    IsOpen = !locked;
    _NeedLevel.Active = locked;
    _NeedLevelText.Text = $"{m_Definition._LevelNeed}";
    _Icon.Grade = locked ? Locked : Open;
    Frame.Picture = locked ? LockedFrame : OpenFrame;
    SolveJackpot();
    _Notification.Active = IsOpen && IsNew;
    REDRAW_SIGNAL.Dispatch(locked);
  }

  protected override void OnCreate() {
    _PlayButton.CLICK.Add(ItemPlayButtonClick);
    _MoreInfoButton.CLICK.Add(OnMoreButtonCliccked);
  }

  private void OnMoreButtonCliccked() {
    ButtonClick.Report(this);
    LevelScreenView.Instance._CurrentSlotsDefinition = m_Definition;
    ScreenHolder.Instance.ShowScreen<PayTablePopupView>();
  }

  /// <summary>A machine with jackpots is entered only through a door of its own.</summary>
  private void ItemPlayButtonClick() {
    ButtonClick.Report(this);
    if (IsLocked) ScreenHolder.Instance.ShowScreen<NeedLevelPopupView>(view => view.SetParams(m_Definition._LevelNeed));
    else if (_SlotId == SlotsFactory.SlotDefSizzlingJackpotSmallNew) EnterToJackpotPopupViewNew.Enter();
    else if (_SlotId == LiveOpsConfig.Tournaments) SocialManager.Instance.ShowSelection();
    else if (_SlotId is SlotsFactory.SlotDefAphrodite or SlotsFactory.SlotDefAphroditeMega or SlotsFactory.SlotDefAphroditeHuge)
      ScreenHolder.Instance.ShowScreen<AphroditeEnterPopup>();
    else if (m_Definition._JackpotDisplayDef.Length == 0) LevelScreenView.OpenSlot(_SlotId);
  }

  /// <summary>Shows the highest jackpot that the player's level lets him win, or the lowest of those that wait for him.</summary>
  private void SolveJackpot() {
    if (_JackpotComponent == null) return;
    JackpotDisplayDef[] jackpots = m_Definition._JackpotDisplayDef;
    if (jackpots.Length > 0) {
      JackpotDisplayDef shown = Array.FindLast(jackpots, jackpot => jackpot.LevelNeeded <= ProfileHelper.GetPlayerLevel()) ?? jackpots[0];
      _JackpotComponent.SetJackpotId(shown.JackpotID, shown.SlotID, AllDefinitions.Economy.GetBetsConfigList(shown.SlotID)[^1].MaxBet);
    }
    _JackpotComponent.Object.Active = jackpots.Length > 0;
  }

  /// <summary>Tournaments count their spins on machines of their own, so their tile would be new for ever.</summary>
  private bool IsNew =>
    _SlotId is not (SlotsFactory.SlotDefMultiplay or LiveOpsConfig.Tournaments) && ProfileHelper.GetSlotsStats(_SlotId).Spins == 0;

  private bool IsLocked => ProfileHelper.GetPlayerLevel() < m_Definition._LevelNeed;
}
