using Morvane.Game.Foundation.Motion.Coins;
using Morvane.Game.Foundation.Objects;

namespace Morvane.Game.Hud.TopBar;

// Coins that leave one after the other.
public sealed partial class EffectHelper {
  private const float StreamGap = .18f;
  private const int SwingsAside = 0, SwingsDown = 1, KindsOfSwing = 3;

  /// <summary>Pays coins and lets them fly in a swinging stream.</summary>
  /// <param name="action">Called when the last coin leaves.</param>
  /// <returns>The seconds until then.</returns>
  public float AddSoftCurrencyAnimatedSine(
    long currencyValue, Vector3 startPosition, Vector3 endPosition, string currencyDispatcher, float initScale = 1, Action? action = null
  ) {
    Credit(currencyValue, currencyDispatcher);
    float seconds = StreamCoins(currencyValue, startPosition, endPosition, initScale);
    if (action is not null) CallBackManager.Instance.AddCallBack(seconds, action);
    return seconds;
  }

  /// <summary>The stream alone, for coins that the player has already. Tells the seconds until the last one leaves.</summary>
  public float StreamCoins(long currencyValue, Vector3 startPosition, Vector3 endPosition, float initScale = 1) {
    long coins = GetTotalCoins(currencyValue);
    Stream(currencyValue, coins, startPosition, endPosition, initScale, () => SwingsAside, worth => CoinArrived.Dispatch(worth, CountSeconds));
    return coins * StreamGap;
  }

  /// <summary>Moves an amount from one counter to another for so many seconds, and pays nothing.</summary>
  /// <param name="randomType">Each coin swings in a way of its own.</param>
  /// <param name="refreshCurrencyInfo">Told at each arrival what has arrived in all, and with this coin.</param>
  /// <param name="completedAnimation">Called once, when the last coin has arrived.</param>
  public void ReplaceSoftCurrency(
    long currentCoin, float time, bool randomType, Vector3 startPosition, Vector3 endPosition,
    Action<long, long>? refreshCurrencyInfo, Action? completedAnimation
  ) {
    long coins = Math.Max(1, (long)MathF.Ceiling(time / StreamGap)), inTheAir = coins, arrived = 0;
    Stream(currentCoin, coins, startPosition, endPosition, scale: 1, Swing, Arrive);

    int Swing() => randomType ? Randomizer.Range(0, KindsOfSwing) : SwingsDown;

    void Arrive(long worth) {
      arrived += worth;
      refreshCurrencyInfo?.Invoke(arrived, worth);
      if (--inTheAir == 0) completedAnimation?.Invoke();
    }
  }

  private void Stream(long amount, long coins, Vector3 start, Vector3 goal, float scale, Func<int> swing, Action<long> arrived) {
    Object.MoveToLast();
    SoundModelNew.Instance.Play(AudioConstants.Coins_fly);
    for (long number = 1; number <= coins; number++) {
      long worth = Share(amount, number, coins);
      CallBackManager.Instance.AddCallBack(number * StreamGap, () => {
        var coin = ObjectFactoryGO._getNewObject("Prefabs/CoinPoolableSine", Object)!.Get<MoveWithSine>()!;
        coin.Init(start, goal, scale, swing());
        coin.SIGNAL_COMPLETED.AddOnce(() => arrived(worth));
      });
    }
  }
}
