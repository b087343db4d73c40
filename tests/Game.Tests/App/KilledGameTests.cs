using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Run;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Services.Cloud;
using Morvane.Game.Slots.Engine;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.App;

/// <summary>Kills the game again and again while it is played, and does the player's accounts after each start.</summary>
public sealed class KilledGameTests {
  private const string Folder = "MORVANE_TEST_PLAY_IN";

  /// <summary>For a long check; a few will do every day.</summary>
  private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("MORVANE_TEST_KILLS") ?? "4", CultureInfo.InvariantCulture);

  /// <summary>What a start found on the disk, and what it made of it.</summary>
  private readonly record struct Accounts(long Version, long Coins, long Owed, long SumOfChanges, long CoinsAfterStart);

  /// <summary>This same program, started with the folder named, plays until it is killed.</summary>
  [ModuleInitializer]
  internal static void PlayWhenAsked() {
    if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
    GameRun.DataFolder = folder;
    var found = LatestCopy();
    var game = new StartedGame(folder);
    game.RunUntil(() => UserModel.Instance._isProfileInitialized);
    Console.WriteLine($"{found.Version} {found.SoftCurrency} {found.OwedWin + found.OwedLevelUpReward} {SumOfChanges(found)} {StartedGame.Profile.SoftCurrency}");
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add((change, _, _, _) => SumOfChanges(StartedGame.Profile) += change);
    game.ToMenu();
    LevelScreenView.Instance._CurrentSlotsDefinition = SlotsFactory.GetDefinition(SlotsFactory.SlotDefMultiplay)!;
    ScreenHolder.Instance.ShowScreen<LevelScreenView>();
    game.RunUntil(() => LevelScreenView.Instance.CurrentLevelEngine != null);

    var random = new Random();
    while (true) {
      for (int frame = random.Next(60); frame > 0; frame--) game.Run(.001);
      if (random.Next(3) == 0) ProfileHelper.AddSoftCurrency(random.Next(-1000, 100_000), "DEFAULT", false, 0);
      else LevelScreenView.Instance.CurrentLevelEngine!.SpinButtonClick();
      if (random.Next(20) != 0) continue;
      UserModel.Instance.SaveUserProfile(false);
      DiskWriter.Flush();
      Console.WriteLine(StartedGame.Profile.Version);
    }
  }

  /// <summary>The copy in the cloud may have been written a moment before the other.</summary>
  private static UserProfileVo LatestCopy() {
    var found = SimpleLocalStorage.Get<UserProfileVo>(UserModel.USER_PROFILE_VO_KEY) ?? new() { SoftCurrency = AllDefinitions.Onboarding.START_CREDIT };
    string cloud = Path.Combine(GameRun.DataFolder, "cloud");
    if (!Directory.Exists(cloud) || Directory.GetFiles(cloud, "*.json") is not [var file]) return found;
    var copy = CloudDocument.Read(File.ReadAllText(file))!;
    return copy.Counter > found.Version ? RecordJson.Read<UserProfileVo>(copy.Data) : found;
  }

  // A field that nothing uses in this time, and that is stored together with the balance.
  private static ref long SumOfChanges(UserProfileVo profile) => ref profile.ImpressionBuySomethingCounter;

  [Fact]
  public void No_coin_is_lost_or_doubled() {
    using var data = new DataFolder();
    long written = 0, expectedWithoutChanges = AllDefinitions.Onboarding.START_CREDIT, recovered = 0;
    var random = new Random();
    for (int kill = 0; kill <= Kills; kill++) {
      using var player = Start(data.Path);
      long[] numbers = [.. player.StandardOutput.ReadLine()!.Split(' ').Select(long.Parse)];
      var found = new Accounts(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4]);
      Assert.True(found.Version >= written, $"{found} is older than {written}, which was on the disk");
      Assert.Equal(expectedWithoutChanges + found.SumOfChanges, found.Coins);
      Assert.Equal(found.Coins + found.Owed, found.CoinsAfterStart);
      expectedWithoutChanges += found.Owed;
      recovered += found.Owed;

      for (int line = 0; line < 4; line++) written = long.Parse(player.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
      Thread.Sleep(random.Next(30));
      player.Kill();
      while (player.StandardOutput.ReadLine() is { } line) written = long.Parse(line, CultureInfo.InvariantCulture);
      player.WaitForExit();
    }
    TestContext.Current.TestOutputHelper?.WriteLine($"{recovered} coins were won by spins that a kill cut off");
  }

  private static Process Start(string folder) {
    var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, Environment = { [Folder] = folder } };
    if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(KilledGameTests).Assembly.Location);
    return Process.Start(start)!;
  }
}
