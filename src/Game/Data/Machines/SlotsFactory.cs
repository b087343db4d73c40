using Morvane.Game.App.Profile;
using Morvane.Game.App.Profile.Machines;
using static Morvane.Game.Data.Machines.ESlotCategory;
using static Morvane.Game.Data.Machines.SlotsDefinition;

namespace Morvane.Game.Data.Machines;

/// <summary>Every slot machine of the game.</summary>
public static class SlotsFactory {
  /// <summary>Stands for every machine that has no bets of its own.</summary>
  public const string SlotDefDefault = "default";
  public const string SlotDefMultiplay = nameof(SlotDefMultiplay);
  public const string SlotDefSizzling = nameof(SlotDefSizzling);
  public const string SlotDefSizzling6 = nameof(SlotDefSizzling6);
  public const string SlotDefJokerPlus2New = nameof(SlotDefJokerPlus2New);
  public const string SlotDefBooks = nameof(SlotDefBooks);
  public const string SlotDefBooks6 = "SlotDefBook6";
  public const string SlotDefChipRunnerNew = nameof(SlotDefChipRunnerNew);
  public const string SlotDefJewelleryNew = nameof(SlotDefJewelleryNew);
  public const string SlotDefVampire = nameof(SlotDefVampire);
  public const string SlotDefDeepSeaNew = nameof(SlotDefDeepSeaNew);
  public const string SlotDefLuckyNew = nameof(SlotDefLuckyNew);
  public const string SlotDefRezaRuzezNew = nameof(SlotDefRezaRuzezNew);
  public const string SlotDefGoldRoyalNew = nameof(SlotDefGoldRoyalNew);
  public const string SlotDefTigers = "SlotDefTigersNew";
  public const string SlotDefDevil = "SlotDefDevilNew";
  public const string SlotDefAngelNew = nameof(SlotDefAngelNew);
  public const string SlotDefSizzlingJackpotSmallNew = nameof(SlotDefSizzlingJackpotSmallNew);
  public const string SlotDefSizzlingJackpotBigNew = nameof(SlotDefSizzlingJackpotBigNew);
  public const string SlotDefAphrodite = nameof(SlotDefAphrodite);
  public const string SlotDefAphroditeMega = nameof(SlotDefAphroditeMega);
  public const string SlotDefAphroditeHuge = nameof(SlotDefAphroditeHuge);
  public const string SlotDefSocialJunior = nameof(SlotDefSocialJunior);
  public const string SlotDefSocialNovice = nameof(SlotDefSocialNovice);
  public const string SlotDefSocialVeteran = nameof(SlotDefSocialVeteran);
  public const string SlotDefSocialExpert = nameof(SlotDefSocialExpert);
  public const string SlotDefSocialMaster = nameof(SlotDefSocialMaster);
  public const string SlotDefSocialGrandmaster = nameof(SlotDefSocialGrandmaster);

  private static readonly JackpotDisplayDef[] SizzlingJackpots = [
    new(SlotDefSizzlingJackpotSmallNew, "JackpotGrand",  24),
    new(SlotDefSizzlingJackpotBigNew,   "JackpotGrand", 200),
  ];

  private static readonly JackpotDisplayDef[] AphroditeJackpots = [
    new(SlotDefAphrodite,     "JackpotAphrodite",  60),
    new(SlotDefAphroditeMega, "JackpotAphrodite", 160),
    new(SlotDefAphroditeHuge, "JackpotAphrodite", 300),
  ];

  // The lobby shows the machines of a category in this order, and the tournaments run in it. The small jackpot machine
  // stands here twice: its id means the first row, the machine itself; the later row is the tile that leads to both sizes.
  private static readonly SlotsDefinition[] DefinitionsList = [
    new(SlotDefSizzlingJackpotSmallNew, "SizzlingJackpotNew", "PayTableSizzlingJackpot", "",                         null,                     "",                  24, "",       JackpotNew, false),
    new(SlotDefSizzlingJackpotBigNew,   "SizzlingJackpotNew", "PayTableSizzlingJackpot", "",                         null,                     "",                 200, "",       JackpotNew, false),
    new(SlotDefMultiplay,               "Multiplay81",        "PayTableMultiplay81",     "MultiJokerIcon",           "MultiJokerIconSmall",    "MULTI JOKER",        1, SIZE_2x4, Classic,    true),
    new(SlotDefSizzling,                "Sizzling",           "PayTableSizzling",        "SizzlingClassicIconSmall", null,                     "SIZZLING",           1, SIZE_2x2, Classic,    true),
    new(SlotDefJokerPlus2New,           "JokerPlus2New",      "PayTableJokerPlus2",      "WildJoker27Icon",          null,                     "WILD JOKER 27",      1, SIZE_2x2, Classic,    true),
    new(SlotDefBooks6,                  "Books6",             "PayTableBooks6",          "Book6Icon",                null,                     "MYSTIC BOOK",        6, SIZE_2x4, Classic,    true),
    new(SlotDefBooks,                   "Books",              "PayTableBooksNew",        "MysticBookIcon",           null,                     "MYSTIC BOOK",       12, SIZE_2x2, Classic,    true),
    new(SlotDefChipRunnerNew,           "ChipRunnerNew",      "PayTableChipRunner",      "SuperChipIcon",            null,                     "SUPER CHIP",        18, SIZE_2x2, Classic,    true),
    new(SlotDefSizzlingJackpotSmallNew, "SizzlingJackpotNew", "PayTableSizzlingJackpot", "BlazzingJackpotIcon",      null,                     "Sizzling Jackpot",  24, SIZE_3x4, Classic,    false, SizzlingJackpots),
    new(SlotDefJewelleryNew,            "JewelleryNew",       "PayTableJewellery",       "JewelleryIcon",            null,                     "JEWELLERY",         30, SIZE_2x2, Classic,    true),
    new(SlotDefVampire,                 "Vampire",            "PayTableVampire",         "VampireIcon",              null,                     "VAMPIRE",           36, SIZE_2x2, Classic,    true),
    new(SlotDefSizzling6,               "Sizzling6",          "PayTableSizzling6",       "HotSevenDeluxeIcon",       null,                     "SIZZLING 6",        42, SIZE_2x4, Classic,    true),
    new(SlotDefDeepSeaNew,              "DeepSeaNew",         "PayTableDeepSea",         "DeepSeaIconSmall",         null,                     "DEEP SEA",          48, SIZE_2x2, Classic,    true),
    new(SlotDefLuckyNew,                "LuckyNew",           "PayTableLucky",           "UnicornIcon",              null,                     "UNICORN",           54, SIZE_2x2, Classic,    true),
    new(SlotDefAphrodite,               "Aphrodite",          "PayTableAphrodite",       "AphroditeIcon",            "AphroditeIConSmall",     "Aphrodite",         60, SIZE_2x4, Classic,    false, AphroditeJackpots),
    new(SlotDefAphroditeMega,           "Aphrodite",          "PayTableAphrodite",       "AphroditeIcon",            "AphroditeIConSmallMega", "Aphrodite",        160, SIZE_2x4, DontShow,   true),
    new(SlotDefAphroditeHuge,           "Aphrodite",          "PayTableAphrodite",       "AphroditeIcon",            "AphroditeIConSmallHuge", "Aphrodite",        300, SIZE_2x4, DontShow,   true),
    new(SlotDefRezaRuzezNew,            "RezaRuzezNew",       "PayTableRezaRuzez",       "MaxiJokerIcon",            null,                     "RAZOZ 77",          66, SIZE_2x2, Classic,    true),
    new(SlotDefGoldRoyalNew,            "GoldRoyalNew",       "PayTableGoldRoyal",       "GoldRoyalIcon",            null,                     "GOLD ROYAL",        72, SIZE_2x2, Classic,    true),
    new(SlotDefTigers,                  "TigersNew",          "PayTableTigers",          "TigerIcon",                "TigerIcon2",             "RUNNING TIGER",     78, SIZE_2x4, Classic,    true),
    new(SlotDefSocialGrandmaster,       "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",           500, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialGrandmaster/SocialGrandmaster" },
    new(SlotDefSocialMaster,            "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",           200, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialMaster/SocialMaster" },
    new(SlotDefSocialExpert,            "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",            50, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialExpert/SocialExpert" },
    new(SlotDefSocialVeteran,           "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",             1, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialVeteran/SocialVeteran" },
    new(SlotDefSocialNovice,            "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",             1, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialNovice/SocialNovice" },
    new(SlotDefSocialJunior,            "Social",             "PayTableSocial",          "SocialIcon",               null,                     "SOCIAL",             1, SIZE_2x4, Social,     false) { _LevelPrefabId = "SocialJunior/SocialJunior" },
    new(SlotDefDevil,                   "DevilNew",           "PayTableDevil",           "DevilIcon",                "DevilIconSmall",         "DEVIL",             30, SIZE_3x4, LiveOps,    false),
    new("Social",                       "Social",             "PayTableSocial",          "SocialIcon",               "SocialIconSmall",        "SOCIAL",            30, SIZE_2x4, LiveOps,    false),
    new(SlotDefAngelNew,                "AngelNew",           "PayTableAngel",           "AngelIcon",                null,                     "ANGEL",             30, SIZE_3x4, LiveOps,    false),
  ];

  // A new player finds the glasses partly full.
  private static List<SizzlingJackpotCollectingVo.Item> JackpotSmallNewFirstInit() => [
    new() { JackpotId = "JackpotMinor", Counter = 17.5f, SpinIndexSiceLastJackpot = 212 },
    new() { JackpotId = "JackpotMajor", Counter = 70,    SpinIndexSiceLastJackpot = 400 },
    new() { JackpotId = "JackpotGrand", Counter = 210,   SpinIndexSiceLastJackpot = 600 },
  ];

  private static List<SizzlingJackpotCollectingVo.Item> JackpotBigNewFirstInit() => [
    new() { JackpotId = "JackpotMinor", Counter = 8.75f, SpinIndexSiceLastJackpot = 100 },
    new() { JackpotId = "JackpotMajor", Counter = 35,    SpinIndexSiceLastJackpot = 200 },
    new() { JackpotId = "JackpotGrand", Counter = 105,   SpinIndexSiceLastJackpot = 300 },
  ];

  /// <summary>Makes sure that the player's profile holds a record for every machine that keeps one.</summary>
  public static void Init() {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    profile.AngelCollectings.OfMachine(SlotDefAngelNew);
    profile.TigersCollectings.OfMachine(SlotDefTigers);
    profile.DevilFeatureGames.OfMachine(SlotDefDevil);

    var small = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotSmallNew);
    if (small.Jackpots.Count == 0) small.Jackpots = JackpotSmallNewFirstInit();
    var big = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotBigNew);
    if (big.Jackpots.Count == 0) big.Jackpots = JackpotBigNewFirstInit();
  }

  public static IReadOnlyList<SlotsDefinition> GetDefinitions() => DefinitionsList;

  /// <summary>The machine with this id; null when there is none.</summary>
  public static SlotsDefinition? GetDefinition(string slotId) =>
    Array.Find(DefinitionsList, machine => machine._SlotId == slotId);

  /// <summary>The machines to announce to a player who has just reached this level.</summary>
  public static List<SlotsDefinition> GetUnlockedSlotsByLevel(int playerLevel) =>
    [.. DefinitionsList.Where(machine => machine._LevelNeed == playerLevel && machine._CanPromo)];

  /// <summary>As <see cref="GetUnlockedSlotsByLevel"/>, but none while the player sits at a machine that isn't announced itself.</summary>
  public static List<SlotsDefinition> GetUnlockSlotByLevelAndSlot(string slotdId, int playerLevel) =>
    GetDefinition(slotdId) is { _CanPromo: true } ? GetUnlockedSlotsByLevel(playerLevel) : [];
}
