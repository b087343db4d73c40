using Morvane.Game.Foundation.Screens;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads;

/// <summary>The game advertises itself: always ready, and no network needed.</summary>
public sealed class HouseAdvertisement : IAdRewardedVideo {
  public bool IsReady() => true;

  public void Show(Action onReward, Action onFail, Action onClosedEarly) =>
    ScreenHolder.Instance.ShowScreen<HouseAdvertisementView>(view => view.SetParams(onReward, onClosedEarly));
}
