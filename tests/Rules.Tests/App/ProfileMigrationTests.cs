/*
 * Runs ProfileMigration on a profile text in the old flat form and checks where each machine's
 * values end up. The first test migrates, stores, reads and migrates again, to show that the
 * second run changes nothing. The other shows that an entry already in the new form wins over the
 * old fields.
 */
using Morvane.Game.App.Profile;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Rules.App;

public class ProfileMigrationTests {
  /// <summary>
  /// The history mixes numbers with a machine id on purpose, and "6" is a number that has no
  /// machine to turn into.
  /// </summary>
  private const string OldPlayer = """
    {
      "SessionCounter": 40, "TestGroup": 1,
      "SocialHistory": [{ "TournamentType": "0" }, { "TournamentType": "5" }, { "TournamentType": "SlotDefSocialMaster" }, { "TournamentType": "6" }],
      "SizzlingJackpotMajorCounter": 61.5, "SizzlingJackpotFreeSpins": 12,
      "TigersJackpot": 7000, "TigersEyeNextCounter": 13,
      "AngelJackpot": 8000, "AngelCollectedLines": [{ "SymbolType": 3, "CollectedLines": [0, 4] }], "AngelJackpotCollectedSymbols": [1, 2],
      "DevilJackpot": 9000, "DevilHPCurrent": 4
    }
    """;

  [Fact]
  public void What_the_machines_owe_an_old_player_moves_over_once() {
    var profile = RecordJson.Read<UserProfileVo>(OldPlayer);
    ProfileMigration.MigrateDataStructure(profile);
    // Writing and reading in between proves that the mark of a finished migration survives
    // storage, not just the object in memory.
    profile = RecordJson.Read<UserProfileVo>(RecordJson.Write(profile));
    profile.AngelJackpot = 1;   // would show if it were copied again
    ProfileMigration.MigrateDataStructure(profile);

    Assert.Equal((MigrationStatus.Migrated, 1), (profile.UserProfileMigration, profile.Version));
    // "0" and "5" become machine ids, while an id that is already a name and the unknown "6" pass
    // through unchanged.
    Assert.Equal(["SlotDefSocialJunior", "SlotDefSocialGrandmaster", "SlotDefSocialMaster", "6"],
      profile.SocialHistory.Select(history => history.TournamentType));

    // Assert.Single also guards the second run: had it added its entry again, there would be two.
    SizzlingJackpotCollectingVo sizzling = Assert.Single(profile.SizzlingJackpotCollectings);
    Assert.Equal((12, "JackpotMajor", 61.5f), (sizzling.FreeSpins, sizzling.Jackpots[1].JackpotId, sizzling.Jackpots[1].Counter));
    Assert.True(Assert.Single(profile.TigersCollectings) is { SlotId: "SlotDefTigersNew", Jackpot: 7000, EyeNextCounter: 13 });
    Assert.True(Assert.Single(profile.DevilFeatureGames) is { SlotId: "SlotDefDevilNew", Jackpot: 9000, HPCurrent: 4 });
    AngelCollectingVo angel = Assert.Single(profile.AngelCollectings);
    Assert.Equal((8000, 2), (angel.AngelJackpot, angel.AngelJackpotCollectedSymbols.Count));
    Assert.Equal([0, 4], Assert.Single(angel.AngelCollectedLines).CollectedLines);
  }

  [Fact]
  public void A_jackpot_machine_that_has_its_own_entry_keeps_it() {
    var profile = RecordJson.Read<UserProfileVo>(OldPlayer);
    // The old text says 12 free spins, so a result of 3 can only come from this entry.
    profile.SizzlingJackpotCollectings.Add(new() { SlotId = "SlotDefSizzlingJackpotSmallNew", FreeSpins = 3 });
    ProfileMigration.MigrateDataStructure(profile);
    Assert.Equal(3, Assert.Single(profile.SizzlingJackpotCollectings).FreeSpins);
  }
}
