/*
 * Launches pooled coins of two kinds from one point to another and checks when, where and at what
 * scale they arrive, and that the pool hands them out again. Launch takes a coin from the factory
 * and starts its flight; the completion signal records the arrival. The fixed seed makes the
 * flights repeatable.
 */
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Motion.Coins;
using Morvane.Game.Foundation.Objects;

namespace Morvane.Tests.Game.Foundation;

public sealed class FlyingCoinTests : IDisposable {
  private static readonly Vector3 Start = new(-300, -100, 0), Goal = new(200, 250, 0);

  private readonly DataFolder _data = new();
  private readonly SceneObject _layer;

  public FlyingCoinTests() {
    World.Start(DateTime.UnixEpoch);
    Randomizer.Seed(7);
    _layer = new SceneObject("Layer");
    new SceneObject("Pool").Add<ObjectPoolGO>();
  }

  public void Dispose() {
    World.Stop();
    _data.Dispose();
  }

  private FlyingCoin Launch(string path, int type) {
    var coin = ObjectFactoryGO._getNewObject(path, _layer)!.Get<FlyingCoin>()!;
    // The two kinds share no Init, so the coin is told apart by its class; only the sine kind uses
    // the type.
    if (coin is MoveWithSine sine) sine.Init(Start, Goal, 1, type);
    else ((MoveFromCircle)coin).Init(Start, Goal, 1);
    return coin;
  }

  [Theory]
  [InlineData("Prefabs/CoinPoolable", 0, .4, .67)]
  [InlineData("Prefabs/CoinPoolableSine", 0, 1, 1.75)]
  [InlineData("Prefabs/CoinPoolableSine", 1, 1, 1.75)]
  [InlineData("Prefabs/CoinPoolableSine", 2, 1, 1.75)]
  public void Coins_arrive_once_and_fly_again(string path, int type, double earliest, double latest) {
    var coins = Enumerable.Range(0, 20).Select(_ => Launch(path, type)).ToList();
    var arrivals = new List<(FlyingCoin Coin, double Time, float Distance, float Scale)>();
    foreach (var coin in coins)
      coin.SIGNAL_COMPLETED.Add(() => arrivals.Add((coin, Clock.Now, Vector3.Distance(coin.Object.Position, Goal), coin.Object.LocalScale.X)));
    while (Clock.Now < 3) World.Update();

    // Place and scale were recorded inside the signal, because a coin that has gone back to the
    // pool may be changed for its next flight.
    Assert.Equal(20, arrivals.Count);
    Assert.All(arrivals, arrival => {
      Assert.InRange(arrival.Time, earliest, latest);
      Assert.InRange(arrival.Distance, 0, 40);
      Assert.Equal(.7f, arrival.Scale);
      Assert.False(arrival.Coin.Object.ActiveInTree);
    });

    // The one that came back first goes out first, and nobody hears of its second arrival.
    var again = Launch(path, type);
    Assert.Same(arrivals[0].Coin, again);
    Assert.True(again.IsActiveAndEnabled);
    while (Clock.Now < 6) World.Update();
    // The handler was not removed here, so a count that stays at 20 shows that reuse drops it.
    // Three more seconds outlast the slowest flight of 1.75.
    Assert.Equal(20, arrivals.Count);
  }
}
