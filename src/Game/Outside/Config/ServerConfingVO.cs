namespace Morvane.Game.Outside.Config;

/// <summary>What can be tuned without a new version of the game. The values here hold until others are fetched.</summary>
public sealed class ServerConfingVO {
  public int Version = 12;

  public List<ServerCrossPromoItemVO> CrossPromoItems = [];
  public int CrossPromoMinSessionsAfterReward = 10;
  public bool CrossPromoEnabled;
  public int CrossPromoMaxImpressions = 64;
  public int CrossPromoMaxImpressionsPerSession = 6;
  public float CrossPromoChanceOnStart = 1;
  public float CrossPromoChanceOnShopClose = 1;

  public bool JokerFriendFreeActivation;
  public long UpdateRequiredVersion;
  public string UpdateUrlPicture = "";
  public long UpdateReward;

  public int AdChestMainMenuTimer = 120;
  public double ChestMysteryRewardRandomCoefficient = 0.5;
  public List<AdChestRewardVO> AdChestRewards = [
    new( 4000,  800, 1600,  4000,  8000, 16000, 24000, 48000,  80000, 160000),
    new( 5000, 1000, 2000,  5000, 10000, 20000, 30000, 60000, 100000, 200000),
    new( 6000, 1200, 2400,  6000, 12000, 24000, 36000, 72000, 120000, 240000),
    new( 8000, 1600, 3200,  8000, 16000, 32000, 48000, 96000, 160000, 320000),
    new(10000, 2000, 4000, 10000, 20000, 40000, 60000, 120000, 200000, 400000),
  ];
  public List<int> AdChestMysteryRewards = [31250, 6250, 12500, 31250, 62500, 125000, 187500, 375000, 625000, 1250000];
  public List<int> ShopAdRewards = [5000, 1000, 2000, 5000, 10000, 20000, 30000, 60000, 100000, 200000];
  public List<int> ExtraCurrencyAdRewards = [300, 350, 400, 600, 1000, 1500, 2000, 2700, 3500, 4200, 5000];

  public int AdGemsCityTimer = 120;
  public int AdCoinsShopTimer = 120;
  public int ShowInterstitialLimit = 180;
  public int ShowInterstitialRewardedVideoDecrease = 180;
  public bool BannerEnabled = true;
  public bool AdRevenueReportEnabled;
}

/// <summary>What one chest pays, by stretches of the player's level.</summary>
public sealed class AdChestRewardVO {
  public List<int> Value = [];

  public AdChestRewardVO() { }

  public AdChestRewardVO(params List<int> value) => Value = value;
}

/// <summary>A program that the game may promote.</summary>
public sealed class ServerCrossPromoItemVO {
  public string PackageName = "";
  public int Reward;
  public string UrlPicture = "";
  public string UrlCustomLink = "";
  public int Priority;
  public int StartFromSession;
  public List<string> AllowedCountries = [];
}
