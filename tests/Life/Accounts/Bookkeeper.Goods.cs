/*
 * Follows goods from the offer to the reward. A press notes the amount on the button or beside it,
 * in _awaited for a purchase and in _afterVideo for a video, and Receive compares that with the
 * reward's popup before it is booked. Gifts and level videos skip this popup and go straight into
 * the books. Each field holds one promise at a time, and a later one replaces it.
 */
using Morvane.Engine.UI;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Shop.Store;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Accounts;

// What is bought, or earned by a video, must come as it was offered.
public sealed partial class Bookkeeper {
  /// <summary>What the video that is running brings at its end.</summary>
  private Action? _afterVideo;
  /// <summary>What the next reward's popup is for, and each amount that was named for it on the way; none for a surprise.</summary>
  private (string Kind, long[] Named)? _awaited;

  private void PressedForGoods(Button button) {
    switch (button.Object.GetInParents<ScreenView>()) {
      case StoreWindowView store when button == store.BuyButton: Buy(store); break;
      case ShopPopupView shop: PressedInShop(button, shop.DailyShopBonusButton); break;
      case ChestAdRewardPopup when button.Object.GetInParents<ChestAdUI>() is { } chest:
        AwaitAfterVideo("chest", Sight.Amount(chest.CoinRewardValue));
        break;
      case Choose3View three when button == three.BuyStarterButton: AwaitAfterVideo("video", Sight.Amount(three._StarterCoinInfoText)); break;
      case CityBuilderScreenView { FreeGemsButtonWidget: var gems } when button == gems.ActiveButton:
        AwaitAfterVideo("video", Sight.Amount(gems.AmountText!));
        break;
      case LevelUpPopupView level when button == level.DoubleButton:
        // The doubled text includes the reward itself, so only the difference is the video's:
        // 2,000 less 1,000 books 1,000 more.
        long more = Sight.Amount(level.DoubleText) - Sight.Amount(level.CreditsText);
        _afterVideo = () => _books.AddCoins("level's video", more);
        break;
    }
  }

  private void PressedInShop(Button button, DailyShopBonusScript gift) {
    // The shop has other buttons too, which bring no gift.
    if (button != gift.CollectButton && button != gift.CollectGiftButton && button != gift.CollectButtonWidget.ActiveButton) return;
    long coins = Sight.Amount(gift.CoinsCollectText);
    if (gift.CollectContainer.Active) _books.AddCoins("shop's gift", coins);
    else _afterVideo = () => _books.AddCoins("shop's video", coins);
  }

  private void Buy(StoreWindowView store) {
    // The store window lies on top, so the offer that opened it is the popup just below.
    ScreenView seller = ScreenHolder.Instance._openedPopups[^2].Screen!;
    _books.Decisions++;
    _books.Diary.Note(Diary.Deeds, $"bought at {seller.GetType().Name}");
    Label? offered = seller switch { SingleOfferView offer => offer._CoinInfoText, PiggyPopupView piggy => piggy._CoinInfoText, _ => null };
    long named = Sight.Amount(store.ProductText);
    if (seller is SpecialOfferBuildingView house) BuyHouse(house);
    // The devil's offer names no amount, so the empty list lets any reward pass. If the store
    // names none for another seller, no reward is awaited.
    if (seller is SpecialOfferDevilView) _awaited = ("purchase", []);
    else if (named > 0) _awaited = ("purchase", offered == null ? [named] : [Sight.Amount(offered), named]);
  }

  private void AwaitAfterVideo(string kind, long named) => _afterVideo = () => _awaited = (kind, [named]);

  /// <summary>
  /// A video that was broken off earns nothing, and its promise is dropped so that a later one
  /// can't pay it out.
  /// </summary>
  private void VideoEnded(bool isWatched) {
    _books.Decisions++;
    if (isWatched) _afterVideo?.Invoke();
    _afterVideo = null;
  }

  /// <summary>The one reward that nobody has named before is the box behind the last chest.</summary>
  private void Receive(RewardPopupView reward, Action<string, long> book) {
    long shown = Sight.Amount(reward.RewardCreditsText);
    var (kind, named) = _awaited
      ?? (Sight.Popup is ChestAdRewardPopup ? ("mystery chest", []) : throw new Finding($"{shown:#,0} came for nothing"));
    // Where both the offer and the store named an amount, the reward must match the two of them.
    if (named.Any(amount => amount != shown)) throw new Finding($"a {kind} was offered as {string.Join(" and ", named)}, and {shown} came");
    book(kind, shown);
    _awaited = null;
  }
}
