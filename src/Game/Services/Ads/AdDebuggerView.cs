namespace Morvane.Game.Services.Ads;

/// <summary>Tells a tester why an advertisement comes or doesn't.</summary>
[ScreenViewPath("AdDebugger")]
public sealed class AdDebuggerView : ScreenView {
  public Label StateText;
  public Button CloseButton;

  public override void Init() {
    base.Init();
    AdsService ads = AdsService.Instance;
    StateText.Text = string.Join('\n',
      $"Video: {Loaded(ads.IsRewardedVideoReady())}",
      $"Interstitial: {Loaded(ads.IsInterstitialReady(AdsConfig.ZONE_DEFAULT))}",
      $"Unasked ones: {(!ads.AdsEnabled ? "off" : ads.CanShowInterstitial ? "due" : "not yet")}");
  }

  protected override void OnCreate() => CloseButton.Click.Add(() => ButtonClick.Close(this));

  private static string Loaded(bool isReady) => isReady ? "loaded" : "not loaded";
}
