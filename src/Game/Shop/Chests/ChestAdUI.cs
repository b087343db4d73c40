using System.Collections;
using Morvane.Game.Services.Ads;

namespace Morvane.Game.Shop.Chests;

/// <summary>One chest of the row, with what it holds.</summary>
public sealed class ChestAdUI : Component {
  private const double Pause = 2, GrowSeconds = .5, CountSeconds = 2, HoldSeconds = 3;
  private const float Grown = 1.2f;

  private long m_TotalReward;
  private bool m_IsOpen, _isNext;
  private Routine? _upgrade;

  public RewardedButtonWidget Button;
  public SceneObject OpenUI, CloseUI, UpgradeArrow;
  public TextHelper CoinRewardValue;

  /// <summary>Marks the chest whose turn it is.</summary>
  public SceneObject Spotlight;

  public void Init(long totalReward, Action<ChestAdUI> onClick, string timerId) {
    Button.Init(timerId, showAmount: false, amount: 0);
    Button.OnButtonClicked += () => onClick(this);
    SetTotalReward(totalReward);
    UpgradeArrow.Active = false;
    SetCanOpen(isOpen: false);
    SetInteractable(false);
  }

  public void SetInteractable(bool interactable) =>
    _isNext = Button.m_Interactable = Button.Object.Active = Spotlight.Active = interactable;

  public void SetTotalReward(long totalReward) {
    m_TotalReward = totalReward;
    Refresh();
  }

  public void Refresh() => CoinRewardValue.SetNumber(m_TotalReward);

  public void SetCanOpen(bool isOpen) {
    m_IsOpen = OpenUI.Active = isOpen;
    CloseUI.Active = !isOpen;
  }

  public long GetReward() => m_TotalReward;

  /// <summary>A closed chest holds more from now on, and shows it.</summary>
  public void AnimateUpgrade(long fromCoins, long toCoins) {
    m_TotalReward = toCoins;
    if (!m_IsOpen) _upgrade = StartRoutine(Upgrade(fromCoins));
  }

  /// <summary>An upgrade that another popup has cut short goes to its end.</summary>
  protected override void OnEnable() {
    _upgrade?.Stop();
    Refresh();
    Button.SetInteractable(_isNext);
    UpgradeArrow.Active = false;
    foreach (SceneObject part in (SceneObject[])[Object, UpgradeArrow, Button.Object]) {
      Tweens.Kill(part);
      part.LocalScale = Vector3.One;
    }
  }

  private IEnumerator Upgrade(long fromCoins) {
    CoinRewardValue.SetNumber(fromCoins);
    yield return Wait.Seconds(Pause);
    Button.SetInteractable(false);
    UpgradeArrow.Active = true;
    UpgradeArrow.ScaleFrom(0, GrowSeconds);
    Button.Object.ScaleTo(0, GrowSeconds);
    yield return Object.ScaleTo(Grown, GrowSeconds);
    CoinRewardValue.SetNumberWithAnimation(m_TotalReward, CountSeconds, delay: GrowSeconds);
    yield return Wait.Seconds(HoldSeconds);
    UpgradeArrow.Active = false;
    Button.Object.ScaleTo(1, GrowSeconds);
    yield return Object.ScaleTo(1, GrowSeconds);
    Button.SetInteractable(_isNext);
  }
}
