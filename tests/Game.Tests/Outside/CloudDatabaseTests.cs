/*
 * Checks how the player's data gets to the cloud and back: which copy wins a conflict, what a
 * document holds, and when a copy is sent, kept waiting or sent again. The first and the document
 * test call the rules directly, while the others start a game through Pcs and use the
 * CloudDatabase of its UserModel. Answers arrive by callback while the game runs, so a call is
 * followed by Run or RunUntil before its result is read.
 */
using Morvane.Engine.Input;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Cloud;
using static Morvane.Game.Outside.Cloud.CloudDatabase;

namespace Morvane.Tests.Game.Outside;

public sealed class CloudDatabaseTests : IDisposable {
  private readonly Pcs _pcs = new();

  public void Dispose() => _pcs.Dispose();

  /// <summary>
  /// At 10 against 10 the social copy wins, so the device needs a counter that is really higher.
  /// With the policy none the device wins even with 7 against 9.
  /// </summary>
  [Theory]
  [InlineData(ConflictPolicy.biggerCounter, 10, 10, DBDataType.social)]
  [InlineData(ConflictPolicy.biggerCounter, 12, 10, DBDataType.device)]
  [InlineData(ConflictPolicy.social, 12, 10, DBDataType.social)]
  [InlineData(ConflictPolicy.device, 7, 9, DBDataType.device)]
  [InlineData(ConflictPolicy.none, 7, 9, DBDataType.device)]
  public void The_winner_of_a_conflict_gets_the_higher_counter(ConflictPolicy policy, long device, long social, DBDataType expected) {
    UserData kept = ResolveConflict(policy, new(device, "device", payer: false), new(social, "social", payer: false), out var winner);
    // Each copy's data is the name of its side, which shows that winner and data belong together.
    // The counter is the higher of both even if the loser had it: the device's 7 against 9 is kept
    // as 9.
    Assert.Equal((expected, $"{expected}", Math.Max(device, social)), (winner, kept.Data, kept.Counter));
  }

  [Fact]
  public void With_debug_logs_each_operation_is_told_with_the_time_of_the_world() {
    using var game = _pcs.Start("desk");
    List<string> told = [];
    Log.Listener = (_, line) => told.Add(line);
    UserModel.Instance.CloudDatabase.Init(_ => { }, ConflictPolicy.biggerCounter, enableDebugLogs: true);
    game.RunUntil(() => told.Exists(line => line.Contains("2026-01-05") && line.EndsWith("cloud Init: RanToCompletion")));
  }

  [Fact]
  public void What_the_cloud_has_refused_at_once_comes_there_when_it_works_again() {
    using var game = _pcs.Start("desk");
    game.Run(10);
    // The cloud fails for the three seconds in which the earned coins would be sent. Nothing is
    // earned after Clear, so the copy has to go out by a new attempt of the game's own.
    GameSettings.Current.Troubles["Cloud"] = Trouble.Fails;
    Pcs.Earn(5);
    game.Run(3);
    GameSettings.Current.Troubles.Clear();
    game.Run(20);
    UserData copy = CloudDocument.Read(File.ReadAllText(Directory.GetFiles(_pcs.Cloud).Single()))!;
    Assert.Equal(StartedGame.Profile.SoftCurrency, UserModel.ReadProfile(copy.Data).SoftCurrency);
  }

  [Fact]
  public void A_document_tells_of_a_payer_and_of_an_account() {
    // No force is passed to the writing, and the document must read back without it.
    UserData read = CloudDocument.Read(CloudDocument.Write(new(1, "{}", payer: true), "node", unixSeconds: 0, isSocialNode: true))!;
    Assert.Equal((true, true, false), (read.Payer, read.Social, read.Force));
  }

  [Fact]
  public void A_copy_that_comes_too_soon_goes_out_when_the_interval_is_over_and_its_members_can_be_read() {
    using var game = _pcs.Start("desk");
    // Without this the game's own saves would mix with the two writes, and the counters 1000 and
    // 1001 would prove nothing.
    UserModel.Instance.AutoSave = false;
    CloudDatabase cloud = UserModel.Instance.CloudDatabase;
    List<bool> answers = [];
    cloud.WriteUserData(force: true, new(1000, "{}", payer: false), answers.Add);
    game.Run(1);
    // Not forced and only a second after the last, so it is answered with false but kept.
    cloud.WriteUserData(force: false, new(1001, "{}", payer: true), answers.Add);
    for (int second = 0; second < 110; second++) {
      Pointer.Enqueue(new(InputKind.Move, new(second, 0)));   // whatever waits goes out when the player rests
      game.Run(1);
    }
    // After 110 seconds of moves the cloud still has 1000, and ten quiet seconds later it has
    // 1001. The waiting copy goes out without a new call.
    Assert.Equal([true, false], answers);
    Assert.Equal((true, 1000), Read<long>("c"));
    game.Run(10);
    Assert.Equal((true, 1001), Read<long>("c"));

    // The member "d" is packed text, which the parser turns into a value: once into the profile,
    // once into the number before the first semicolon.
    Assert.Equal((true, "{}"), Read<string>("d", CloudDocument.ParseProfile));
    Assert.Equal((true, "1"), Read<string>("d", packed => $"{CloudDocument.GetInteger(packed.Split(';')[0])}"));
    // What can't be given as a number is answered with false and 0, not with an error.
    Assert.Equal((false, 0), Read<long>("id"));
    Assert.Equal((false, 0), Read<long>("nothing"));
    string? payer = null;
    cloud.ReadRawJson(DataId, ["p"], (_, json) => payer = json);
    game.RunUntil(() => payer == "1");

    int logins = 0;
    cloud.OnLoggedIn += () => logins++;
    cloud.SignOut();
    Assert.Null(cloud.UserId);
    // Reading after the sign-out logs in again by itself. The tuple is filled from left to right,
    // so logins is looked at after the read that raises it to 1.
    Assert.Equal(((true, 1001), 1), (Read<long>("c"), logins));

    (bool, T?) Read<T>(string member, Func<T, T?>? parse = null) {
      (bool, T?)? answer = null;
      // The callback comes while the game runs, so answer stays null until then and RunUntil waits
      // for it. An answer of false with a default value also ends the waiting.
      cloud.ReadValue(member, parse, internalOnGetValue: null, (isThere, value) => answer = (isThere, value));
      game.RunUntil(() => answer is not null);
      return answer!.Value;
    }
  }
}
