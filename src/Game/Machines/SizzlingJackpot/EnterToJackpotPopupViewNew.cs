using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>Stands before the jackpot machine: the small one or the big one?</summary>
[ScreenViewPath("EnterToJackpotPopUpNew")]
public sealed class EnterToJackpotPopupViewNew : ScreenView {
  public SceneObject Panel;
  public SlotPanelSetting m_JackoptSmall, m_JackoptBig;
  public Button CloseButton;

  /// <summary>What the lobby's tile does: free spins that wait on the small machine come before any choice.</summary>
  public static void Enter() {
    const string small = SlotsFactory.SlotDefSizzlingJackpotSmallNew;
    if (UserModel.Instance.UserProfileVo.SizzlingJackpotCollectings.OfMachine(small).FreeSpins > 0) LevelScreenView.OpenSlot(small);
    else ScreenHolder.Instance.ShowScreen<EnterToJackpotPopupViewNew>();
  }

  public override void Init() {
    base.Init();
    m_JackoptSmall.Fill(SlotsFactory.SlotDefSizzlingJackpotSmallNew);
    m_JackoptBig.Fill(SlotsFactory.SlotDefSizzlingJackpotBigNew);
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() => CloseButton.Click.Add(CloseButtonClick);

  private void CloseButtonClick() => ButtonClick.Close(this);
}

/// <summary>One of the two machines: its bets, its grand jackpot, and the way in or the level that it takes.</summary>
public sealed class SlotPanelSetting : Component {
  private const string Locked = "On|Alpha|-1|0D485CFF|0.123|-0.017|0.75|0|Off", Open = "On|Alpha|0|FFFFFFFF|0|0|0|0|Off";
  private const float LockedOpacity = .45f;

  private SlotsDefinition _machine;

  public JackpotCounterComponent JackpotCounter;
  public TextHelper MinBet, MaxBet;

  /// <summary>The lock stands in the place of the play button, and holds the level.</summary>
  public Button PlayButton, Lock;
  public Label NeedLevel;
  public DynamicMaterial OnLockedMaterial;

  /// <summary>Tells of free spins that wait there.</summary>
  public Label WaitingSpins;

  private bool IsLocked => ProfileHelper.GetPlayerLevel() < _machine._LevelNeed;
  private JackpotBets Bets => new(_machine._SlotId);

  public void Fill(string slotId) {
    _machine = SlotsFactory.GetDefinition(slotId)!;
    MinBet.SetNumber(Bets[JackpotManazer.TYPE_MINOR]);
    MaxBet.SetNumber(Bets[JackpotManazer.TYPE_GRAND]);
    JackpotCounter.SetJackpotId(JackpotManazer.JACKPOT_GRAND, slotId, Bets[JackpotManazer.TYPE_GRAND]);
    NeedLevel.Text = $"{_machine._LevelNeed}";
    (Lock.Object.Active, PlayButton.Object.Active) = (IsLocked, !IsLocked);
    OnLockedMaterial.SetColorCode(IsLocked ? Locked : Open);
    OnLockedMaterial.Object.Opacity = IsLocked ? LockedOpacity : 1;
    int spins = UserModel.Instance.UserProfileVo.SizzlingJackpotCollectings.OfMachine(slotId).FreeSpins;
    WaitingSpins.Text = spins > 0 ? $"FREE SPINS WAITING: {spins}" : "";
  }

  protected override void OnCreate() {
    PlayButton.Click.Add(PlayButtonClick);
    Lock.Click.Add(PlayButtonClick);
  }

  private void PlayButtonClick() {
    ButtonClick.Report(nameof(EnterToJackpotPopupViewNew), nameof(PlayButtonClick));
    int level = _machine._LevelNeed;
    if (IsLocked) {
      ScreenHolder.Instance.ShowScreen<NeedLevelPopupView>(view => view.SetParams(level));
      return;
    }
    LevelScreenView.OpenSlot(_machine._SlotId);
  }
}
