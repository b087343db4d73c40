namespace Morvane.Game.Outside.Ads;

/// <summary>Shows something that pays those who watch it to its end. Answers may come from any thread.</summary>
public interface IAdRewardedVideo {
  bool IsReady();

  /// <summary>Exactly one of the answers comes.</summary>
  void Show(Action onReward, Action onFail, Action onClosedEarly);
}
