/*
 * Follows a written play through the city on a fresh data folder, then starts the game again on
 * the same folder and compares what the player owns with what he owned when the first run ended.
 */
using Morvane.Engine.Play;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game.City;

public sealed class CityPlayTests {
  [Fact]
  public void After_the_play_a_restart_finds_the_city_as_it_was_left() {
    using var data = new DataFolder();
    var play = new PlayRunner(Path.Combine(PlayTests.Folder, "city.play")) { Output = TextWriter.Null };
    (long Coins, double Gems, string City) left = default;
    // Owned reads the profile of the running game, so it has to be called while the first one is
    // quitting and not after it has gone. The city is compared as its JSON text.
    Application.Quitting += () => left = Owned();
    GameRun.Follow(new() { DataFolder = data.Path }, play);
    Assert.Null(play.Failure);

    using var game = new StartedGame(data.Path, date: new DateTime(2026, 1, 5, 16, 0, 0, DateTimeKind.Utc));
    Quiet.IsOn = true;
    CityTest.Enter(game.ToMenu());
    Assert.Equal(left, Owned());
    Assert.False(CityHelper.IsAnyRewardReady());
  }

  private static (long, double, string) Owned() =>
    (StartedGame.Profile.SoftCurrency, StartedGame.Profile.ExtraCurrency1, RecordJson.Write(StartedGame.Profile.CityBuilderState));
}
