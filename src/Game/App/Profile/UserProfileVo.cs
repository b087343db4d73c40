using Morvane.Game.App.Profile.Machines;
using Morvane.Game.City;
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Offers;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Shop.Products;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.App.Profile;

/// <summary>
/// All that is kept of one player. The fields are stored by name in the order in which they stand here, so a field may be
/// added, but never renamed, retyped or moved.
/// </summary>
public sealed class UserProfileVo {
  /// <summary>More than anybody can play together; any two such amounts can still be added.</summary>
  public const long MostCoins = 1_000_000_000_000_000_000;

  public UserProfileVo() { }

  public UserProfileVo(string userId) => UserId = userId;

  public MigrationStatus UserProfileMigration = MigrationStatus.CanMigrate;
  public bool GDPRPopupDisplayed;
  public bool CityBuildingsMigration;
  public string UserId = "";
  public string AdvertisingId = "";

  /// <summary>Rises with every change; of two copies the one with the higher count is the later.</summary>
  public long Version;
  public bool ForceOverrideVersion;
  public bool IsAnonymous = true;

  public long SoftCurrency;
  public double ExtraCurrency1;
  public double ExtraCurrency2;
  public long SoftCurrencySpent;
  public double ExtraCurrency1Spent;
  public double ExtraCurrency2Spent;

  public int SessionCounter;
  public int CrossPromoLastEndSession;
  public long ExperienceCurrentLevel;
  public long ExperienceTotal;
  public int PlayerLevel = 1;
  public int RateUsDialogShowCount;
  public int RateUsDialogRated;
  public int TutorialListaTopStep;
  public DateTime ApplicationFirstTimeStart;
  public SerializableDateTime ApplicationFirstTimeStartNew;

  public List<BoughtGameProductVO> ProductsOwnedList = [];
  public List<SpecialOfferVO> SpecialOffers = [];
  public List<CrossPromoAppVO> CrossPromoApps = [];
  public List<SlotsStatsVO> SlotsStats = [];
  public List<JackpotVO> Jackpots = [];
  public TimeManagerVO TimeManagerState = new();

  public int PlayerPurchaseTier;
  public int SpinCollected;
  public int WelcomeBonusCollected;
  public int ShopBonusCollected;
  public long CreditBestDealMaxAchieved;
  public long CreditsInPiggyBank;
  /// <summary>Not <see cref="PiggyDefinition.IsDefinedCorrectly"/> until somebody first looks into the bank.</summary>
  public PiggyDefinition CurrentPiggydefinition = new();
  public long ImpressionBuySomethingCounter;
  public long ImpressionsToDecreasePurchaseTier;
  public int SpinsAfterPurchaseCounter;
  public int JokerFriendFreeActivations;

  public CityBuilderStorageVO CityBuilderState = new();
  public PlayerRideVO PlayerRideVO = new();
  public List<TournamentHistoryDataVO> SocialHistory = [];
  public int TournamentsPlayedPerLiveOps;
  public int TestGroup = -1;

  public bool TutorialShowRepair;
  public bool TutorialShowRepairSaloon;
  public bool TutorialShowRepairChurch;
  public bool TutorialShowRepairStore;
  public bool TutorialCollectBuildingCoins;
  public bool TutorialBuyBuilding;
  public bool TutorialFirstSpin;

  public long UpdateCanBeRewardedVersion = long.MaxValue;
  public int UpdateStartVersion;
  public int ClearLocalProfileCounter;
  public long ApplicationStartupTimeSeconds;

  // What a machine remembers stands in its own list, one entry a machine. The loose fields between the lists are how it
  // was kept before; ProfileMigration moves them over once.
  public List<AphroditeCollectingVo> AphroditeCollectings = [];
  public List<AphroditeFeatureGameVo> AphroditeFeatureGames = [];

  public float SizzlingJackpotMinorCounter;
  public float SizzlingJackpotMajorCounter;
  public float SizzlingJackpotGrandCounter;
  public int SizzlingJackpotMinorTotalCollectedCount;
  public int SizzlingJackpotMajorTotalCollectedCount;
  public int SizzlingJackpotGrandTotalCollectedCount;
  public int SizzlingJackpotMinorSpinIndexSiceLastJackpot;
  public int SizzlingJackpotMajorSpinIndexSiceLastJackpot;
  public int SizzlingJackpotGrandSpinIndexSiceLastJackpot;
  public long SizzlingJackpotLastBet = -1;
  public int SizzlingJackpotFreeSpins;
  public List<SizzlingJackpotCollectingVo> SizzlingJackpotCollectings = [];

  public long TigersJackpot;
  public int TigersJackpotCounter;
  public int TigersEyeNextCounter;
  public List<TigersCollectingVo> TigersCollectings = [];

  public long AngelJackpot;
  public List<AngelLineVo> AngelCollectedLines = [];
  public List<int> AngelJackpotCollectedSymbols = [];
  public List<AngelCollectingVo> AngelCollectings = [];

  public long DevilJackpot;
  public int DevilHPCurrent;
  public long DevilTotalBetCoins;
  public long DevilTotalBankrotCoins;
  public bool DevilBankrotMiniGame;
  public long DevilBankrotBet;
  public int DevilMiniGameDevilNumber;
  public int DevilMiniGamePlayerNumber;
  public int DevilBalanceWinNumber;
  public int DevilDevilTotalWins;
  public int DevilPlayerTotalWins;
  public List<DevilFeatureGameVo> DevilFeatureGames = [];

  public int ChestAdOpenedCount;
  public int ChestAdOpenedInLevelCount;
  public int ChestAdLevel = 1;
  public bool LooseBrainActive;

  /// <summary>What the running spin has won: the balance doesn't hold it yet.</summary>
  public long OwedWin;

  /// <summary>The last copy in the cloud that gave something to the player or replaced his profile: it does so only once.</summary>
  public string LastCloudOrder = "";

  /// <summary>Coins for levels that were reached, but not paid yet.</summary>
  public long OwedLevelUpReward;

  /// <summary>Prizes and debts that are decided, but not shown yet; see <see cref="Ledger"/>.</summary>
  public List<Due> Dues = [];
  public List<PaidTournament> PaidTournaments = [];

  /// <summary>The machine of an event that has ended in the middle of a spin, until its progress is wiped.</summary>
  public string EndedEvent = "";

  /// <summary>The node of the account that it was played with last: no other account can take it over. Empty while it is a guest's.</summary>
  public string Account = "";

  /// <summary>Ids of products that were paid for and are still to be handed out.</summary>
  public List<string> PaidGoods = [];

  /// <summary>The wait for the next free spin of the lucky wheel has begun, but this one hasn't been turned yet.</summary>
  public bool HoldsFreeWheelSpin;

  /// <summary>The <see cref="Version"/> with the last thing that the player has done himself; earlier versions of the game left it at 0.</summary>
  public long LastDeed;

  /// <summary>Receipts that only another profile of the player had when this one took its place: their goods are still to be given.</summary>
  public List<BoughtGameProductVO> MissedPurchases = [];

  /// <summary>What this level and the next ones have opened is still to be told; 0 when all is.</summary>
  public int FirstUntoldLevel;

  public Progress Progress => new(ExperienceTotal, ProductsOwnedList.Count > 0, LastDeed, Version);

  /// <summary>Marks the profile as changed, so that the next save writes it.</summary>
  /// <param name="byPlayer">He has won, bought, spent or built something: it counts as progress, unlike what time changes.</param>
  public void Save(bool byPlayer = false) {
    Version++;
    if (byPlayer) LastDeed = Version;
  }

  /// <summary>The one sum of coins: it ends at <see cref="MostCoins"/> instead of running over.</summary>
  public void AddCoins(long change) => SoftCurrency = (long)Int128.Clamp((Int128)SoftCurrency + change, -MostCoins, MostCoins);

  /// <summary>Notes what only another profile of this player has bought, so that he gets it here too. False when there is nothing.</summary>
  public bool MissPurchasesOf(UserProfileVo other) {
    var known = ProductsOwnedList.Concat(MissedPurchases).Select(receipt => receipt.Token).Append("").ToHashSet();
    int before = MissedPurchases.Count;
    MissedPurchases.AddRange(other.ProductsOwnedList.Concat(other.MissedPurchases).Where(receipt => known.Add(receipt.Token)));
    if (MissedPurchases.Count == before) return false;
    Save(byPlayer: true);
    return true;
  }

  /// <summary>What a new player begins with.</summary>
  public void FirstTimeSetup() {
    Save(byPlayer: true);
    ApplicationFirstTimeStartNew = new(InternetChecker.Instance.ServerTimeUtc);
    ExtraCurrency1 = AllDefinitions.Onboarding.START_GEMS;
    SoftCurrency = AllDefinitions.Onboarding.START_CREDIT;
    ImpressionsToDecreasePurchaseTier = AllDefinitions.InAppPurchases.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
    PlayerPurchaseTier = AllDefinitions.InAppPurchases.DEFAULT_PURCHASE_TIER;
    DevilFeatureGames.OfMachine(SlotsFactory.SlotDefDevil).HPCurrent = AllDefinitions.DevilSlot.DEVIL_SLOT_DEVIL_HP_MAX;
  }
}
