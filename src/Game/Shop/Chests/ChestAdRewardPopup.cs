using Morvane.Game.Effects.Materials;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion.TransformAnimator;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Shop.Chests;

/// <summary>A row of chests, each opened by a video. After the last one a mystery box opens, and the row begins again.</summary>
[ScreenViewPath("ChestAdRewardPopup")]
public sealed partial class ChestAdRewardPopup : ScreenView {
  public const string CHEST_AD_TIMER_ID = "CHEST_AD_REWARD";

  private const double FillSeconds = 2, MysterySeconds = 3.6;

  private List<ChestAdUI> m_ChestsUI;
  private bool m_CanUseBackButton;
  private Due? _mystery;

  public SceneObject Panel, ChestsContainer, MysteryBoxDefault, MysteryBoxAnimation;
  public CoinBalance Purse;
  public Button CloseButton;
  public Label ProgressTextValue;
  public Image ProgressImageValue;
  public DynamicMaterialAnimator AnimateProgress;
  public TransformAnimatorUltimate AnimateProgress2;

  /// <summary>The profile has begun the next row when the box starts to open; the player sees that when it has paid.</summary>
  private int Opened => _mystery is null ? Math.Clamp(m_Data.ChestAdOpenedCount, 0, m_ChestsUI.Count) : m_ChestsUI.Count;

  public override void Init() {
    base.Init();
    SetFillValues();
    LevelProgress.FillAmount = Math.Min(1, GetLevelProgress());
    RefreshUI();
    // The game may have ended between the last chest and the box.
    OpenMysteryBox();
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel);

  public override void FadeOut() {
    base.FadeOut();
    Tweens.Kill(this);
    Once.Take(ref _mystery)?.Pay();
  }

  public override bool CanClose() => m_CanUseBackButton;

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseClick);
    m_ChestsUI = [.. ChestsContainer.Children.Select(child => child.Get<ChestAdUI>()).OfType<ChestAdUI>()];
    for (int i = 0; i < m_ChestsUI.Count; i++) m_ChestsUI[i].Init(GetChestReward(i), OnChestClicked, CHEST_AD_TIMER_ID);
  }

  private void CloseClick() => ButtonClick.Close(this);

  private void RefreshUI() {
    LevelText.Text = $"LEVEL {m_Data.ChestAdLevel}";
    for (int i = 0; i < m_ChestsUI.Count; i++) {
      m_ChestsUI[i].SetTotalReward(CalculateRewardBonus(GetChestReward(i), m_Data.ChestAdLevel));
      m_ChestsUI[i].SetInteractable(i == Opened);
      m_ChestsUI[i].SetCanOpen(i < Opened);
    }
    ResetFlare();
    ShowBox(isOpening: _mystery is not null);
  }

  private void SetFillValues() {
    Tweens.Kill(this);
    AnimateProgress.Enabled = AnimateProgress2.Enabled = false;
    ProgressImageValue.FillAmount = (float)Opened / m_ChestsUI.Count;
    ProgressTextValue.Text = $"{Opened}/{m_ChestsUI.Count}";
  }

  private void OnChestClicked(ChestAdUI clickedChest) {
    ButtonClick.Report(this);
    clickedChest.SetInteractable(false);
    if (AdsService.Instance.IsRewardedVideoInterstitialReady()) {
      AdsService.Instance.ShowRewardedAdOrInterstitial(() => OnVideoReward(clickedChest), RefreshUI, RefreshUI);
      return;
    }
    Close();
    ScreenHolder.Instance.ShowScreen<NoAdsPopupView>();
  }

  private void OnVideoReward(ChestAdUI chest) {
    TimeManager.Instance.CreateTimer(CHEST_AD_TIMER_ID, ServerModel.Instance.CurrentServerConfig.AdChestMainMenuTimer);
    m_Data.ChestAdOpenedCount = Opened + 1;
    m_Data.ChestAdOpenedInLevelCount++;
    RefreshUI();
    ShowAddWin(Ledger.Owe(chest.GetReward()), fromBox: false);
  }

  private void ShowAddWin(Due reward, bool fromBox) {
    long coins = reward.Pay(flying: true);
    UserModel.Instance.SaveUserProfile(forceCloud: true);
    ScreenHolder.Instance.ShowScreen<PurchaseRewardPopupView>(view =>
      view.SetParams(coins, title: "", Purse, OnRewardClosePopup, fromBox));
  }

  private void OnRewardClosePopup() {
    if (!IsOpened) return;
    RefreshUI();
    if (!OpenMysteryBox()) CheckLevelUp();
    Tweens.Kill(this);
    AnimateProgress.Enabled = AnimateProgress2.Enabled = true;
    Fill(LevelProgress, Math.Min(1, GetLevelProgress()));
    Fill(ProgressImageValue, (float)Opened / m_ChestsUI.Count).OnComplete(SetFillValues);
  }

  private Tween Fill(Image bar, float to) => Tweens.To(() => bar.FillAmount, fill => bar.FillAmount = fill, to, FillSeconds, this);

  private bool OpenMysteryBox() {
    if (m_Data.ChestAdOpenedCount < m_ChestsUI.Count) return false;
    m_Data.ChestAdOpenedCount = 0;
    _mystery = Ledger.Owe(DrawMysteryReward());
    ShowBox(isOpening: true);
    SoundModelNew.Instance.Play("mystery_box");
    After(MysterySeconds, () => {
      ShowAddWin(Once.Take(ref _mystery)!, fromBox: true);
      SetFillValues();
      RefreshUI();
    });
    return true;
  }

  private void ShowBox(bool isOpening) {
    MysteryBoxAnimation.Active = isOpening;
    MysteryBoxDefault.Active = !isOpening;
    Hold(isOpening);
  }

  /// <summary>Keeps the player here until a show has ended.</summary>
  private void Hold(bool hold) => m_CanUseBackButton = CloseButton.Object.Active = !hold;
}
