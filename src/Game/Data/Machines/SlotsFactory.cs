/*
 * Holds the fixed catalogue of slot machines and answers questions about it by id, by layout and
 * by level. The constants are the ids, and DefinitionsList ties each of its rows to one of them,
 * or to the bare text "Social". Lookups walk that list from the top and stop at the first match,
 * so the order of the rows decides the answer where an id or a layout repeats. The announcements
 * build on each other: GetUnlockSlotByLevelAndSlot checks the current machine through
 * GetDefinition, then asks GetUnlockedSlotsByLevel for one level after another. From
 * SlotDefSizzling, levels 5 to 18 give SlotDefBooks6, SlotDefBooks and SlotDefChipRunnerNew.
 */
using static Morvane.Game.Data.Machines.ESlotCategory;
using static Morvane.Game.Data.Machines.SlotsDefinition;

namespace Morvane.Game.Data.Machines;

/// <summary>Every slot machine of the game.</summary>
public static class SlotsFactory {
  /// <summary>The folder of the machines' pictures in the lobby.</summary>
  public const string URL_ICONS = "Atlas/slotGamesIcon/";

  /// <summary>Stands for every machine that has no bets of its own.</summary>
  public const string SlotDefDefault = "default";
  /// <summary>
  /// With nameof the id is the constant's own name, so renaming such a constant also changes the id
  /// that GetDefinition compares.
  /// </summary>
  public const string SlotDefMultiplay = nameof(SlotDefMultiplay);
  public const string SlotDefSizzling = nameof(SlotDefSizzling);
  public const string SlotDefSizzling6 = nameof(SlotDefSizzling6);
  public const string SlotDefJokerPlus2New = nameof(SlotDefJokerPlus2New);
  /// <summary>
  /// Shares the title "MYSTIC BOOK" with SlotDefBooks6, so only id, layout and level tell the two
  /// apart: this one needs level 12, the other level 6.
  /// </summary>
  public const string SlotDefBooks = nameof(SlotDefBooks);
  /// <summary>
  /// The id lacks the "s" of the constant's name. Turning it into nameof would give
  /// "SlotDefBooks6", and a lookup with the present id would find nothing.
  /// </summary>
  public const string SlotDefBooks6 = "SlotDefBook6";
  public const string SlotDefChipRunnerNew = nameof(SlotDefChipRunnerNew);
  public const string SlotDefJewelleryNew = nameof(SlotDefJewelleryNew);
  public const string SlotDefVampire = nameof(SlotDefVampire);
  public const string SlotDefDeepSeaNew = nameof(SlotDefDeepSeaNew);
  /// <summary>
  /// The player sees this machine as "UNICORN"; the shown title stands only in the catalogue row,
  /// not in the id or the layout.
  /// </summary>
  public const string SlotDefLuckyNew = nameof(SlotDefLuckyNew);
  public const string SlotDefRezaRuzezNew = nameof(SlotDefRezaRuzezNew);
  public const string SlotDefGoldRoyalNew = nameof(SlotDefGoldRoyalNew);
  /// <summary>
  /// The id ends in "New" though the constant doesn't, so it has to stay a literal; the same holds
  /// for SlotDefDevil.
  /// </summary>
  public const string SlotDefTigers = "SlotDefTigersNew";
  public const string SlotDefDevil = "SlotDefDevilNew";
  public const string SlotDefAngelNew = nameof(SlotDefAngelNew);
  /// <summary>
  /// Two rows carry this id. GetDefinition gives the JackpotNew row, whose title is empty; the row
  /// titled "SIZZLING JACKPOT" is reached only by walking the list.
  /// </summary>
  public const string SlotDefSizzlingJackpotSmallNew = nameof(SlotDefSizzlingJackpotSmallNew);
  public const string SlotDefSizzlingJackpotBigNew = nameof(SlotDefSizzlingJackpotBigNew);
  /// <summary>
  /// The three Aphrodite ids share the layout "Aphrodite", so a search by layout gives this one,
  /// whose row comes first.
  /// </summary>
  public const string SlotDefAphrodite = nameof(SlotDefAphrodite);
  public const string SlotDefAphroditeMega = nameof(SlotDefAphroditeMega);
  public const string SlotDefAphroditeHuge = nameof(SlotDefAphroditeHuge);
  /// <summary>
  /// This id and the next two need only level 1, yet they are not among the machines announced
  /// there, because Tournament sets canPromo to false.
  /// </summary>
  public const string SlotDefSocialJunior = nameof(SlotDefSocialJunior);
  public const string SlotDefSocialNovice = nameof(SlotDefSocialNovice);
  public const string SlotDefSocialVeteran = nameof(SlotDefSocialVeteran);
  public const string SlotDefSocialExpert = nameof(SlotDefSocialExpert);
  public const string SlotDefSocialMaster = nameof(SlotDefSocialMaster);
  public const string SlotDefSocialGrandmaster = nameof(SlotDefSocialGrandmaster);

  /// <summary>Ids that are taken, though no machine of the catalogue has them.</summary>
  public const string SlotDefHunters = nameof(SlotDefHunters), SlotDefSpace = nameof(SlotDefSpace),
    SlotDefGoldenPyramid = nameof(SlotDefGoldenPyramid);

  /// <summary>
  /// Static fields are filled from top to bottom, so this array must stay above DefinitionsList;
  /// further down, the lobby tile would be built with null. The numbers 24 and 200 repeat the
  /// levels in the rows of the two machines and have to change together with them. Only the Classic
  /// row takes the array, not the two JackpotNew rows.
  /// </summary>
  private static readonly JackpotDisplayDef[] SizzlingJackpots = [
    new(SlotDefSizzlingJackpotSmallNew, JackpotIds.Grand,  24),
    new(SlotDefSizzlingJackpotBigNew,   JackpotIds.Grand, 200),
  ];

  /// <summary>
  /// This too must be filled before DefinitionsList reads it. Its numbers match the levels of the
  /// three Aphrodite rows, of which only the first takes the array and is listed as Classic. The
  /// other two are DontShow but may be announced: levels 160 and 300 each bring one up, while level
  /// 60 announces nothing, as the first row has canPromo false.
  /// </summary>
  private static readonly JackpotDisplayDef[] AphroditeJackpots = [
    new(SlotDefAphrodite,     JackpotIds.Aphrodite,  60),
    new(SlotDefAphroditeMega, JackpotIds.Aphrodite, 160),
    new(SlotDefAphroditeHuge, JackpotIds.Aphrodite, 300),
  ];

  // The lobby shows the machines of a category in this order, and the tournaments run in it. The small jackpot machine
  // stands here twice: its id means the first row, the machine itself; the later row is the tile that leads to both sizes.
  private static readonly SlotsDefinition[] DefinitionsList = [
    new(SlotDefSizzlingJackpotSmallNew, "SizzlingJackpotNew", "PayTableSizzlingJackpot", "",                  24, "",       JackpotNew, false),
    new(SlotDefSizzlingJackpotBigNew,   "SizzlingJackpotNew", "PayTableSizzlingJackpot", "",                 200, "",       JackpotNew, false),
    new(SlotDefMultiplay,               "Multiplay81",        "PayTableMultiplay81",     "MULTI JOKER",        1, SIZE_2x4, Classic,    true)
      { Icon = "MultiJokerIcon", UnlockedIcon = "MultiJokerIconSmall" },
    new(SlotDefSizzling,                "Sizzling",           "PayTableSizzling",        "SIZZLING",           1, SIZE_2x2, Classic,    true)
      { Icon = "SizzlingClassicIconSmall" },
    new(SlotDefJokerPlus2New,           "JokerPlus2New",      "PayTableJokerPlus2",      "WILD JOKER 27",      1, SIZE_2x2, Classic,    true)
      { Icon = "WildJoker27Icon" },
    new(SlotDefBooks6,                  "Books6",             "PayTableBooks6",          "MYSTIC BOOK",        6, SIZE_2x4, Classic,    true)
      { Icon = "Book6Icon" },
    new(SlotDefBooks,                   "Books",              "PayTableBooksNew",        "MYSTIC BOOK",       12, SIZE_2x2, Classic,    true)
      { Icon = "MysticBookIcon" },
    new(SlotDefChipRunnerNew,           "ChipRunnerNew",      "PayTableChipRunner",      "SUPER CHIP",        18, SIZE_2x2, Classic,    true)
      { Icon = "SuperChipIcon" },
    new(SlotDefSizzlingJackpotSmallNew, "SizzlingJackpotNew", "PayTableSizzlingJackpot", "SIZZLING JACKPOT",  24, SIZE_3x4, Classic,    false,
      SizzlingJackpots) { Icon = "BlazzingJackpotIcon" },
    new(SlotDefJewelleryNew,            "JewelleryNew",       "PayTableJewellery",       "JEWELLERY",         30, SIZE_2x2, Classic,    true)
      { Icon = "JewelleryIcon" },
    new(SlotDefVampire,                 "Vampire",            "PayTableVampire",         "VAMPIRE",           36, SIZE_2x2, Classic,    true)
      { Icon = "VampireIcon" },
    new(SlotDefSizzling6,               "Sizzling6",          "PayTableSizzling6",       "SIZZLING 6",        42, SIZE_2x4, Classic,    true)
      { Icon = "HotSevenDeluxeIcon" },
    new(SlotDefDeepSeaNew,              "DeepSeaNew",         "PayTableDeepSea",         "DEEP SEA",          48, SIZE_2x2, Classic,    true)
      { Icon = "DeepSeaIconSmall" },
    new(SlotDefLuckyNew,                "LuckyNew",           "PayTableLucky",           "UNICORN",           54, SIZE_2x2, Classic,    true)
      { Icon = "UnicornIcon" },
    new(SlotDefAphrodite,               "Aphrodite",          "PayTableAphrodite",       "APHRODITE",         60, SIZE_2x4, Classic,    false,
      AphroditeJackpots) { Icon = "AphroditeIcon", UnlockedIcon = "AphroditeIConSmall" },
    new(SlotDefAphroditeMega,           "Aphrodite",          "PayTableAphrodite",       "APHRODITE",        160, SIZE_2x4, DontShow,   true)
      { Icon = "AphroditeIcon", UnlockedIcon = "AphroditeIConSmallMega" },
    new(SlotDefAphroditeHuge,           "Aphrodite",          "PayTableAphrodite",       "APHRODITE",        300, SIZE_2x4, DontShow,   true)
      { Icon = "AphroditeIcon", UnlockedIcon = "AphroditeIConSmallHuge" },
    new(SlotDefRezaRuzezNew,            "RezaRuzezNew",       "PayTableRezaRuzez",       "RAZOZ 77",          66, SIZE_2x2, Classic,    true)
      { Icon = "MaxiJokerIcon" },
    new(SlotDefGoldRoyalNew,            "GoldRoyalNew",       "PayTableGoldRoyal",       "GOLD ROYAL",        72, SIZE_2x2, Classic,    true)
      { Icon = "GoldRoyalIcon" },
    new(SlotDefTigers,                  "TigersNew",          "PayTableTigers",          "RUNNING TIGER",     78, SIZE_2x4, Classic,    true)
      { Icon = "TigerIcon", UnlockedIcon = "TigerIcon2" },
    Tournament(SlotDefSocialGrandmaster, "SocialGrandmaster/SocialGrandmaster", 500),
    Tournament(SlotDefSocialMaster, "SocialMaster/SocialMaster", 200),
    Tournament(SlotDefSocialExpert, "SocialExpert/SocialExpert", 50),
    Tournament(SlotDefSocialVeteran, "SocialVeteran/SocialVeteran", 1),
    Tournament(SlotDefSocialNovice, "SocialNovice/SocialNovice", 1),
    Tournament(SlotDefSocialJunior, "SocialJunior/SocialJunior", 1),
    new(SlotDefDevil,                   "DevilNew",           "PayTableDevil",           "DEVIL",             30, SIZE_3x4, LiveOps,    false)
      { Icon = "DevilIcon", UnlockedIcon = "DevilIconSmall" },
    new("Social",                       "Social",             "PayTableSocial",          "SOCIAL",            30, SIZE_2x4, LiveOps,    false)
      { Icon = "SocialIcon", UnlockedIcon = "SocialIconSmall" },
    new(SlotDefAngelNew,                "AngelNew",           "PayTableAngel",           "ANGEL",             30, SIZE_3x4, LiveOps,    false)
      { Icon = "AngelIcon" },
  ];

  /// <summary>
  /// Builds a tournament row from the three values that differ; pay table, title, size, category
  /// and icon are the same for all of them. The row that lands in the list is what
  /// SetSlotDataLevelPrefabId returns, so that call has to stay last and hand back the definition.
  /// It gets "Social" for every tournament, while the layout keeps its own path, such as
  /// "SocialMaster/SocialMaster". It runs while DefinitionsList is being filled, so it must not
  /// read that list.
  /// </summary>
  private static SlotsDefinition Tournament(string slotId, string layout, int levelNeed) =>
    new SlotsDefinition(slotId, layout, "PayTableSocial", "SOCIAL", levelNeed, SIZE_2x4, Social, canPromo: false) { Icon = "SocialIcon" }
      .SetSlotDataLevelPrefabId("Social");

  /// <summary>
  /// Hands out the list itself, not a copy, with the DontShow rows and both rows of the small
  /// jackpot machine. Whoever keys the rows by id has to allow for that repeated id.
  /// </summary>
  public static IReadOnlyList<SlotsDefinition> GetDefinitions() => DefinitionsList;

  /// <summary>The machine with this id; null when there is none.</summary>
  public static SlotsDefinition? GetDefinition(string slotId) {
    // Asked in every frame, so it makes no delegate.
    foreach (var machine in DefinitionsList)
      if (machine._SlotId == slotId) return machine;
    // Reached for ids without a row, such as SlotDefDefault, SlotDefHunters and SlotDefSpace, so
    // callers have to check. GetUnlockSlotByLevelAndSlot does it with its pattern, which null
    // doesn't match, and then gives an empty list.
    return null;
  }

  /// <summary>The first machine with this layout; null when there is none.</summary>
  public static SlotsDefinition? GetSlotDefinitionIdByLevelPrefabId(string levelPrefabId) =>
    Array.Find(DefinitionsList, machine => machine._LevelPrefabId == levelPrefabId);

  /// <summary>The machines that are announced at this level.</summary>
  public static List<SlotsDefinition> GetUnlockedSlotsByLevel(int playerLevel) =>
    [.. DefinitionsList.Where(machine => machine._CanPromo && machine._LevelNeed == playerLevel)];

  /// <summary>The machines that these levels have opened, for the player to hear of. None while he sits at one that isn't announced itself.</summary>
  public static List<SlotsDefinition> GetUnlockSlotByLevelAndSlot(string slotdId, int firstLevel, int lastLevel) =>
    GetDefinition(slotdId) is { _CanPromo: true }
      ? [.. Enumerable.Range(firstLevel, lastLevel - firstLevel + 1).SelectMany(GetUnlockedSlotsByLevel)]
      : [];
}
