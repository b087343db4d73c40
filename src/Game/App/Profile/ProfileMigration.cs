/*
 * Copies values from a profile's loose members into lists and per-machine entries, working in
 * memory on the profile object that is passed in. MigrateDataStructure is the way in: it checks
 * the migration status, runs one step per feature, then sets the status and saves. The old members
 * are read but not cleared, except that the tournament step rewrites its values in place.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.App.Profile;

/// <summary>
/// Brings a profile of an older version to the present layout, once. What the machines remember once stood in loose fields; now
/// each machine has an entry of its own.
/// </summary>
public static class ProfileMigration {
  // Tournaments were numbered before they were named after their machines.
  private static readonly string[] OldTournaments = [
    SlotDefSocialJunior, SlotDefSocialNovice, SlotDefSocialVeteran, SlotDefSocialExpert, SlotDefSocialMaster, SlotDefSocialGrandmaster,
  ];

  public static void MigrateDataStructure(UserProfileVo profile) {
    // The status guards against a second pass, which would append the timers, time stamps and
    // angel lines again. It changes only after the steps have returned, and one Save writes it
    // together with the moved data.
    if (profile.UserProfileMigration != MigrationStatus.CanMigrate) return;
    MigrateUserProfile(profile);
    // A profile still in its first session gets no sizzling jackpot entry here; the other steps
    // run whatever the counter is.
    if (profile.SessionCounter > 1) MigrateSizzlingJackpotData(profile);
    MigrateAngelData(profile);
    MigrateDevilData(profile);
    MigrateTigersData(profile);
    MigrateSocialData(profile);
    profile.UserProfileMigration = MigrationStatus.Migrated;
    profile.Save();
  }

  /// <summary>Dates were once stored as texts, and timers in maps.</summary>
  private static void MigrateUserProfile(UserProfileVo profile) {
    foreach (JackpotVO jackpot in profile.Jackpots) Carry(jackpot.UpdateTimeJackpot, ref jackpot.UpdateTimeJackpotNew);
    Carry(profile.ApplicationFirstTimeStart, ref profile.ApplicationFirstTimeStartNew);
    TimeManagerVO timers = profile.TimeManagerState;
    CarryTimers(timers._RunningTimer, timers.RunningTimers);
    CarryTimers(timers._ExpiredTimer, timers.ExpiredTimers);
    foreach (var (id, stamp) in timers._TimeStamp) timers.TimeStamps.Add(new() { Id = id, Stamp = stamp });

    // The new date comes by ref so that an unset old one, equal to default, leaves it as it was
    // instead of overwriting it.
    static void Carry(DateTime old, ref SerializableDateTime date) {
      if (old != default) date = new(old);
    }

    static void CarryTimers(Dictionary<string, TimerInfoVO> old, List<TimeManagerVO.TimerVO> list) {
      // Entries without a timer are dropped. A timer whose date is unset is still listed, under
      // its old key as Id, with its Expiration untouched.
      foreach (var (id, timer) in old.Where(entry => entry.Value is not null)) {
        Carry(timer._ExpirateDateTime, ref timer.Expiration);
        list.Add(new() { Id = id, TimerInfo = timer });
      }
    }
  }

  private static void MigrateSizzlingJackpotData(UserProfileVo profile) {
    // An entry that already exists wins: the loose counters aren't copied over it.
    if (profile.SizzlingJackpotCollectings.Exists(machine => machine.SlotId == SlotDefSizzlingJackpotSmallNew)) return;
    var machine = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotSmallNew);
    machine.LastBet = profile.SizzlingJackpotLastBet;
    machine.FreeSpins = profile.SizzlingJackpotFreeSpins;
    machine.Jackpots = [
      new() {
        JackpotId = JackpotIds.Minor,
        Counter = profile.SizzlingJackpotMinorCounter,
        TotalCollectedCount = profile.SizzlingJackpotMinorTotalCollectedCount,
        SpinIndexSiceLastJackpot = profile.SizzlingJackpotMinorSpinIndexSiceLastJackpot,
      },
      new() {
        JackpotId = JackpotIds.Major,
        Counter = profile.SizzlingJackpotMajorCounter,
        TotalCollectedCount = profile.SizzlingJackpotMajorTotalCollectedCount,
        SpinIndexSiceLastJackpot = profile.SizzlingJackpotMajorSpinIndexSiceLastJackpot,
      },
      new() {
        JackpotId = JackpotIds.Grand,
        Counter = profile.SizzlingJackpotGrandCounter,
        TotalCollectedCount = profile.SizzlingJackpotGrandTotalCollectedCount,
        SpinIndexSiceLastJackpot = profile.SizzlingJackpotGrandSpinIndexSiceLastJackpot,
      },
    ];
  }

  private static void MigrateAngelData(UserProfileVo profile) {
    AngelCollectingVo machine = profile.AngelCollectings.OfMachine(SlotDefAngelNew);
    machine.AngelJackpot = profile.AngelJackpot;
    // Lines are added to whatever the entry holds, while the symbols below replace what is there.
    // The spreads build new collections, so adding to the entry's later doesn't change the old
    // ones.
    foreach (AngelLineVo line in profile.AngelCollectedLines) machine.AngelCollectedLines.Add(new(line.SymbolType, [.. line.CollectedLines]));
    machine.AngelJackpotCollectedSymbols = [.. profile.AngelJackpotCollectedSymbols];
  }

  private static void MigrateDevilData(UserProfileVo profile) {
    DevilFeatureGameVo machine = profile.DevilFeatureGames.OfMachine(SlotDefDevil);
    machine.Jackpot = profile.DevilJackpot;
    machine.HPCurrent = profile.DevilHPCurrent;
    machine.TotalBetCoins = profile.DevilTotalBetCoins;
    machine.TotalBankrotCoins = profile.DevilTotalBankrotCoins;
    machine.BankrotMiniGame = profile.DevilBankrotMiniGame;
    machine.BankrotBet = profile.DevilBankrotBet;
    machine.MiniGameDevilNumber = profile.DevilMiniGameDevilNumber;
    machine.MiniGamePlayerNumber = profile.DevilMiniGamePlayerNumber;
    machine.BalanceWinNumber = profile.DevilBalanceWinNumber;
    machine.DevilTotalWins = profile.DevilDevilTotalWins;
    machine.PlayerTotalWins = profile.DevilPlayerTotalWins;
  }

  private static void MigrateTigersData(UserProfileVo profile) {
    TigersCollectingVo machine = profile.TigersCollectings.OfMachine(SlotDefTigers);
    machine.EyeNextCounter = profile.TigersEyeNextCounter;
    machine.Jackpot = profile.TigersJackpot;
    machine.JackpotCounter = profile.TigersJackpotCounter;
  }

  private static void MigrateSocialData(UserProfileVo profile) {
    // Only a text of exactly one character from 0 to 5 matches: "3" becomes OldTournaments[3],
    // SlotDefSocialExpert, while "10" or null stays as it is. The order of that array therefore
    // decides what stored numbers turn into.
    foreach (var history in profile.SocialHistory)
      if (history.TournamentType is [>= '0' and <= '5' and var number]) history.TournamentType = OldTournaments[number - '0'];
  }
}
