/*
 * Checks how AdsService and its units answer callers, space out interstitials, retry loads and
 * report earnings. Some tests use the house advertisements; the others hand an AdNetwork to
 * StartedGame and decide through it what loads and how a showing ends. Watch asks for a video and
 * lets each callback add a word to _answers, so the list shows which answer came, in which order
 * and how often. What the network tells of a video is answered only when the game runs on, hence
 * the Run calls after Tell.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Ads.Units;
using Morvane.Game.Shop.Products;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Services;

/// <summary>Who watches to the end is paid once; everybody gets an answer.</summary>
public sealed class AdsServiceTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly List<string> _answers = [];

  public void Dispose() => _data.Dispose();

  /// <summary>
  /// Joins all files of the logs folder, so a test needn't know which one holds a line. The tests
  /// read it after the game's block has ended.
  /// </summary>
  private string Logs => string.Concat(Directory.GetFiles(Path.Combine(_data.Path, "logs")).Select(File.ReadAllText));

  private void Watch() =>
    AdsService.Instance.ShowRewardedAdOrInterstitial(() => _answers.Add("reward"), () => _answers.Add("fail"), () => _answers.Add("closed"));

  [Fact]
  public void The_house_advertisement_pays_at_its_end_and_never_earlier() {
    using var game = new StartedGame(_data.Path).ToMenu();
    Watch();
    // The first video is still playing, so this second request fails at once, and "fail" stands
    // before "reward" in the list.
    Watch();
    Assert.Equal(["fail"], _answers);
    game.RunUntil(() => _answers.Count == 2);
    // Eight more seconds give a second payment the chance to show itself.
    game.Run(8);
    Assert.Equal(["fail", "reward"], _answers);

    Watch();
    game.Run(3);
    // Closed after three seconds, before the end, the video gives "closed"; the eight seconds
    // after it must not bring a reward.
    ScreenHolder.Instance.CloseAllPopups();
    game.Run(8);
    Assert.Equal(["fail", "reward", "closed"], _answers);
    Assert.Empty(game.Reports);
  }

  /// <summary>
  /// The first event that decides settles the answer: a second reward, a second Hidden, or a Hidden
  /// after DisplayFailed adds nothing.
  /// </summary>
  [Theory]
  [InlineData("reward", AdEvent.ReceivedReward, AdEvent.ReceivedReward, AdEvent.Hidden)]
  [InlineData("closed", AdEvent.Hidden, AdEvent.Hidden)]
  [InlineData("fail", AdEvent.DisplayFailed, AdEvent.Hidden)]
  public void A_video_is_answered_once_whatever_other_threads_tell(string answer, params AdEvent[] told) {
    var network = new AdNetwork();
    using var game = new StartedGame(_data.Path, new() { Ads = network }).ToMenu();
    Watch();
    foreach (AdEvent happened in told) network.Tell(AdFormat.Rewarded, happened);
    Assert.Empty(_answers);
    game.Run(1);
    Assert.Equal([answer], _answers);
    // Show took the format out of Ready, so a video can be ready here only because another one was
    // loaded after the showing.
    Assert.True(AdsService.Instance.IsRewardedVideoReady());
  }

  [Fact]
  public void Interstitials_keep_their_distance_and_end_with_a_purchase() {
    var network = new AdNetwork();
    using var game = new StartedGame(_data.Path, new() { Ads = network }, quiet: false).ToMenu();
    ServerModel.Instance.CurrentServerConfig = new();
    // The gap is about 180 seconds. 170 are too few, and 11 more make 181, so a refused request
    // doesn't start the count again. After the video 179 are too few and 3 more make 182, so a
    // video does start it again. Once a product is owned, even 200 bring nothing.
    Assert.False(ComesAfter(170));
    Assert.True(ComesAfter(11));
    Assert.False(ComesAfter(179));
    Watch();
    network.Tell(AdFormat.Rewarded, AdEvent.Hidden);
    Assert.False(ComesAfter(179));
    Assert.True(ComesAfter(3));
    StartedGame.Profile.ProductsOwnedList.Add(new());
    Assert.False(ComesAfter(200));

    // One that stands in for a video comes all the same, and pays at once.
    network.Ready.Remove(AdFormat.Rewarded);
    Watch();
    // "closed" comes from the video hidden further up; only "reward" belongs to this last request.
    Assert.Equal(["closed", "reward"], _answers);
    Assert.Equal([AdFormat.Interstitial], network.Shown);

    // Shown is emptied before the request, so only this one is counted. Hidden is told in either
    // case, to end a showing that may have begun.
    bool ComesAfter(double seconds) {
      game.Run(seconds);
      network.Shown.Clear();
      AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_DEFAULT);
      network.Tell(AdFormat.Interstitial, AdEvent.Hidden);
      return network.Shown.Count > 0;
    }
  }

  [Fact]
  public void The_exit_popup_brings_an_interstitial_that_closes_at_once() {
    using var game = new StartedGame(_data.Path, quiet: false).ToMenu();
    ServerModel.Instance.CurrentServerConfig = new();
    // 181 seconds are just past the gap between interstitials; sooner, the exit popup would bring
    // none.
    game.Run(181);
    ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();
    game.RunUntil(() => StartedGame.Popup is HouseAdvertisementView, patience: .1);
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.IsType<ExitGamePopupView>(StartedGame.Popup);
  }

  [Fact]
  public void A_failed_load_is_tried_again_ever_later_until_one_succeeds() {
    var network = new AdNetwork { HasNothing = true };
    using var game = new StartedGame(_data.Path, new() { Ads = network }).ToMenu();
    Watch();
    Assert.Equal(["fail"], _answers);
    game.RunUntil(() => network.VideoLoads.Count == 7, patience: 200);
    network.HasNothing = false;
    game.RunUntil(AdsService.Instance.IsRewardedVideoReady, patience: 70);
    network.HasNothing = true;
    network.Tell(AdFormat.Rewarded, AdEvent.Hidden);
    game.Run(3);
    // The waits double from 2 up to 64 seconds and stay there. The second 64 leads to the load
    // that succeeds; Hidden then brings a new load at once, the 0, and its failure starts again at
    // 2. The three seconds run before this include that retry but not the next, due four seconds
    // later.
    Assert.Equal([2, 4, 8, 16, 32, 64, 64, 0, 2], network.VideoLoads.Zip(network.VideoLoads.Skip(1), (last, next) => Math.Round(next - last)));
  }

  [Fact]
  public void The_banner_takes_room_reports_its_showing_and_goes_with_a_purchase() {
    _data.Write("server_config.json", """{ "AdRevenueReportEnabled": true }""");
    // The block ends the game before the logs are read below.
    using (var game = new StartedGame(_data.Path, quiet: false).ToStore()) {
      game.Run(1);
      Assert.Equal(MediationAdBanner.GetHeight(90), CanvasScalerCustom.Instance._ShiftYBottom);
      PurchaseScript.Instance.BuyProductById(GameProductIds.SHOP_ITEM_1, callback: null);
      Shopper.Window.BuyButton.Press();
      game.Run(4);
      Assert.Equal(0, CanvasScalerCustom.Instance._ShiftYBottom);
      Assert.Empty(game.Reports);
    }
    // The line feed at the end of the text makes sure that nothing follows the currency.
    Assert.Contains("ad_impression ad_platform=House, ad_source=House, ad_unit_name=banner, ad_format=Banner, value=0, currency=USD\n", Logs);
    Assert.Contains("country=US, ad_unit=banner, ad_type=Banner", Logs);
  }

  [Fact]
  public void A_banner_whose_unit_is_ended_gives_its_room_back_and_stays_away() {
    var network = new AdNetwork();
    using var game = new StartedGame(_data.Path, new() { Ads = network }, quiet: false).ToMenu();
    ServerModel.Instance.CurrentServerConfig = new();
    var unit = new MediationAdBanner(AdsService.Instance, isIsBannerAdaptive: false);
    game.Run(1);
    Assert.Equal((true, MediationAdBanner.GetHeight(50), 1), (unit.IsReady(), CanvasScalerCustom.Instance._ShiftYBottom, network.Shown.Count));

    unit.DeInitialize();
    // A load that finishes after the unit has ended must not bring the banner back or take up room
    // again.
    network.Tell(AdFormat.Banner, AdEvent.Loaded);
    game.Run(1);
    Assert.Equal((0, 0, 0), (unit.Height, CanvasScalerCustom.Instance._ShiftYBottom, network.Shown.Count));
  }

  [Fact]
  public void A_tester_is_told_what_is_loaded() {
    using var game = new StartedGame(_data.Path).ToMenu();
    AdsService.Instance.ShowDebugger();
    Assert.StartsWith("Video: loaded", Assert.IsType<AdDebuggerView>(StartedGame.Popup).StateText.Text);
  }

  [Fact]
  public void A_showing_whose_earnings_are_unknown_is_not_reported() {
    var network = new AdNetwork();
    using (var game = new StartedGame(_data.Path, new() { Ads = network }).ToMenu()) {
      network.Pay(-1);
      network.Pay(.25);
      game.Run(1);
    }
    // Only the .25 may leave a line: a negative revenue means that the earnings are unknown, and
    // Single fails if both were written.
    Assert.Contains("value=0.25", Assert.Single(Logs.Split('\n'), line => line.Contains("ad_impression")));
  }

  [Fact]
  public void An_interstitial_tells_who_asks_that_it_closed_or_failed_until_its_unit_is_ended() {
    var network = new AdNetwork();
    using var game = new StartedGame(_data.Path, new() { Ads = network }).ToMenu();
    var unit = new MediationAdInterstitial(AdsService.Instance);
    Show();
    Show();
    Hide();
    Show();
    unit.DeInitialize();
    Hide();
    // The second Show fails because the first is still open, and the first Hide gives "closed".
    // The third Show is accepted, or there would be another "fail", but its Hide comes after
    // DeInitialize and so is answered by nobody.
    Assert.Equal(["fail", "closed"], _answers);

    void Show() => unit.Show(AdsConfig.ZONE_DEFAULT, () => _answers.Add("closed"), () => _answers.Add("fail"));

    void Hide() {
      network.Tell(AdFormat.Interstitial, AdEvent.Hidden);
      game.Run(1);
    }
  }
}
