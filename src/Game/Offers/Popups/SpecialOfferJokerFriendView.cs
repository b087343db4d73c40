/*
 * Presents the joker's three benefits as text and hands him over after the purchase. ShowDetails
 * works the figures out from the joker's definition and the normal wait for the lucky wheel, and
 * rounds down so that the popup promises no more than the player gets. OnBought delivers first,
 * and only then clears the screen and celebrates.
 */
using System.Globalization;
using Morvane.Game.Data.Products;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Shop.Products;
using Morvane.Game.Wheels;

namespace Morvane.Game.Offers.Popups;

/// <summary>Sells the joker who helps at the lucky wheel.</summary>
[ScreenViewPath("SpecialOffer/SpecialOfferJokerFriendPopup")]
public sealed class SpecialOfferJokerFriendView() : SingleOfferView(OfferIds.JOKER_FRIEND) {
  public Label _SpeedInfoText, _MultiplierInfoText, _DurationInfoText;

  protected override List<GameProductVo> ChooseProducts() => PurchaseHelper.GetActualOfferJokerFriendProductList();

  protected override void ShowDetails(PriceInfo info) {
    JokerFriendDefinition joker = AllDefinitions.InAppPurchases.GetJokerFriendDefinition();
    // The gain is the normal wait less the joker's: 86,400 - 23,400 = 63,000 seconds, or 17.5
    // hours, which the cast below cuts to 17.
    double sooner = AllDefinitions.Economy.GetTimeForLuckyWheelSeconds() - joker._OverrideTimeForLuckyWheelSeconds;
    // The short form would call 17.5 hours a day, which is longer than the whole wait.
    _SpeedInfoText.Text = $"{(int)TimeSpan.FromSeconds(sooner).TotalHours} HOURS LESS";
    // The multiplier is what comes on top of the normal win, hence the 1. Two decimals are kept
    // and the rest is cut: .256 gives 1.256, shown as 1.25.
    double times = Math.Truncate(100 * (1 + joker._CollectMultiplier)) / 100;
    _MultiplierInfoText.Text = string.Create(CultureInfo.InvariantCulture, $"<size=90>x</size>{times}");
    _DurationInfoText.Text = $"FOR {DateTimeHelper.FormatSort(joker._ActiveTime).ToUpperInvariant()}";
  }

  protected override void OnBought() {
    JokerFriendScript.Deliver(Product);
    // Every popup goes, not just this one, so the stars burst over a free screen.
    ScreenHolder.Instance.CloseAllPopups();
    SoundModelNew.Instance.Play(Sound);
    EffectHelper.Instance.ShowParticlesStarsSmall(Object.Position);
  }
}
