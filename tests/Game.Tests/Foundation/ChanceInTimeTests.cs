/*
 * Checks chances bound to 10-second stretches of game time: after being marked expired, a name
 * gives nothing in the first stretch, succeeds by chance in the second and surely in the third,
 * even at chance 0. Successes restarts the world and counts hits over 400 names.
 */
using Morvane.Game.Foundation.Chance;

namespace Morvane.Tests.Game.Foundation;

public sealed class ChanceInTimeTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static int Successes(float chance, double from, double to) {
    World.Start(DateTime.UnixEpoch);
    int successes = 0;
    for (int i = 0; i < 400; i++) {
      Randomizer.SanceInTimeSetExpired($"{i}");
    }
    while (Clock.Now < from) World.Update();
    while (Clock.Now < to) {
      for (int i = 0; i < 400; i++) if (Randomizer.SanceInTime($"{i}", 10, chance, onlyView: true)) successes++;
      World.Update();
    }
    return successes;
  }

  [Fact]
  public void A_success_closes_one_stretch_and_opens_the_next_by_chance() {
    Randomizer.Seed(3);
    Assert.Equal(0, Successes(1, 0, 9.9));
    Assert.Equal(0, Successes(0, 10, 19.9));
    // The .01 seconds hold a single frame, so a name is viewed once and about 100 of 400 succeed.
    Assert.InRange(Successes(.25f, 10.1, 10.11) / 400f, .18, .32);
    Assert.Equal(400, Successes(0, 20.1, 20.11));
    Assert.True(Randomizer.SanceInTime("new", 10, 1));
    Assert.False(Randomizer.SanceInTime("new", 10, 1));
    Randomizer.SanceInTimeRemove("new");
    Assert.Equal((false, true), (Randomizer.IsExistSanceInTime("new"), Randomizer.SanceInTime("new", 10, 1)));
  }
}
