/*
 * Offers coins for a video or for money, and a way to the shop. The base Init asks for the
 * products and, if there are any, has the labels filled and the video's reward fixed. The click
 * handlers then pick from the same list by position, so its order decides what each button sells.
 * Coins for the video are added here in a callback, while the two packs go through PurchaseScript.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Data.Products;
using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Offers.Popups;

/// <summary>For a player without coins: some for watching a video, two packs for money, and the way to the shop.</summary>
[ScreenViewPath("SpecialOffer/Choose3Popup")]
public sealed class Choose3View : OfferPopupView {
  private const uint Backdrop = 0x401A0CFF;
  /// <summary>
  /// Positions in the product list; BestOffer is also the highest index that must exist.
  /// </summary>
  private const int Starter = 0, Popular = 1, BestOffer = 2;

  /// <summary>
  /// Fixed when the popup is filled, so the player is paid the amount on the label even if his
  /// level has changed by the end of the video.
  /// </summary>
  private long m_AdReward;

  /// <summary>Each choice has its button, and its whole banner as a second one.</summary>
  public Button BuyStarterButton, BuyPopularButton, BuyBestOfferButton, BuyStarterButton2, BuyPopularButton2, BuyBestOfferButton2;
  public Button MoreCoinButton;
  public Label _StarterCoinInfoText, _PopularPriceText, _PopularCoinInfoText, _BestOfferPriceText, _BestOfferCoinInfoText;
  public AdButtonEnabler AdButtonEnabler;

  /// <summary>
  /// Backdrop replaces whatever colour the caller passes.
  /// </summary>
  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, Backdrop);

  /// <summary>
  /// Count must be above 2, so at least three products are needed. With fewer, the empty list makes
  /// Init close the popup before anything is read by index.
  /// </summary>
  protected override List<GameProductVo> ChooseProducts() =>
    PurchaseHelper.GetActualOffer3OptionsProductList() is { Count: > BestOffer } all ? all : [];

  protected override void ShowProducts() {
    var rewards = AllDefinitions.Economy.Offer3OptionsAdBonusRewards;
    m_AdReward = LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(ProfileHelper.GetPlayerLevel(), rewards);
    _StarterCoinInfoText.Text = StringHelper.FormatCurrency(m_AdReward, prefix: false);
    Show(Popular, _PopularPriceText, _PopularCoinInfoText);
    Show(BestOffer, _BestOfferPriceText, _BestOfferCoinInfoText);
  }

  protected override void OnCreate() {
    base.OnCreate();
    foreach (Button starter in new[] { BuyStarterButton, BuyStarterButton2 }) starter.Click.Add(BuyStarterClick);
    foreach (Button popular in new[] { BuyPopularButton, BuyPopularButton2 }) popular.Click.Add(BuyPopularClick);
    foreach (Button best in new[] { BuyBestOfferButton, BuyBestOfferButton2 }) best.Click.Add(BuyBestOfferClick);
    MoreCoinButton.Click.Add(MoreCoinClick);
  }

  /// <summary>
  /// Asked on each frame, because a video can become ready while the popup is open.
  /// </summary>
  protected override void OnFrame() => AdButtonEnabler.Enable(AdsService.Instance.IsRewardedVideoInterstitialReady());

  private string IdOf(int choice) => _actualProductList[choice].GameProductId;

  private void Show(int choice, Label price, Label coins) {
    PriceInfo info = PurchaseHelper.GetLocalizedPriceStringByGameProcutId(_actualProductList[choice]);
    price.Text = info.Price;
    coins.Text = info.CoinsValueString;
  }

  private void BuyStarterClick() {
    ReportClick();
    // The starter product is never bought here; its id only names this choice in the reports.
    Track("click", IdOf(Starter));
    AdsService.Instance.ShowRewardedOrSayNone(OnVideoReward);
  }

  private void OnVideoReward() {
    ProfileHelper.AddSoftCurrency(m_AdReward, CurrencyDispatcher.DEFAULT, onlyRealCurrency: true, ProfileHelper.CountSeconds);
    PurchaseRewardPopupView.Show(m_AdReward);
    Track("buy", IdOf(Starter));
  }

  private void BuyPopularClick() {
    // Must be called from the handler itself: CallerMemberName passes on the calling method's
    // name, so a call inside Buy would report both packs as "Buy".
    ReportClick();
    Buy(Popular);
  }

  private void BuyBestOfferClick() {
    ReportClick();
    Buy(BestOffer);
  }

  /// <summary>
  /// Tracks the click at once but "buy" only when the callback says so, so an abandoned purchase
  /// leaves a click alone.
  /// </summary>
  private void Buy(int choice) {
    Track("click", IdOf(choice));
    PurchaseScript.Instance.BuyProductById(IdOf(choice), (productId, isBought) => {
      if (isBought) Track("buy", productId);
    });
  }

  private void MoreCoinClick() {
    ReportClick();
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
  }
}
