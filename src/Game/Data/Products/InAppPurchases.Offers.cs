using static Morvane.Game.Data.Machines.SlotsFactory;
using static Morvane.Game.Data.Products.GameProductIds;

namespace Morvane.Game.Data.Products;

// What the best deals, the piggy bank, the joker friend and the free spins of a return bring.
public partial class InAppPurchases {
  // Best deals by the player's highest balance
  private readonly BestDealDefinition[] _bestDeals = [
    new(OFFER_SPECIAL_DEAL1,    30,      80),
    new(OFFER_SPECIAL_DEAL2,   160,     300),
    new(OFFER_SPECIAL_DEAL3,   400,     500),
    new(OFFER_SPECIAL_DEAL4,   700,     900),
    new(OFFER_SPECIAL_DEAL5, 1_200,   1_500),
    new(OFFER_SPECIAL_DEAL6, 2_500,   4_500),
    new(OFFER_SPECIAL_DEAL7, 6_000, 999_999),
  ];

  // Product, level, what the bank holds at first and at most, the share of a bet that it takes then, seconds asleep when full
  private static PiggyDefinition[] NewPiggyDefinitions() => [
    new(PIGGY_BANK_BREAK1, 1,   1,   20, 0.75f,   0.1f, 14_400),
    new(PIGGY_BANK_BREAK1, 2,  20,   30,  0.3f,  0.03f, 43_200),
    new(PIGGY_BANK_BREAK1, 3,  30,   40,  0.2f,  0.01f, 86_400),
    new(PIGGY_BANK_BREAK2, 1,   3,   60,     1,  0.15f, 14_400),
    new(PIGGY_BANK_BREAK2, 2,  60,   90,  0.4f,  0.04f, 43_200),
    new(PIGGY_BANK_BREAK2, 3,  90,  120, 0.25f, 0.015f, 86_400),
    new(PIGGY_BANK_BREAK3, 1,  10,  200,  1.5f,   0.2f, 14_400),
    new(PIGGY_BANK_BREAK3, 2, 200,  300,  0.5f,  0.05f, 43_200),
    new(PIGGY_BANK_BREAK3, 3, 300,  400,  0.3f,  0.02f, 86_400),
    new(PIGGY_BANK_BREAK4, 1,  30,  600,  2.5f,   0.3f, 14_400),
    new(PIGGY_BANK_BREAK4, 2, 600,  900,  0.7f,  0.07f, 43_200),
    new(PIGGY_BANK_BREAK4, 3, 900, 1200,  0.5f,  0.03f, 86_400),
  ];

  private readonly JokerFriendDefinition _jokerFriedDefinition = new(
    collectMultiplier: 0.2f, overrideTimeForLuckyWheelSeconds: 9_000, activeTime: 604_800, deactiveTimeAfter: 129_600
  );

  /// <summary>Where a player who comes back may get free spins. Names without a machine are passed over.</summary>
  public readonly string[] FreeSpinsAllowedSlots = [
    SlotDefDeepSeaNew, SlotDefDefault, SlotDefGoldRoyalNew, SlotDefChipRunnerNew, SlotDefHunters, SlotDefJewelleryNew, SlotDefJokerPlus2New,
    SlotDefLuckyNew, SlotDefMultiplay, SlotDefRezaRuzezNew, SlotDefSizzling, SlotDefSpace, SlotDefTigers,
  ];

  /// <summary>At the start, players above this level are not welcomed back with them.</summary>
  public readonly int FreeSpinsStartLevel = 20;

  private PiggyDefinition[]? _piggyDefinitionsList;

  public virtual IReadOnlyList<BestDealDefinition> GetBestDealDefinitions() => _bestDeals;

  public virtual IReadOnlyList<PiggyDefinition> GetPiggyDefinitions(bool forceRegen = false) =>
    Kept(ref _piggyDefinitionsList, NewPiggyDefinitions, forceRegen);

  public JokerFriendDefinition GetJokerFriendDefinition() => _jokerFriedDefinition;

  /// <summary>Free spins for a player who comes back, by the hours for which he was away.</summary>
  public IReadOnlyList<ProbabilityItem<int>> FreeSpinsCount() => [
    new(27, 10), new(46, 20), new(70, 30), new(94, 40), new(118, 50), new(142, 60), new(166, 70), new(190, 80), new(214, 90), new(238, 100),
  ];
}
