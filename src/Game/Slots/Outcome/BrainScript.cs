using Morvane.Engine;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>Decides how many bets a spin wins, before any reel moves. What it remembers stands in the player's profile.</summary>
public static partial class BrainScript {
  private const string JackpotMachine = "SizzlingJackpotNew";

  /// <param name="creditBeforeSpin">The coins that are left once the bet is taken.</param>
  /// <param name="player">A simulated player; none for the one who plays.</param>
  /// <returns>0 for a loss; below 0 the spin starts the machine's feature.</returns>
  public static float GetMultiplierBeforeSpin(
    long bet, string slotID, string prefabDataId, long creditBeforeSpin, int playerLevel, UserProfileVo? player = null
  ) {
    KeepRide(bet, creditBeforeSpin, playerLevel, player);
    return GetBrainTypeOldDefinition(bet, slotID, prefabDataId, creditBeforeSpin, playerLevel, player);
  }

  /// <summary>Chooses among the machine's tables, by the bet or by the player's wealth, and draws from that one.</summary>
  public static float GetBrainTypeOldDefinition(
    long bet, string slotID, string prefabDataId, long creditBeforeSpin, int playerLevel, UserProfileVo? player = null
  ) {
    if (prefabDataId == JackpotMachine) return GetMultiplierByBrainType(JackpotBrain(bet, slotID), prefabDataId);
    bool isLoose = IsRecomendingLooseBrain(prefabDataId, playerLevel, creditBeforeSpin, player);
    return GetMultiplierByBrainType(isLoose ? WinExpectationVo.WIN_EXPECTATION_BRAIN_LOOSE : WinExpectationVo.WIN_EXPECTATION_BRAIN_NORMAL,
      prefabDataId);
  }

  /// <summary>
  /// Whether the player is rich enough to lose more often. Once so, that lasts until the coins are nearly gone or some are bought.
  /// </summary>
  /// <param name="level">-1 for the player's own; so with the credit.</param>
  public static bool IsRecomendingLooseBrain(string levelPrefabId, int level = -1, long credit = -1, UserProfileVo? player = null) {
    player ??= UserModel.Instance.UserProfileVo;
    if (level == -1) level = player.PlayerLevel;
    if (credit == -1) credit = player.SoftCurrency;
    PlayerRideOld limits = AllDefinitions.PlayerRideOld;
    long maxBet = ProfileHelper.GetMaxBetByPlayerLevel(level, "default");
    if (credit >= maxBet * limits.LOOSE_BRAIN_ON_MULTIPLIER) player.LooseBrainActive = true;
    if (credit < maxBet * limits.LOOSE_BRAIN_OFF_MULTIPLIER || player.SpinsAfterPurchaseCounter > 0
      || level <= limits.LOOSE_BRAIN_OFF_UNTIL_LEVEL || levelPrefabId == JackpotMachine)
      player.LooseBrainActive = false;
    return player.LooseBrainActive;
  }

  /// <summary>One draw from one of the machine's tables.</summary>
  public static float GetMultiplierByBrainType(int brainType, string prefabDataId) {
    if (WinPrototypes.Instance.SlotsData[prefabDataId].WinExpectations is { } tables)
      foreach (var table in tables)
        if (table.BrainType == brainType) return table.GetMultiplier(Randomizer.Range(0, table.SampleCount));
    Faults.Report(new InvalidDataException($"==== NO BRAIN DEFINED FOR THE MACHINE:{prefabDataId} {brainType}"), "brain");
    return 0;
  }

  private static int JackpotBrain(long bet, string slotID) {
    BetsConfigVo bets = AllDefinitions.Economy.GetBetsConfigList(slotID)[0];
    return bet == bets.MinBet ? WinExpectationVo.WIN_EXPECTATION_BRAIN_JACKPOT_MINOR
      : bet == bets.MaxBet ? WinExpectationVo.WIN_EXPECTATION_BRAIN_JACKPOT_MAJOR
      : WinExpectationVo.WIN_EXPECTATION_BRAIN_JACKPOT_GRAND;
  }
}
