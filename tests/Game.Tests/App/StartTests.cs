using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Services;
using Morvane.Game.Services.Cloud;
using Morvane.Game.Services.Config;
using Morvane.Game.Services.Time;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.App;

/// <summary>Whatever the world outside does, the player gets to play, with his own coins.</summary>
public sealed class StartTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  /// <summary>A service as bad as it can be: it fails, never answers, or answers nonsense.</summary>
  private sealed class Broken(string how) : ICloudStore, IConfigSource, ITimeSource {
    private Task<T> Answer<T>(T nonsense) => how switch {
      "fails" => Task.FromException<T>(new IOException("the cable is out")),
      "silent" => new TaskCompletionSource<T>().Task,
      _ => Task.FromResult(nonsense),
    };

    Task<string?> ICloudStore.Read(string node) => Answer<string?>("""{"c":99999,"d":"1;nonsense"}""");
    Task ICloudStore.Write(string node, string document) => Answer(0);
    Task ICloudStore.PutAside(string node) => Answer(0);
    Task<string> IConfigSource.Fetch() => Answer("<html>Please log in</html>");
    Task<DateTime?> ITimeSource.Ask() => Answer<DateTime?>(Clock.UnscaledNow < 20 ? null : Clock.Utc);
  }

  [Fact]
  public void A_new_player_starts_with_his_coins_and_finds_them_again() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT, StartedGame.Profile.SoftCurrency);
      Assert.Equal(1, StartedGame.Profile.SessionCounter);
      ProfileHelper.AddSoftCurrency(1234, "DEFAULT", false, 0);
      Assert.Empty(game.Reports);
    }
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 1234, StartedGame.Profile.SoftCurrency);
      Assert.Equal(2, StartedGame.Profile.SessionCounter);
      Assert.Empty(game.Reports);
    }
  }

  [Theory]
  [InlineData("fails")]
  [InlineData("silent")]
  [InlineData("nonsense")]
  public void The_menu_opens_whatever_the_services_do(string how) {
    var broken = new Broken(how);
    OutsideServices[] worlds = [new() { Cloud = broken }, new() { Config = broken }, new() { Cloud = broken, Config = broken }];
    for (int i = 0; i < worlds.Length; i++) {
      using var game = new StartedGame(_data.Path, worlds[i]).ToMenu();
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + i, StartedGame.Profile.SoftCurrency);
      ProfileHelper.AddSoftCurrency(1, "DEFAULT", false, 0);
      game.Run(40);
    }
  }

  [Fact]
  public void Without_a_network_the_game_waits_and_then_goes_on_by_itself() {
    using var game = new StartedGame(_data.Path, new() { Time = new Broken("nonsense") });
    game.Run(19);
    Assert.False(UserModel.Instance._isProfileInitialized);
    game.ToMenu();
    Assert.Empty(game.Reports);
  }
}
