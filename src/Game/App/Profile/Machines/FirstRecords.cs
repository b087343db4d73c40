/*
 * Gives a profile its first machine records through a static extension, called as
 * SlotsFactory.Init(). OfMachine finds each record by its machine ID or adds it, so a second call
 * keeps what is there. The sizzling machines also need starting jackpots, built from the
 * JackpotSlot definitions, so the profile and the definitions must be available before the call.
 * Nothing is saved here.
 */
using Morvane.Game.Data.Machines;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.App.Profile.Machines;

/// <summary>What the machines of the catalogue keep in a new profile.</summary>
public static class FirstRecords {
  extension(SlotsFactory) {
    /// <summary>Makes sure that the player's profile holds a record for every machine that keeps one.</summary>
    public static void Init() {
      UserProfileVo profile = UserModel.Instance.UserProfileVo;
      // The returned records aren't needed: adding a missing entry is the point, and its field
      // defaults are the start values.
      profile.AngelCollectings.OfMachine(SlotDefAngelNew);
      profile.TigersCollectings.OfMachine(SlotDefTigers);
      profile.DevilFeatureGames.OfMachine(SlotDefDevil);

      var small = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotSmallNew);
      // A record just made has an empty list and gets three jackpots; one that has any keeps its
      // counters.
      if (small.Jackpots.Count == 0) small.Jackpots = JackpotSmallNewFirstInit();
      var big = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotBigNew);
      if (big.Jackpots.Count == 0) big.Jackpots = JackpotBigNewFirstInit();
    }
  }

  /// <summary>
  /// Looked up at each use, not stored.
  /// </summary>
  private static JackpotSlot Table => AllDefinitions.JackpotSlot;

  private static List<SizzlingJackpotCollectingVo.Item> JackpotSmallNewFirstInit() => [
    Glass(JackpotIds.Minor, Table.SIZZLING_JACKPOT_SMALL_MINOR_START_VALUE, Table.SIZZLING_JACKPOT_SMALL_MINOR_SPIN_INDEX_START_VALUE),
    Glass(JackpotIds.Major, Table.SIZZLING_JACKPOT_SMALL_MAJOR_START_VALUE, Table.SIZZLING_JACKPOT_SMALL_MAJOR_SPIN_INDEX_START_VALUE),
    Glass(JackpotIds.Grand, Table.SIZZLING_JACKPOT_SMALL_GRAND_START_VALUE, Table.SIZZLING_JACKPOT_SMALL_GRAND_SPIN_INDEX_START_VALUE),
  ];

  private static List<SizzlingJackpotCollectingVo.Item> JackpotBigNewFirstInit() => [
    Glass(JackpotIds.Minor, Table.SIZZLING_JACKPOT_BIG_MINOR_START_VALUE, Table.SIZZLING_JACKPOT_BIG_MINOR_SPIN_INDEX_START_VALUE),
    Glass(JackpotIds.Major, Table.SIZZLING_JACKPOT_BIG_MAJOR_START_VALUE, Table.SIZZLING_JACKPOT_BIG_MAJOR_SPIN_INDEX_START_VALUE),
    Glass(JackpotIds.Grand, Table.SIZZLING_JACKPOT_BIG_GRAND_START_VALUE, Table.SIZZLING_JACKPOT_BIG_GRAND_SPIN_INDEX_START_VALUE),
  ];

  /// <summary>
  /// TotalCollectedCount isn't set and so starts at 0.
  /// </summary>
  private static SizzlingJackpotCollectingVo.Item Glass(string jackpotId, float counter, int spins) =>
    new() { JackpotId = jackpotId, Counter = counter, SpinIndexSiceLastJackpot = spins };
}
