/*
 * Turns what the game shows into entries in the books. The two signals subscribed to in the
 * constructor drive Opens and Closed, while Look has to run after each update and Pressed just
 * before the game hears of a press, as long as labels still read as the player saw them. Look
 * keeps two things for Closed: the wheel that was last on top, and the amount last read from a
 * bought box. A popup's prize is booked as it closes.
 */
using Morvane.Engine.Input;
using Morvane.Engine.UI;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.City.Market;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tutorial;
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
  /// <summary>
  /// Kept after another popup has covered it: when the win popup closes, this tells a golden wheel
  /// from a lucky one.
  /// </summary>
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

  /// <summary>
  /// Inside a tutorial window the press stands for the control that the current step shows, so that
  /// one is booked instead. Without a button on it, nothing is booked.
  /// </summary>
  public void Pressed(Pressable thing) {
    // The tutorial's window presses what it shows.
    var pressed = thing.Object.GetInParents<RectView>() == null ? thing.Object
      : TutorialSteps.Of(TutorialController.Instance._lastPrefaId!).Control();
    if (pressed?.Get<Button>() is not { } button) return;
    if (button.Object.GetInParents<WheelPopupView>() != null) _books.Decisions++;
    PressedForGoods(button);
    PressedAtMachine(button);
    PressedInCity(button);
  }

  private void Opens(ScreenItem view) {
    if (view.IsPopup) _books.Diary.Note(Diary.Popups, view.ScreenName);
    // These three count as decisions as soon as they open, before any press.
    if (view.IsScreen<WelcomeBonusPopupView>() || view.IsScreen<SocialWinPopupView>() || view.IsScreen<DevilPlayView>()) _books.Decisions++;
  }

  private void Closed(ScreenView? popup) {
    switch (popup) {
      // A video counts as watched when its bar is more than 99 percent full at closing.
      case HouseAdvertisementView video: VideoEnded(isWatched: video.Progress.FillAmount > .99f); break;
      case WelcomeBonusPopupView welcome: _books.AddCoins("welcome bonus", Sight.Amount(welcome._WinText)); break;
      case WheelWinPopUpView wheel:
        _books.AddCoins(_wheel is DealOfFunPopUpView ? "golden wheel" : "lucky wheel", Sight.Amount(wheel._WinText));
        break;
      case PurchaseRewardPopupView reward: Receive(reward, _books.AddCoins); break;
      case PurchaseExtraCurrencyRewardPopupView reward: Receive(reward, (kind, gems) => _books.AddGems(kind, gems)); break;
      case SpecialOfferAngelBoxView { Bought.Active: true }: _books.AddCoins("bought box", _boxShown); break;
      case AngelMysticBoxView box: _books.AddCoins("angel's box", Sight.Amount(box._TextHelper)); break;
      case JackpotWinPopUpView jackpot: _books.AddCoins("glass jackpot", Sight.Amount(jackpot.CoinsText)); break;
      case JackpotCoinsWinPopView prize: _books.AddCoins("glass wheel", Sight.Amount(prize.RewardCreditsText)); break;
      // A result whose panel is hidden matches no case, so nothing is booked for it.
      case SocialWinPopupView { Panel.Object.Active: true } result: _books.AddCoins("tournament", Sight.Amount(result.Panel.CoinsText)); break;
      case CityShopPopUpView shop: ReadCards(shop); break;
      case DoubleWinCardsPopup gamble: Gambled(Sight.Amount(gamble.WinCreditText)); break;
    }
  }
}
