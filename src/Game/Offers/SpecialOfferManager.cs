using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Products;
using Morvane.Game.Tutorial;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Game.Offers;

/// <summary>
/// Chooses the offer for a moment of the game. Each moment has its list: the first offer that may come is shown, and those that
/// may follow it wait until it closes.
/// </summary>
public sealed partial class SpecialOfferManager {
  private const float AtOnce = 0, AfterASecond = 1, PauseInQueue = .1f;

  private static SpecialOfferManager? m_Instance;

  private readonly IReadOnlyList<SpecialOfferDefinition> m_Definitions = InAppPurchases.GetSpecialOfferDefinitions();
  private readonly List<string> m_OffersInQueue = [];
  private float m_LastDelay;
  private string? m_LastSpecialOffer;
  private WaitingShow? _waitingShow;

  private SpecialOfferManager() {
    BindToPlayer();
    UserModel.SignalProfileReplaced.Add(BindToPlayer);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(ClosePopUp);
  }

  public static SpecialOfferManager Instance => m_Instance ??= new();

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public void ActionStartApplication() {
    CrossPromo.Instance.Placement = CrossPromo.EPlacement.app_start;
    CreateShowFirstOfferIfPossible(
      AfterASecond, CROSS_PROMO_REWARD, UPDATE_NEW_VERSION_REWARD, WELCOME_BONUS, UPDATE_NEW_VERSION, NEW_MACHINES, LIVE_OPS, SPECIAL_OFFER,
      CROSS_PROMO);
  }

  public void ActionFocusedApplication() => CreateShowFirstOfferIfPossible(AfterASecond, CROSS_PROMO_REWARD, UPDATE_NEW_VERSION_REWARD);

  public void ActionEnterToMainScreen() => CreateShowFirstOfferIfPossible(AfterASecond, NEW_MACHINES, LIVE_OPS);

  public void ActionEnterToCityScreen() => CreateShowFirstOfferIfPossible(AfterASecond, OFFER_BUILDING, OFFER_EXTRA_CURRENCY);

  public void ActionNoCredits() {
    CrossPromo.Instance.Placement = CrossPromo.EPlacement.no_credit;
    CreateShowFirstOfferIfPossible(
      AtOnce, UPDATE_NEW_VERSION_REWARD, UPDATE_NEW_VERSION, OFFER_BOOKS, OFFER_BOOKS_V2, OFFER_DEVIL, OFFER_DEVIL_GOLD, OFFER_SOCIAL,
      MYSTERY_OFFER, BEST_DEAL, DEAL_OF_FUN, SPECIAL_OFFER_BIG, SPECIAL_OFFER, CHOOSE_3, CROSS_PROMO);
  }

  public void ActionShopClose() {
    CrossPromo.Instance.Placement = CrossPromo.EPlacement.shop_closed;
    CreateShowFirstOfferIfPossible(AtOnce, DEAL_OF_FUN, SPECIAL_OFFER_BIG, SPECIAL_OFFER, CROSS_PROMO);
  }

  public void ActionRespinButttonClick() => CreateShowFirstOfferIfPossible(AtOnce, RESPIN_OFFER);

  /// <returns>Whether the piggy bank was shown.</returns>
  public bool ActionPigyFull() {
    PigyFullPopupView.AutoShowPiggy = true;
    bool isShown = CreateShowFirstOfferIfPossible(AtOnce, PIGGY_FULL);
    PigyFullPopupView.AutoShowPiggy = false;
    return isShown;
  }

  public void ActionBigWinCollected() => CreateShowFirstOfferIfPossible(AfterASecond, BEST_DEAL_BIG);

  public void ActionMegaWinCollected() => CreateShowFirstOfferIfPossible(AfterASecond, BEST_DEAL_MEGA);

  public void ActionHugeWinCollected() => CreateShowFirstOfferIfPossible(AfterASecond, BEST_DEAL_HUGE);

  public bool CreateShowFirstOfferIfPossible(float delay, params string[] ids) {
    CancelAllContinueActions();
    m_LastDelay = delay;
    m_OffersInQueue.AddRange(ids);
    if (!ShowNextInQueue(delay)) return false;
    m_OffersInQueue.RemoveAll(id => Definition(id) is { ContinueAction: false });
    return true;
  }

  public bool ContinueInAction() => ShowNextInQueue(m_LastDelay + PauseInQueue);

  public void CancelAllContinueActions() {
    m_OffersInQueue.Clear();
    m_LastSpecialOffer = null;
    m_LastDelay = 0;
  }

  /// <summary>The offer that waits for its delay, or for the player to be free, doesn't come.</summary>
  public void ClearAllWaitActions() => _waitingShow?.Cancel();

  /// <summary>Shows an offer if it may come; a timed one that runs is shown again, and doesn't count anew.</summary>
  public bool CreateOfferIfPossible(float showDelay, string id) {
    if (TutorialController.IsRunning || Quiet.IsOn && id != RESPIN_OFFER) return false;
    if (Definition(id) is not { } offer) return TryShowNews(showDelay, id);
    if (IsRunning(id)) ShowOffer(offer, showDelay, book: null);
    // The conditions are asked once: a second throw of the chance would leave most pauses unkept.
    else if (Allowing(offer) is { } conditions) ShowOffer(offer, showDelay, () => CreateOffer(offer, conditions));
    else return false;
    return true;
  }

  public bool CanCreate(string id) => Definition(id) is { } offer && !IsRunning(id) && Allowing(offer) is not null;

  /// <summary>For plays and tests: shows an offer at once without asking its conditions, and books it as if they held.</summary>
  public bool Force(string id) {
    if (Definition(id) is not { } offer) return false;
    ShowOffer(offer, AtOnce, () => CreateOffer(offer, offer.Condition?[0] ?? []));
    return true;
  }

  private bool ShowNextInQueue(float delay) {
    while (m_OffersInQueue.Count > 0) {
      m_LastSpecialOffer = m_OffersInQueue[0];
      m_OffersInQueue.RemoveAt(0);
      if (CreateOfferIfPossible(delay, m_LastSpecialOffer)) return true;
    }
    m_LastSpecialOffer = null;
    return false;
  }

  /// <param name="book">Runs only if the popup really opens: an offer that nobody saw costs no pause.</param>
  private void ShowOffer(SpecialOfferDefinition offer, float showDelay, Action? book) => ShowScreen(showDelay, () => {
    // While it waited the player may have gone elsewhere, or won himself out of his deal.
    if (showDelay > 0 && offer.TimeDuration != 0 && !offer.IsAllowedOn(ScreenHolder.Instance._currentScreenItem)) return;
    if (book is null && !IsRunning(offer.SpecialOfferId)) return;
    if (offer.Screen == typeof(BestDealView) && PurchaseHelper.GetActualOfferBestDealProducts().Count == 0) return;
    book?.Invoke();
    ScreenHolder.Instance.ShowScreen(offer.Screen);
  }, offer.Screen);

  /// <summary>At most one popup waits: a new one takes its place.</summary>
  private void ShowScreen(float showDelay, Action show, Type popup) {
    ClearAllWaitActions();
    if (showDelay == AtOnce) {
      show();
      return;
    }
    ScreenHolder.Instance.Prepare(popup);
    _waitingShow = ScreenHolder.Instance.ShowWhenFree(showDelay, () => {
      if (!TutorialController.IsRunning) show();
    });
  }

  private void ClosePopUp(ScreenItem screenItem, bool actionCloseAll) {
    if (m_Definitions.FirstOrDefault(offer => screenItem.IsScreen(offer.Screen)) is not { } closed) return;
    AnnounceTimedOffer(closed);
    ClearDealOfFun(closed);
    if (!actionCloseAll && screenItem.IsScreen(Definition(m_LastSpecialOffer)?.Screen)) ContinueInAction();
  }

  private SpecialOfferDefinition? Definition(string? id) {
    for (int i = 0; i < m_Definitions.Count; i++)
      if (m_Definitions[i].SpecialOfferId == id) return m_Definitions[i];
    return null;
  }
}
