/*
 * Starts this same program again and again as a child process on one data folder, lets it play at
 * random and kills it. Before the child starts its game it reads the latest profile on the disk;
 * then it prints one line with five numbers, and later the version of each profile it has flushed.
 * The test holds that first line against sums carried over from the starts before. Both sides
 * share no memory, just the folder and the lines of output, so the order of the numbers has to
 * stay the same on both.
 */
using System.Runtime.CompilerServices;
using Morvane.Game.App.Currencies;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Game.App;

/// <summary>Kills the game again and again while it is played, and does the player's accounts after each start.</summary>
public sealed class KilledGameTests {
  private const string Folder = "MORVANE_TEST_PLAY_IN";

  /// <summary>What a start found on the disk, and what it made of it.</summary>
  private readonly record struct Accounts(long Version, long Coins, long Owed, long SumOfChanges, long CoinsAfterStart);

  /// <summary>This same program, started with the folder named, plays until it is killed.</summary>
  [ModuleInitializer]
  internal static void PlayWhenAsked() {
    // A module initializer runs ahead of the tests in this assembly. Without a folder it returns
    // at once and the tests run as usual; with one, the endless loop below keeps the child from
    // ever reaching them.
    if (ChildProcess.FolderFor(Folder) is not { } folder) return;
    Application.DataFolder = folder;
    // Read before the game starts, since the start pays what is owed and so changes the profile.
    var found = LatestCopy();
    var game = new StartedGame(folder);
    game.RunUntil(() => UserModel.Instance._isProfileInitialized);
    CheckOthers(found);
    // The order is that of Accounts. A line that CheckOthers printed before this one contains
    // letters, fails the pattern in the test and so shows up in its message.
    Console.WriteLine(
      $"{found.Version} {found.SoftCurrency} {found.OwedWin + found.OwedLevelUpReward + found.Dues.Sum(due => due.Coins)} "
      + $"{SumOfChanges(found)} {StartedGame.Profile.SoftCurrency}");
    // The sums live in the profile, so they are written in one record with the balances and a kill
    // can't part them. Coins paid during the start come before this listener and are not in the
    // sum; the test adds them itself.
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add((change, _, _, _) => SumOfChanges(StartedGame.Profile) += change);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add((id, change, _) =>
      SumOfGemChanges(StartedGame.Profile) += id == CurrencyID.EXTRA_CURRENCY_1 ? change : 0);
    game.ToMachine();

    var random = new Random();
    while (true) {
      // Zero to 59 short frames pass between two deeds, so that deeds and kills fall into
      // different moments of a spin.
      for (int frame = random.Next(60); frame > 0; frame--) game.Run(.001);
      switch (random.Next(8)) {
        case 0: ProfileHelper.AddSoftCurrency(random.Next(-1000, 100_000), CurrencyDispatcher.DEFAULT, onlyRealCurrency: false,
          animationTime: 0); break;
        case 1: ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, random.Next(-5, 50)); break;
        case 2: ProfileHelper.AddExperience(random.Next(1_000_000)); break;
        default: LevelScreenView.Instance.CurrentLevelEngine!.SpinButtonClick(); break;
      }
      if (random.Next(20) != 0) continue;
      UserModel.Instance.WriteUserProfile(forceCloud: false);
      // The version is printed only after the flush, so each number read by the test stands for a
      // profile that the next start has to find.
      DiskWriter.Flush();
      Console.WriteLine(StartedGame.Profile.Version);
    }
  }

  /// <summary>The copy in the cloud may have been written a moment before the other.</summary>
  private static UserProfileVo LatestCopy() {
    // The first start finds no record. The start credit stands in for it, which is also the sum
    // the test begins with.
    var found = SimpleLocalStorage.Get<UserProfileVo>(UserModel.USER_PROFILE_VO_KEY)
      ?? new() { SoftCurrency = AllDefinitions.Onboarding.START_CREDIT };
    string cloud = Path.Combine(Application.DataFolder, "cloud");
    if (!Directory.Exists(cloud) || Directory.GetFiles(cloud, "*.json") is not [var file]) return found;
    var copy = CloudDocument.Read(File.ReadAllText(file))!;
    // The cloud's copy wins only with a higher counter; at a tie the local one is taken.
    return copy.Counter > found.Version ? RecordJson.Read<UserProfileVo>(copy.Data) : found;
  }

  // Fields that nothing uses in this time, and that are stored together with the balances.
  private static ref long SumOfChanges(UserProfileVo profile) => ref profile.ImpressionBuySomethingCounter;
  /// <summary>
  /// Returned by reference, so that += writes into the profile itself.
  /// </summary>
  private static ref double SumOfGemChanges(UserProfileVo profile) => ref profile.ExtraCurrency2;

  private static void CheckOthers(UserProfileVo found) {
    if (found.SessionCounter == 0) return;
    long experience = found.ExperienceCurrentLevel;
    // At level 3 with 50 gained since, the total must be the needs of levels 1 and 2 plus 50.
    for (int level = 1; level < found.PlayerLevel; level++) experience += ProfileHelper.GetExperienceNeedForNextLevel(level);
    if (experience != found.ExperienceTotal)
      Console.WriteLine($"level {found.PlayerLevel} took {experience} of experience, not {found.ExperienceTotal}");
    double gems = AllDefinitions.Onboarding.START_GEMS + SumOfGemChanges(found);
    if (Math.Abs(gems - found.ExtraCurrency1) > .001) Console.WriteLine($"{found.ExtraCurrency1} gems, not {gems}");
  }

  [Fact]
  public void No_coin_is_lost_or_doubled() {
    using var data = new DataFolder();
    long written = 0, expectedWithoutChanges = AllDefinitions.Onboarding.START_CREDIT, recovered = 0;
    var random = new Random();
    // One start more than there are kills to survive, because the first finds an empty folder.
    for (int kill = 0; kill <= ChildProcess.Kills; kill++) {
      using var player = ChildProcess.Start(Folder, data.Path);
      string accounts = player.StandardOutput.ReadLine()!;
      Assert.Matches("^[-0-9 ]+$", accounts);
      long[] numbers = [.. accounts.Split(' ').Select(long.Parse)];
      var found = new Accounts(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4]);
      // A newer version is fine: a write may have ended just before the kill, with its number not
      // yet read.
      Assert.True(found.Version >= written, $"{found} is older than {written}, which was on the disk");
      Assert.Equal(expectedWithoutChanges + found.SumOfChanges, found.Coins);
      Assert.Equal(found.Coins + found.Owed, found.CoinsAfterStart);
      // Owed coins are paid outside the sum of changes. If 500 were owed now, the next start must
      // find 500 more than the start credit and its own sum explain.
      expectedWithoutChanges += found.Owed;
      recovered += found.Owed;

      // The payment must be on the disk before the kill, or the next start would find it owed
      // again and the sums above would not match.
      written = player.KillAfter(numbers: 4, random.Next(30));
    }
    TestContext.Current.TestOutputHelper?.WriteLine($"{recovered} coins were won by spins that a kill cut off");
  }
}
