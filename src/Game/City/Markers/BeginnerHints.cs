namespace Morvane.Game.City.Markers;

/// <summary>Bubbles that explain the income to a young player, one at a time. A tap puts one away.</summary>
public abstract class BeginnerHints(BuildingNotificationManazer.Category category) : ANotificationBuildingCustom(category) {
  public const double NotificationShowSpeed = .75;

  private int _count;

  /// <summary>The next one may come.</summary>
  public void Defaults() => _count = 0;

  public void RemoveReady(string uniqId) {
    var hint = Markers.GetButton(m_Category, uniqId);
    if (hint != null) hint.PopOut(NotificationShowSpeed / 2).OnComplete(() => Markers.Remove(m_Category, uniqId));
  }

  protected InGameButton? Create(string uniqId, double delay = 0) {
    if (ProfileHelper.GetPlayerLevel() > AllDefinitions.Onboarding.ONBOARDING_COLLECT || _count++ > 0) return null;
    var hint = Markers.CreateButtonIfNotExist(m_Category, uniqId, () => RemoveReady(uniqId), BuildingNotificationManazer.Align.Above);
    if (hint != null) hint.PopIn(NotificationShowSpeed).Delay(delay);
    return hint;
  }
}

/// <summary>Says that the coin over a building can be collected.</summary>
public sealed class NotificationRecomendCollect() : BeginnerHints(BuildingNotificationManazer.Category.INCOME_READY_COLLECT) {
  public void CreateReady(string uniqId) => Create(uniqId);
}

/// <summary>Says after a collection when the next one comes.</summary>
public sealed class NotificationReminingTime() : BeginnerHints(BuildingNotificationManazer.Category.REMINING_TIME_COLLECT_INFO) {
  /// <summary>It comes when the amount that rises from the same roof has faded.</summary>
  private const double After = 2, Seconds = 5;

  public void CreateReady(string uniqId, IncomeBuildingVO incomeVo) {
    var hint = Create(uniqId, After);
    if (hint != null) hint.Get<ReminingTimeInfoBuildingNotification>()!.Init(incomeVo, After + Seconds, () => RemoveReady(uniqId));
  }
}
