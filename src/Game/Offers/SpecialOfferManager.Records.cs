using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers;

/// <summary>A timed offer that runs; both are null for none.</summary>
public readonly record struct SpecialOfferInfo(SpecialOfferVO? _Vo, SpecialOfferDefinition? _Definition);

// What is kept of an offer that was shown: its count, its pauses, and the time for which it stands.
public sealed partial class SpecialOfferManager {
  public const string SPECIAL_OFFER_SAVE_TIME_ID = "SpecialOfferSaveTimeID_";
  public const string SPECIAL_OFFER_TIMER_ID = "SpecialOfferTimerID_";
  public const string SPECIAL_OFFER_TIME_GROUP_ID = "SpecialOfferTimeGroupID_";

  private const double AnnounceDelay = .1;

  private readonly Dictionary<string, SpecialOfferSessionInfo> m_sessionInfos = [];
  private string? m_lastTimeOfferCreated;

  /// <summary>A timed offer has begun.</summary>
  public Signal SIGNAL_NEW_TIME_OFFER { get; } = new();

  /// <summary>Its popup has closed for the first time: from now on its button stands for it.</summary>
  public Signal SIGNAL_NEW_TIME_OFFER_AFTER_CLOSE_POPUP { get; } = new();

  public bool IsRunning(string id) => m_sessionInfos.TryGetValue(id, out var info) && TimeManager.Instance.IsRunning(info.TimerId);

  /// <summary>"n/a" for an offer that never ran.</summary>
  public string GetTimeLeftTimeOffer(string id) =>
    TimeManager.Instance.GetTimerInfoExpireteTimeFormat(SPECIAL_OFFER_TIMER_ID + id, DateTimeHelper.FormatType.DIGITAL);

  /// <summary>Seconds; -1 for an offer that never ran.</summary>
  public float GetTimeLeftTimeOfferFloat(string id) =>
    m_sessionInfos.TryGetValue(id, out var info) ? TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(info.TimerId) : -1;

  /// <summary>The first offer that runs and belongs on the screen that is shown.</summary>
  public SpecialOfferInfo GetFirstSpecialOfferTimed() {
    foreach (SpecialOfferVO record in Profile.SpecialOffers)
      if (IsRunning(record.SpecialOfferId) && Definition(record.SpecialOfferId) is { } offer
        && offer.IsAllowedOn(ScreenHolder.Instance._currentScreenItem)) return new(record, offer);
    return default;
  }

  public bool ShowOfferIfRuning() {
    if (GetFirstSpecialOfferTimed()._Definition is not { } offer) return false;
    ShowOffer(offer, AtOnce, book: null);
    return true;
  }

  /// <summary>Buys the product of an offer. Once it is bought, the offer is over.</summary>
  public void BuySpecialOffer(string gameProductId, string specialOfferId, Action<string, bool>? callback) =>
    PurchaseScript.Instance.BuyProductById(gameProductId, (productId, isBought) => {
      if (isBought && Definition(specialOfferId) is { } offer) {
        ClearDealOfFun(offer);
        TimeManager.Instance.SetExpiredIfRunning(SPECIAL_OFFER_TIMER_ID + specialOfferId);
      }
      callback?.Invoke(productId, isBought);
    });

  /// <summary>The player has never bought a pack in the coin shop.</summary>
  public bool IsFirstTimeDealShop() => !Profile.ProductsOwnedList.Exists(bought => bought.CategoryId == ProductCategoryIds.CATEGORY_SHOP);

  private void BindToPlayer() {
    ClearAllWaitActions();
    CancelAllContinueActions();
    foreach (SpecialOfferDefinition offer in m_Definitions) {
      m_sessionInfos[offer.SpecialOfferId] = new(SPECIAL_OFFER_TIMER_ID + offer.SpecialOfferId);
      if (Record(offer) is null) Profile.SpecialOffers.Add(new() { _SpecialOfferId = offer.SpecialOfferId });
    }
    Profile.Save();
  }

  /// <param name="conditions">The group that let it come.</param>
  private void CreateOffer(SpecialOfferDefinition offer, Condition[] conditions) {
    string id = offer.SpecialOfferId;
    foreach (ConditionBasic basic in GetConditions<ConditionBasic>(conditions)) {
      if (basic._SessionTimeSaveZone != 0) Randomizer.SanceInTimeSetExpired(id + basic._SessionTimeGroupId);
      if (basic._TimeSaveZone == 0) continue;
      TimeManager.Instance.CreateTimer(SPECIAL_OFFER_SAVE_TIME_ID + id, basic._TimeSaveZone);
      TimeManager.Instance.CreateTimer(SPECIAL_OFFER_TIME_GROUP_ID + basic._TimeGroupId, basic._TimeSaveZone);
    }
    Record(offer)!._Impresions++;
    m_sessionInfos[id]._SessionImpresion++;
    Ledger.Keep();
    if (offer.TimeDuration == 0) return;
    TimeManager.Instance.CreateTimer(SPECIAL_OFFER_TIMER_ID + id, offer.TimeDuration);
    m_lastTimeOfferCreated = id;
    SIGNAL_NEW_TIME_OFFER.Dispatch();
  }

  private void AnnounceTimedOffer(SpecialOfferDefinition closed) {
    if (m_lastTimeOfferCreated is null || closed.TimeDuration == 0) return;
    m_lastTimeOfferCreated = null;
    CallBackManager.Instance.AddCallBack(AnnounceDelay, SIGNAL_NEW_TIME_OFFER_AFTER_CLOSE_POPUP.Dispatch);
  }

  /// <summary>A best deal that was shown often enough is forgotten, with the highest balance that it was made for.</summary>
  private void ClearDealOfFun(SpecialOfferDefinition offer) {
    if (GetConditions<ConditionBestDeal>(Allowing(offer) ?? []) is not [var deal, ..]) return;
    SpecialOfferVO record = Record(offer)!;
    if (record.Impresions < deal._ClearImpresion) return;
    record._Impresions = m_sessionInfos[offer.SpecialOfferId]._SessionImpresion = 0;
    Profile.CreditBestDealMaxAchieved = 0;
    Profile.Save();
  }

  private static SpecialOfferVO? Record(SpecialOfferDefinition offer) =>
    Profile.SpecialOffers.Find(record => record.SpecialOfferId == offer.SpecialOfferId);

  private sealed record SpecialOfferSessionInfo(string TimerId) {
    /// <summary>Showings in this run.</summary>
    public int _SessionImpresion;
  }
}
