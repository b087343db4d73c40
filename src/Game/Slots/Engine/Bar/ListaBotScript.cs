using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>The bar below the reels: bet, win and the buttons. It shows and forwards; what a press does is up to the machine.</summary>
public sealed partial class ListaBotScript : Component {
  private const float Kept = .5f, KeepSeconds = .4f;

  public TextHelper WinText;
  public Label BetText;
  public BetField BetField;
  public WinAnimationManager WinAnimManager;
  public SpinButtonScript SpinButtonScript;
  public BetPlusButtonScript BetPlusButton;
  public Button BetMinusButton;
  public GambleButtonScript RiskButton;
  public Button InfoButton;

  public MasterEngine Engine { get; private set; }

  public void Init(MasterEngine engine) {
    Engine = engine;
    Object.SetParent(engine.Object);
    SetSkin(engine.TopBarSkinType);
    ShowWin(0, withAnimation: false, timeAnim: 0);
    engine.OnBetChanged.Add(RefreshBet);
    engine.OnSpinStart.Add(type => {
      BetField.Settle();
      if (type != SpinType.FeaturedSpin) ShowWin(0, withAnimation: false, timeAnim: 0);
    });
    foreach (var area in SpinButtonScreenColliders) SpinButtonScript.Connect(area);
    FollowFreeSpins();
  }

  public void ShowWin(long winToDisplay, bool withAnimation, float timeAnim) {
    Tweens.Kill(WinText.Object);
    WinText.Object.Opacity = 1;
    if (withAnimation) WinText.SetNumberWithAnimation(winToDisplay, timeAnim);
    else WinText.SetNumber(winToDisplay);
  }

  public void RefreshWin(bool withAnimation, float timeAnim) => ShowWin(Engine.CurrentWin, withAnimation, timeAnim);

  /// <summary>What was collected stays to be read, dimmed, until the next spin.</summary>
  public void KeepWin() => WinText.Object.FadeTo(Kept, KeepSeconds);

  public void RefreshBet() {
    bool isReward = FreeSpins.Count > 0 && !Engine.IsFeatureSpin;
    BetField.Show(Engine.ShownBet);
    BetPlusButton.SetBetButtonStyle(isReward ? BetPlusButtonScript.TYPE_NORMAL_BET : BetStyle());
  }

  public void SetButtonsInteractable(bool interactable, long bet) {
    var (bets, all) = (ProfileHelper.BetInfo, ProfileHelper.BetInfo.BetListAll);
    if (interactable) RefreshBet();
    // From a bet that isn't among them only the way up is known.
    SetBetPlusButtonInteractableIfPossible(interactable && all.IndexOf(bet) < all.IndexOf(bets.MaxSuperBet));
    SetBetMinusButtonInteractableIfPossible(interactable && all.IndexOf(bet) > all.IndexOf(bets.MinBet));
    InfoButton.Interactable = interactable;
  }

  /// <summary>Free spins that were given as a reward come with their bet.</summary>
  public void SetBetPlusButtonInteractableIfPossible(bool interactable) => BetPlusButton.SetInteractable(interactable && FreeSpins.Count < 1);

  public void SetBetMinusButtonInteractableIfPossible(bool interactable) => BetMinusButton.Interactable = interactable && FreeSpins.Count < 1;

  /// <summary>After a level-up: a small highest bet is set at once, a great one is only pointed out, and only to those who can afford it.</summary>
  public void SetMaxBet() {
    long max = ProfileHelper.BetInfo.MaxBet;
    if (max <= AllDefinitions.Onboarding.AUTOSET_MAX_BET_LITMIT && Engine.Bet < max) {
      BetField.RiseFrom(Engine.Bet);
      Engine.ChooseBet(max);
    } else if (Engine.Bet != max && Engine.Bet <= ProfileHelper.GetSoftCurrency() * (double)AllDefinitions.Economy.BET_RECOMEDATION
      && PointsOutBets(Engine.SlotsDefinition)) {
      BetPlusButton.ShowNewBetUnlocked();
    }
  }

  public void SpinButtonState(SpinButtonScript.States state) {
    SpinButtonScript.SetState((int)state);
    RiskButton.SetActiveRiskButton(state == SpinButtonScript.States.Collect);
    if (state == SpinButtonScript.States.Collect) RiskButton.CanBlink = true;
  }

  /// <summary>A line is shown. The last one of a strong win sets the panel on fire.</summary>
  public void AnimationWinPlay(int lineNumber, int lineTotal, float totalWinMultiplier) {
    if (lineNumber + 1 < lineTotal || totalWinMultiplier < AllDefinitions.Economy.FIRE_WIN_MULTIPLIER_MIN) {
      WinAnimManager.PlayNormalAnimation();
      return;
    }
    WinAnimManager.PlayBetterAnimation();
    SoundModelNew.Instance.Play(AudioConstants.Win_strong);
  }

  public void AnimationWinStop() => WinAnimManager.SetDefaultStates();

  protected override void OnCreate() => InfoButton.Click.Add(PaytableButtonClick);

  protected override void OnEnable() {
    Tweens.ResumeNamed(TweensId);
    if (Engine == null) return;
    // The popup that has hidden the bar may have brought free spins.
    FreeSpinsRefresh();
    if (Engine.IsAtRest) SetButtonsInteractable(InfoButton.Interactable, Engine.Bet);
  }

  private void PaytableButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<PayTablePopupView>();
  }

  private static bool PointsOutBets(SlotsDefinition machine) =>
    machine._LevelPrefabId != "SizzlingJackpotNew" && machine._SlotId != SlotsFactory.SlotDefAngelNew && !machine._SlotId.Contains("Social");

  private int BetStyle() {
    var bets = ProfileHelper.BetInfo;
    if (bets.BetListSuperBet.Count == 0) return BetPlusButtonScript.TYPE_NORMAL_BET;
    if (!bets.BetListByLevel.Contains(Engine.Bet)) return BetPlusButtonScript.TYPE_OVER_BET_ACTIVE;
    return Engine.Bet == bets.BetListByLevel[^1] ? BetPlusButtonScript.TYPE_OVER_BET_ENABLE : BetPlusButtonScript.TYPE_NORMAL_BET;
  }
}
