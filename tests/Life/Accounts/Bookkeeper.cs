using Morvane.Engine.Input;
using Morvane.Engine.UI;
using Morvane.Game.App.Profile;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Shop.Store;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Accounts;

/// <summary>
/// Looks over the player's shoulder for one run of the game, and writes into the books what is shown: the price on a button when it
/// is pressed, the prize on a popup when it closes. It doesn't know what he means to do.
/// </summary>
public sealed partial class Bookkeeper {
  private readonly Books _books;
  /// <summary>What the video that is running has promised.</summary>
  private Action? _afterVideo;
  /// <summary>The amount that the store has named for goods that are still to be shown; 0 when it is a surprise.</summary>
  private long? _order;
  private WheelPopupView? _wheel;
  private long _boxShown;

  public Bookkeeper(Books books) {
    _books = books;
    ScreenHolder.Instance.SIGNAL_SCREEN_ALOCATED.Add(Opens);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add((popup, _) => Closed(popup.Screen));
  }

  /// <summary>After each update.</summary>
  public void Look() {
    if (Sight.Popup is WheelPopupView wheel) _wheel = wheel;
    if (Sight.Popup is SpecialOfferAngelBoxView { Bought.Active: true } box) _boxShown = Sight.Amount(box.PrizeText);
    LookAtMachine();
    LookAtCity();
  }

  public void Pressed(Pressable thing) {
    // The tutorial's window presses what it shows.
    var pressed = thing.Object.GetInParents<RectView>() == null ? thing.Object : TutorialSteps.Of(TutorialController.Instance._lastPrefaId!).Control();
    if (pressed?.Get<Button>() is not { } button) return;
    switch (button.Object.GetInParents<ScreenView>()) {
      case StoreWindowView store when button == store.BuyButton: Buy(store); break;
      case ShopPopupView shop: PressedInShop(button, shop.DailyShopBonusButton); break;
      case LevelUpPopupView level when button == level.DoubleButton:
        long more = Sight.Amount(level.DoubleText) - Sight.Amount(level.CreditsText);
        _afterVideo = () => _books.AddCoins("level, video", more);
        break;
      case WheelPopupView: _books.Decisions++; break;
    }
    PressedAtMachine(button);
    PressedInCity(button);
  }

  private void PressedInShop(Button button, DailyShopBonusScript gift) {
    if (button != gift.CollectButton && button != gift.CollectGiftButton && button != gift.CollectButtonWidget.ActiveButton) return;
    long coins = Sight.Amount(gift.CoinsCollectText);
    if (gift.CollectContainer.Active) _books.AddCoins("shop's gift", coins);
    else _afterVideo = () => _books.AddCoins("shop's video", coins);
  }

  private void Buy(StoreWindowView store) {
    string seller = ScreenHolder.Instance._openedPopups[^2].ScreenName;
    _books.Decisions++;
    _books.Diary.Note(Diary.Deeds, $"bought at {seller}");
    _order = seller is nameof(SpecialOfferDevilView) || Sight.Amount(store.ProductText) > 0 ? Sight.Amount(store.ProductText) : null;
  }

  private void Opens(ScreenItem view) {
    if (view.IsPopup) _books.Diary.Note(Diary.Popups, view.ScreenName);
    if (view.IsScreen<WelcomeBonusPopupView>() || view.IsScreen<SocialWinPopupView>() || view.IsScreen<DevilPlayView>()) _books.Decisions++;
  }

  private void Closed(ScreenView? popup) {
    switch (popup) {
      case HouseAdvertisementView video:
        _books.Decisions++;
        if (video.Progress.FillAmount > .99f) _afterVideo?.Invoke();
        _afterVideo = null;
        break;
      case WelcomeBonusPopupView welcome: _books.AddCoins("welcome bonus", Sight.Amount(welcome._WinText)); break;
      case WheelWinPopUpView wheel: TakeWheel(Sight.Amount(wheel._WinText)); break;
      case PurchaseRewardPopupView reward: Receive(_books.AddCoins, Sight.Amount(reward.RewardCreditsText)); break;
      case PurchaseExtraCurrencyRewardPopupView reward: Receive((kind, gems) => _books.AddGems(kind, gems), Sight.Amount(reward.RewardCreditsText)); break;
      case SpecialOfferAngelBoxView { Bought.Active: true }: _books.AddCoins("bought box", _boxShown); break;
      case AngelMysticBoxView box: _books.AddCoins("angel's box", Sight.Amount(box._TextHelper)); break;
      case JackpotWinPopUpView jackpot: _books.AddCoins("glass jackpot", Sight.Amount(jackpot.CoinsText)); break;
      case JackpotCoinsWinPopView prize: _books.AddCoins("glass wheel", Sight.Amount(prize.RewardCreditsText)); break;
      case SocialWinPopupView { Panel.Object.Active: true } result: _books.AddCoins("tournament", Sight.Amount(result.Panel.CoinsText)); break;
      case DoubleWinCardsPopup gamble: Gambled(Sight.Amount(gamble.WinCreditText)); break;
    }
  }

  /// <summary>The joker friend's share stands nowhere but in his table.</summary>
  private void TakeWheel(long coins) {
    bool isGolden = _wheel is DealOfFunPopUpView;
    _books.AddCoins(isGolden ? "golden wheel" : "lucky wheel", coins);
    if (!isGolden && JokerFriendScript.IsJokerFriendActiveZone())
      _books.AddCoins("joker friend", (long)(JokerFriendScript.m_Definition._CollectMultiplier * ProfileHelper.GetIncomecHourlyCreditsBasic()));
  }

  private void Receive(Action<string, long> book, long shown) {
    if (_order is > 0 and long named && named != shown) throw new Finding($"the store has sold {named:#,0}, and {shown:#,0} came");
    book(_order is not null ? "purchase" : Sight.Popup is ChestAdRewardPopup ? "chest" : "video", shown);
    _order = null;
  }
}
