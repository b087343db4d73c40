using Morvane.Game.Services.Analytics;

namespace Morvane.Game.App.Profile;

/// <summary>
/// What a login does with the tables: builds them, finds the group of players whose variant holds, and brings the profile up to date.
/// </summary>
public static class TestGroups {
  private const int None = -1;

  /// <summary>Those that new players are drawn into.</summary>
  private static readonly int[] Open = [0];

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  extension(AllDefinitions) {
    public static void Init() {
      AllDefinitions.BuildTables();
      AllDefinitions.SetupGroups();
      AllDefinitions.MigrateGroups();
      AllDefinitions.PostSetupGroups();
      ProfileMigration.MigrateDataStructure(Profile);
    }

    public static void SetupGroups() {
      if (Profile.TestGroup != None) return;
      Profile.TestGroup = Profile.SessionCounter == 1 ? Randomizer.RandomObject(Open) : 0;
      AnalyticsWrapper.TrackGroup($"{Profile.TestGroup}");
    }

    /// <summary>All tests are over.</summary>
    public static void MigrateGroups() {
      AnalyticsWrapper.TrackGroup($"{Profile.TestGroup}_to_0");
      Profile.TestGroup = 0;
    }

    public static void PostSetupGroups() => AllDefinitions.OverrideConfigsForGroup(Profile.TestGroup);
  }
}
