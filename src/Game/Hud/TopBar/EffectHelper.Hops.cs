/*
 * Records the amount as owed, pays it by a timer, and sends coins that are only for show: the
 * payment doesn't wait for any of them.
 */
using Morvane.Game.Foundation.Objects;

namespace Morvane.Game.Hud.TopBar;

// The oldest flight: always eight coins, whatever the amount.
public sealed partial class EffectHelper {
  private const int HoppingCoins = 8, HopHeight = 50, HopReach = 50;
  private const double HopSeconds = .6, FadeSeconds = .1, PaidAfter = 1.2;

  /// <summary>Coins hop out of a place and slide to the balance, which takes the whole amount in one count.</summary>
  public void ObsoloteAddSoftCurrencyAnimated(int currencyValue, Vector3 startPosition, Vector3 endPosition) {
    Object.MoveToLast();
    SoundModelNew.Instance.Play(AudioConstants.Coins_fly);
    Due due = Ledger.Owe(currencyValue);
    // Coin n reaches the goal after .6 + .4 + .1n seconds, the first at 1.1 and the last at 1.8,
    // so the payment at 1.2 falls among the arrivals.
    CallBackManager.Instance.AddCallBack(PaidAfter, () => due.Pay());
    for (int number = 1; number <= HoppingCoins; number++) Hop(startPosition, endPosition, slideSeconds: .4 + .1 * number);
  }

  private void Hop(Vector3 start, Vector3 goal, double slideSeconds) {
    var coin = ObjectFactoryGO._getNewObject("Prefabs/CoinPoolableOld", Object)!.Get<PoolableItemGO>()!;
    SceneObject thing = coin.Object;
    // Put at the goal for a moment, to read that world position as the At in which the tweens move
    // it.
    thing.Position = goal;
    Vector2 end = thing.At;
    thing.Position = start;
    Vector2 from = thing.At, landing = from + new Vector2(Randomizer.Range(-HopReach, HopReach), Randomizer.Range(-HopReach, 10));
    thing.LocalScale = new(0, 0, 1);
    thing.Opacity = 0;
    // The hop adds 4 * 50 * t * (1 - t) to the straight path: 0 at both ends, 50 at t = .5.
    Tweens.Sequence()
      .Insert(at: 0, thing.FadeTo(1, FadeSeconds))
      .Insert(at: 0, thing.ScaleTo(1, HopSeconds))
      .Insert(at: 0,
        Tweens.Value(0, 1, HopSeconds, t => thing.At = Vector2.Lerp(from, landing, t) + new Vector2(0, 4 * HopHeight * t * (1 - t))))
      .Insert(HopSeconds, thing.MoveTo(end, slideSeconds))
      .Insert(HopSeconds + slideSeconds, thing.FadeTo(0, FadeSeconds))
      .OnComplete(coin.DestroyObject);
  }
}
