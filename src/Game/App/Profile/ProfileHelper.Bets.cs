using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  private const long BetWithoutTable = 50;

  /// <summary>After a gift: a new player finds a bet that suits his coins at the next machine.</summary>
  public static void LetMachineChooseBeginnersBet() {
    if (GetPlayerLevel() <= AllDefinitions.Onboarding.ONBOARDING_COLLECT) LetMachineChooseBet();
  }

  /// <summary>The next machine begins with a bet that suits the player's coins.</summary>
  public static void LetMachineChooseBet() {
    GameModel.Instance.GameState.CanAutoSetbetOnStart = true;
    GameModel.Instance.Save(instantSave: false);
  }

  /// <summary>The bets of the machine that was opened last, for the player's present level and coins.</summary>
  public static BetInfoVo BetInfo { get; private set; } = new();

  /// <summary>
  /// The bet with which a machine begins: the highest of its own that isn't above the player's, as far as his level and coins allow it. What
  /// he plays elsewhere stays as he has chosen it. At the first machine after a start it follows his coins.
  /// </summary>
  public static long GetLastUsedBet(string slotDefinitionId) {
    BetInfo = new() { SlotDefinitionId = slotDefinitionId };
    RefreshBetInfo();
    if (GameModel.Instance.GameState.CanAutoSetbetOnStart) return ChooseFirstBet();
    long highest = Math.Min(GameModel.Instance.GameState.CurrentSelectedBet, BetInfo.MaxSuperBet);
    return Math.Max(BetInfo.BetListAll.FindLast(bet => bet <= highest), BetInfo.MinBet);
  }

  /// <summary>The player's bet, at this machine and at the next ones.</summary>
  public static void KeepBet(long bet) {
    (GameModel.Instance.GameState.CurrentSelectedBet, GameModel.Instance.GameState.CanAutoSetbetOnStart) = (bet, false);
    GameModel.Instance.Save(instantSave: false);
  }

  /// <summary>The machine's own bet that is nearest to a small share of the coins. The next machines go by what most of them would have taken.</summary>
  private static long ChooseFirstBet() {
    long share = (long)(GetSoftCurrency() * AllDefinitions.Economy.BET_PERCENT_ON_START);
    List<long> usual = GetAcutalBetListWithoutSuperBet(GetPlayerLevel(), SlotsFactory.SlotDefDefault);
    // Whoever has few coins for his level would else lose them all to the lowest of the usual bets.
    KeepBet(share < usual[0] ? share : MathHelper.Nearest(usual, share));
    return MathHelper.Nearest(BetInfo.BetListByLevel, share);
  }

  /// <summary>To be called when the player's level or coins have changed.</summary>
  public static void RefreshBetInfo() {
    string machine = BetInfo.SlotDefinitionId;
    List<long> byLevel = GetAcutalBetListWithoutSuperBet(Profile.PlayerLevel, machine);
    List<long> beyond = SlotsFactory.GetDefinition(machine) is { _SuperBetEnabled: true }
      ? GetSuperBets(Profile.PlayerLevel, Profile.SoftCurrency, machine)
      : [];
    BetInfo = new() {
      SlotDefinitionId = machine,
      MinBet = byLevel[0],
      MaxBet = byLevel[^1],
      MaxSuperBet = beyond.Count > 0 ? beyond[^1] : byLevel[^1],
      BetListAll = GetBetListConfig(machine),
      BetListByLevel = byLevel,
      BetListSuperBet = beyond,
    };
  }

  /// <summary>Every bet of a machine, rising.</summary>
  public static List<long> GetBetListConfig(string slotDefinitionId) => GetBetList(AllDefinitions.Economy.GetBetsConfigList(slotDefinitionId));

  public static List<long> GetBetList(IReadOnlyList<BetsConfigVo> list) =>
    [.. list.SelectMany(row => new[] { row.MinBet, row.MaxBet }).Distinct().Order().DefaultIfEmpty(BetWithoutTable)];

  public static long GetMinBetByPlayerLevel(int playerLevel, string slotDefinitionId) => Limits(playerLevel, slotDefinitionId).MinBet;

  public static long GetMaxBetByPlayerLevel(int playerLevel, string slotDefinitionId) => Limits(playerLevel, slotDefinitionId).MaxBet;

  /// <summary>The bets that a level opens, rising.</summary>
  public static List<long> GetAcutalBetListWithoutSuperBet(int playerLevel, string slotDefinitionId) {
    BetsConfigVo limits = Limits(playerLevel, slotDefinitionId);
    return GetBetListConfig(slotDefinitionId).FindAll(bet => bet >= limits.MinBet && bet <= limits.MaxBet);
  }

  /// <summary>The bets above those of the level that are open to a player with so many coins, rising.</summary>
  public static List<long> GetSuperBets(int playerLevel, long currency, string slotDefinitionId) {
    Economy economy = AllDefinitions.Economy;
    long affordable = GetMaxBetByPlayerLevel(playerLevel, slotDefinitionId);
    var bets = new List<long>();
    if (playerLevel < economy.SUPERBET_UNLOCK_PLAYER_LEVEL) return bets;
    foreach (long bet in GetBetListConfig(slotDefinitionId)) {
      if (bet <= affordable) continue;
      if (currency / affordable < economy.SUPERBET_UNLOCK_CREDIT_MULTIPLIER) break;
      bets.Add(affordable = bet);
    }
    return bets;
  }

  private static BetsConfigVo Limits(int playerLevel, string slotDefinitionId) {
    var rows = AllDefinitions.Economy.GetBetsConfigList(slotDefinitionId);
    if (rows.Count == 0) return new(level: 1, BetWithoutTable, BetWithoutTable);
    int row = rows.Count - 1;
    while (row > 0 && rows[row].Level > playerLevel) row--;
    return rows[row];
  }
}
