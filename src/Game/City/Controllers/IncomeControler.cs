/*
 * Ties each income record to a timer, by the timer id that the record stores. Update compares the
 * timers with the coins on show and adds or removes coins to match. A press on a coin goes through
 * TryToGetReward to CollectAllRewardInScene, which gathers the shares of all ready buildings first
 * and pays them afterwards. Upgrade and Remove collect too, before they change a rate or drop a
 * record. In view mode no timer, record or payment is touched.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Controllers;

/// <summary>Runs the buildings' countdowns, hangs a coin over those that are ready, and pays all of them at one press.</summary>
public sealed class IncomeControler(float updateTime) : AControler(typeof(InComeBuildingDefinition), typeof(IncomeBuildingVO), updateTime) {
  private const long MostCoins = 70;
  private const float CoinsAboveGround = 100;

  /// <summary>
  /// Filled anew by each collection; kept as a field only to reuse the list.
  /// </summary>
  private readonly List<RewardCache> _rewards = [];
  private bool m_ViewMode;

  /// <summary>One building's share of a collection: its coins, how many of them are seen to fly, and from where.</summary>
  private readonly record struct RewardCache(long Reward, long CoinsCount, Vector3 Position, Vector3 Roof);

  private static BuildingNotificationManazer Markers => BuildingNotificationManazer.Instance;
  private static List<IncomeBuildingVO> Records => BuildingFactory.GetStorage()._IncomeBuildingVOs;

  public override void ViewMode(bool viewMode) => m_ViewMode = viewMode;

  public override void Load(string uniqId) {
    if (!m_ViewMode) CityHelper.TimerOf(BuildingFactory.GetVO<IncomeBuildingVO>(uniqId)!);
  }

  public override void Create(string uniqId) {
    // A ruin gets no record. Once it is repaired, LoadOrUpgrade finds a row without a record and
    // calls Create again, not Upgrade.
    if (m_ViewMode || IsRuin(uniqId)) return;
    var income = BuildingFactory.GetDefinitionByUniqId<InComeBuildingDefinition>(uniqId)!;
    string timerId = InComeBuildingDefinition.PREFIX_TIME_ID + uniqId;
    TimeManager.Instance.CreateTimer(timerId, income._Time);
    // The timer must exist before it can be set as expired; the next Update then hangs a coin over
    // the new building.
    if (income._ReadyOnBuild) TimeManager.Instance.SetExpiredIfRunning(timerId);
    Records.Add(new() {
      UniqId = uniqId, BuildingDefinitionId = income._BuildingDefinitionId, TimerUniqId = timerId,
      CurrentIncome = CityHelper.GetIncomeInShop(income, daily: true),
    });
  }

  /// <summary>What was ready is paid at the old rate; the time that the building has waited already still counts.</summary>
  public override void Upgrade(string uniqId) {
    if (m_ViewMode || IsRuin(uniqId)) return;
    var record = BuildingFactory.GetVO<IncomeBuildingVO>(uniqId)!;
    CityHelper.TimerOf(record);
    CollectAllRewardInScene();
    record.CurrentIncome += CityHelper.GetIncerementIncomeBuilding(BuildingFactory.GetVO<BuildingVO>(uniqId)!, IncomeLevel.PREV, daily: true);

    var (timers, timer) = (TimeManager.Instance, CityHelper.TimerOf(record));
    // Duration less the seconds left: with 10800 and 7200 left, the building has waited 3600. This
    // is read before the timer is created anew under the same id.
    double waited = timer._Duration - timers.GetTimerInfoExpireteTime(timer);
    timers.CreateTimer(record.TimerUniqId, CityHelper.IncomeOf(record)!._Time);
    if (waited > 0) timers.UpdateTimerIfRunning(record.TimerUniqId, waited);
  }

  public override void Remove(string uniqId) {
    if (m_ViewMode) return;
    // The reward comes first, since the collection needs both the timer and the record. The record
    // goes last, because it holds the timer's id.
    TryToGetReward(uniqId);
    TimeManager.Instance.RemoveTimer(BuildingFactory.GetVO<IncomeBuildingVO>(uniqId)!.TimerUniqId);
    BuildingFactory.RemoveVO<IncomeBuildingVO>(uniqId);
  }

  /// <summary>Any building but a ruin collects for the whole city. True when something was paid.</summary>
  public bool TryToGetReward(string uniqId) => !IsRuin(uniqId) && CollectAllRewardInScene();

  public bool CollectAllRewardInScene() {
    if (m_ViewMode) return false;
    _rewards.Clear();
    long total = 0, coins = 0;
    foreach (var record in Records) {
      // An expired timer alone isn't enough: the building must also have a reward to give.
      if (!TimeManager.Instance.IsExpired(record.TimerUniqId) || CityHelper.GetIncomeRewardIsReady(record.UniqId) == null) continue;
      RemoveMarkers(record.UniqId);
      // Checked after the markers are removed, so a ruin loses its coin but adds nothing to the
      // total.
      if (IsRuin(record.UniqId)) continue;
      var share = TakeShare(record.UniqId);
      _rewards.Add(share);
      total += share.Reward;
      coins += share.CoinsCount;
    }
    // Without a payment there is no tracking, no animation and no signal, and the caller learns
    // that nothing was collected.
    if (total == 0) return false;

    AnalyticsWrapper.TrackBuildingCollect(total);
    var purse = CityBuilderScreenView.Instance.CurrencyPanelAnimator.GetCoinPosition();
    foreach (var (index, (reward, count, position, _)) in _rewards.Index()) {
      // Only the coins that are seen are cut, while the reward is passed on whole. If all shares
      // come to 140 coins, one of 40 shows 70 / 140 * 40 = 20. The cast rounds down, so fewer than
      // 70 may fly. This needs the sum over all buildings, hence the second loop.
      long flying = coins > MostCoins ? (long)((double)MostCoins / coins * count) : count;
      EffectHelper.Instance.AddSoftCurrencyAnimated(
        reward, position, purse, CurrencyDispatcher.DEFAULT, overrideCoinsCount: flying, playSound: index == 0);
    }
    // The list pattern matches exactly one share, whose roof then carries the amount. Several
    // shares have no roof in common, so Vector3.One is passed.
    CityBuilderGameLogic.AnimateCurrencyInfo(total, CurrencyID.CURRENCY_COINS, _rewards is [var only] ? only.Roof : Vector3.One);
    BuildingDefinitionManazer.SIGNAL_TIME_INFLUENCE.Dispatch();
    return true;
  }

  protected override void Update() {
    if (m_ViewMode) return;
    // Resets both hints once a round, not once a building: if three buildings become ready in the
    // same round, only the first can get the hint to collect.
    Markers.GetManazer<NotificationRecomendCollect>()!.Defaults();
    Markers.GetManazer<NotificationReminingTime>()!.Defaults();
    foreach (var record in Records) {
      bool isReady = TimeManager.Instance.IsExpired(record.TimerUniqId);
      // The coin itself is the memory of what was shown, so work is done only on a change. A coin
      // that couldn't be made, for want of a view, is tried again in the next round.
      if (isReady == Markers.IsExist(BuildingNotificationManazer.Category.INCOME_READY, record.UniqId)) continue;
      if (isReady) ShowMarkers(record);
      else RemoveMarkers(record.UniqId);
    }
  }

  /// <summary>
  /// Needs the building's view in the scene, as the cheer and both positions come from it.
  /// </summary>
  private RewardCache TakeShare(string uniqId) {
    long reward = CityHelper.GetIncomeBuilding(uniqId, daily: false);
    var building = BuildingOperations.GetBuilding(uniqId)!;
    building.Cheer();
    var start = building.Object.ToWorldPoint(new(0, CoinsAboveGround));
    var roof = building.Object.ToWorldPoint(new(0, building.Object.Size.Y));
    return new(reward, EffectHelper.Instance.GetTotalCoins(reward), new(start, 0), new(roof, 0));
  }

  private void ShowMarkers(IncomeBuildingVO record) {
    Markers.GetManazer<NotificationRecomendCollect>()!.CreateReady(record.UniqId);
    // The press pays for the whole city, but the hint about the next income hangs only over the
    // building that was pressed.
    Markers.CreateButtonIfNotExist(BuildingNotificationManazer.Category.INCOME_READY, record.UniqId, () => {
      TryToGetReward(record.UniqId);
      Markers.GetManazer<NotificationReminingTime>()!.CreateReady(record.UniqId, record);
    }, BuildingNotificationManazer.Align.Above);
  }

  private static void RemoveMarkers(string uniqId) {
    Markers.GetManazer<NotificationRecomendCollect>()!.RemoveReady(uniqId);
    // The coin goes at once while the hint above shrinks away first; Update looks only at the
    // coin.
    Markers.Remove(BuildingNotificationManazer.Category.INCOME_READY, uniqId);
  }

  private static bool IsRuin(string uniqId) => BuildingFactory.GetVO<BuildingVO>(uniqId)!.IsDestoroyed;
}
