/*
 * Guards the stored form of a player's profile against changes to the record classes. One test
 * reads player.json, writes it again and walks both JSON trees side by side; the other reads a
 * very short text and checks what the absent fields hold. A renamed, moved or dropped field in a
 * record shows up in the first.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Rules.App;

/// <summary>
/// player.json is a profile in which every field of every record holds something. Players have such texts: they must stay readable.
/// </summary>
public class StoredProfileTests {
  [Fact]
  public void A_stored_profile_keeps_every_key_its_place_and_its_value() {
    string stored = File.ReadAllText(Path.Combine(Folder(), "player.json"));
    string written = RecordJson.Write(RecordJson.Read<UserProfileVo>(stored));
    AssertKeeps(JsonDocument.Parse(stored).RootElement, JsonDocument.Parse(written).RootElement, "profile");
  }

  [Fact]
  public void A_text_from_before_a_field_existed_has_its_default() {
    // The currency is 2^53 + 1, which a double would round to ...992, so it must be read as a
    // whole number throughout. "Gone" is a key without a field and must not stop the reading.
    var profile = RecordJson.Read<UserProfileVo>("""{"SoftCurrency":9007199254740993,"PlayerRideVO":{"SpinIndex":3},"Gone":{}}""");
    Assert.Equal((9007199254740993, 1, -1, long.MaxValue, -1), (profile.SoftCurrency, profile.PlayerLevel, profile.TestGroup,
      profile.UpdateCanBeRewardedVersion, profile.SizzlingJackpotLastBet));
    // Defaults hold inside a nested record too: only SpinIndex is given, and RTP is still 0.9.
    Assert.Equal((MigrationStatus.CanMigrate, 3, 0.9),
      (profile.UserProfileMigration, profile.PlayerRideVO.SpinIndex, profile.PlayerRideVO.RTP));
    Assert.Empty(profile.DevilFeatureGames);
  }

  // Fields may have been added since, after the old ones.
  private static void AssertKeeps(JsonElement stored, JsonElement written, string where) {
    // The path stands on both sides only so that a failure prints where it happened.
    Assert.Equal((where, stored.ValueKind), (where, written.ValueKind));
    if (stored.ValueKind == JsonValueKind.Object) {
      // Zip pairs fields by position, so a new field between old ones fails at the name check. It
      // also stops at the shorter side: if b is lost from a, b, the loop passes and only the count
      // below catches it.
      foreach (var (old, now) in stored.EnumerateObject().Zip(written.EnumerateObject())) {
        Assert.Equal($"{where}.{old.Name}", $"{where}.{now.Name}");
        AssertKeeps(old.Value, now.Value, $"{where}.{old.Name}");
      }
      Assert.True(stored.EnumerateObject().Count() <= written.EnumerateObject().Count(), where);
    } else if (stored.ValueKind == JsonValueKind.Array) {
      Assert.Equal((where, stored.GetArrayLength()), (where, written.GetArrayLength()));
      foreach (var (old, now) in stored.EnumerateArray().Zip(written.EnumerateArray())) AssertKeeps(old, now, $"{where}[]");
    } else {
      // Raw text is compared, so even a number written in another form, such as 1.0 for 1, fails.
      Assert.Equal((where, stored.GetRawText()), (where, written.GetRawText()));
    }
  }

  /// <summary>
  /// The compiler fills in the path of this source file, so player.json is read from beside it and
  /// not from the build output.
  /// </summary>
  private static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
