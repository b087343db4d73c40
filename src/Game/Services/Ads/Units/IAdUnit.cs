namespace Morvane.Game.Services.Ads.Units;

/// <summary>Looks after one form of advertisement.</summary>
public interface IAdUnit {
  bool IsReady();
  void DeInitialize();
}

public interface IAdInterstitial : IAdUnit {
  void Show(string placement);
  void Show(string placement, Action? onClose, Action? failAction);
  bool IsReady(string placement);
}

public interface IAdRewardedVideo : IAdUnit {
  void Show(string? placement, Action? rewardedAction, Action? failAction);
}

public interface IAdBanner {
  /// <summary>In pixels at 160 to the inch.</summary>
  int Height { get; }
  bool Visible { get; }
  void Hide();
}
