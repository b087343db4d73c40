using Morvane.Game.App.Currencies;
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.App.PiggyBank;

/// <summary>
/// The piggy bank takes a share of every bet, a smaller one the more it holds. When it is full it sleeps, and wakes up with room
/// for more. The player gets the coins out by buying the hammer.
/// </summary>
public static class PiggyBankHelper {
  public const string PIGGY_LEVEL_UP_TIMER_ID = "PIGGY_LEVEL_UP_TIMER_ID";

  /// <summary>Coins went in.</summary>
  public static readonly Signal SIGNAL_PIGGY_FED = new();

  /// <summary>A bet found the bank full, or filled it.</summary>
  public static readonly Signal SIGNAL_PIGGY_FULL = new();

  public static readonly Signal SIGNAL_PIGGY_BREAK = new();

  /// <summary>The bank has just become full, and the player hasn't been told yet.</summary>
  public static bool _isWaitingToShowOffer;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  // All amounts of the definitions count in this unit, so that the bank grows with the player.
  private static long Unit =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(Profile.PlayerLevel, AllDefinitions.Economy.GetPiggyLevelIntervals());

  public static PiggyDefinition GetCurrentPiggyDefinition() {
    if (!Profile.CurrentPiggydefinition.IsDefinedCorrectly()) RegenPiggyDefinition();
    if (TimeManager.Instance.IsExpired(PIGGY_LEVEL_UP_TIMER_ID)) {
      TimeManager.Instance.RemoveTimer(PIGGY_LEVEL_UP_TIMER_ID);
      PiggyLevelUp();
    }
    return Profile.CurrentPiggydefinition;
  }

  /// <summary>Which of the four piggies it is, 0 to 3.</summary>
  public static int GetPiggyIndexDefinition() => GetCurrentPiggyDefinition().GameProductId switch {
    GameProductIds.PIGGY_BANK_BREAK2 => 1,
    GameProductIds.PIGGY_BANK_BREAK3 => 2,
    GameProductIds.PIGGY_BANK_BREAK4 => 3,
    _ => 0,
  };

  /// <summary>A new bank, or one with more room, is never empty.</summary>
  public static long GetCreditsInPiggy() {
    long least = Unit * GetCurrentPiggyDefinition().StartCredits;
    if (Profile.CreditsInPiggyBank < least) {
      Profile.CreditsInPiggyBank = least;
      Profile.Save();
    }
    return Profile.CreditsInPiggyBank;
  }

  public static bool IsPiggyBankFull() =>
    GetCurrentPiggyDefinition() is var piggy && piggy.IsDefinedCorrectly() && GetCreditsInPiggy() >= Unit * piggy.CapCredits;

  /// <summary>Puts in the bank's share of a bet.</summary>
  public static void AddCreditsToPiggy(long betCredits) {
    PiggyDefinition piggy = GetCurrentPiggyDefinition();
    if (!piggy.IsDefinedCorrectly()) return;
    long held = GetCreditsInPiggy();
    long added = Math.Min((long)(ShareOfBet(piggy, held) * betCredits), Unit * piggy.CapCredits - held);
    if (added > 0) {
      Profile.CreditsInPiggyBank += added;
      Profile.Save();
      // It may have slept before the player's new level made room.
      if (TimeManager.Instance.IsExist(PIGGY_LEVEL_UP_TIMER_ID)) TimeManager.Instance.RemoveTimer(PIGGY_LEVEL_UP_TIMER_ID);
      _isWaitingToShowOffer |= IsPiggyBankFull();
      SIGNAL_PIGGY_FED.Dispatch();
    }
    if (IsPiggyBankFull()) ActivateSleepingPig();
  }

  /// <summary>Pays out the coins of a bank that was bought, and begins a new one. The caller lets them fly to the balance.</summary>
  public static void BreakPiggy(long credits) {
    Profile.CreditsInPiggyBank = 0;
    _isWaitingToShowOffer = false;
    RegenPiggyDefinition();
    ProfileHelper.AddSoftCurrency(credits, CurrencyDispatcher.SHOP_CREDITS, onlyRealCurrency: true, ProfileHelper.CountSeconds);
    TimeManager.Instance.RemoveTimer(PIGGY_LEVEL_UP_TIMER_ID);
    SIGNAL_PIGGY_BREAK.Dispatch();
  }

  private static void ActivateSleepingPig() {
    int seconds = GetCurrentPiggyDefinition().TimeToLevelUpAfterCapSecs;
    if (seconds > 0 && !TimeManager.Instance.IsExist(PIGGY_LEVEL_UP_TIMER_ID))
      TimeManager.Instance.CreateTimer(PIGGY_LEVEL_UP_TIMER_ID, seconds);
    SIGNAL_PIGGY_FULL.Dispatch();
  }

  // Without a product there is no bank to feed, and the bet goes on all the same.
  private static void RegenPiggyDefinition() {
    if (PurchaseHelper.GetActualPiggyProducts() is [var product, ..] && LevelsOf(product.GameProductId).FirstOrDefault() is { } first)
      Use(first);
  }

  private static void PiggyLevelUp() {
    PiggyDefinition now = Profile.CurrentPiggydefinition;
    if (LevelsOf(now.GameProductId).FirstOrDefault(piggy => piggy.PiggyLevel > now.PiggyLevel) is { } next) Use(next);
  }

  private static void Use(PiggyDefinition piggy) {
    Profile.CurrentPiggydefinition = piggy;
    Profile.Save();
  }

  private static IEnumerable<PiggyDefinition> LevelsOf(string gameProductId) =>
    AllDefinitions.InAppPurchases.GetPiggyDefinitions().Where(piggy => piggy.GameProductId == gameProductId).OrderBy(piggy => piggy.PiggyLevel);

  // Falls in a straight line from the first share, when the bank holds its least, to the last one, when it is full.
  private static float ShareOfBet(PiggyDefinition piggy, long held) {
    long unit = Unit;
    float room = unit * (piggy.CapCredits - piggy.StartCredits);
    float whenEmpty = (piggy.StartPercent * piggy.CapCredits * unit - piggy.CapPercent * piggy.StartCredits * unit) / room;
    return whenEmpty + (piggy.CapPercent - piggy.StartPercent) / room * held;
  }
}
