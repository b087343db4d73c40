using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Motion.Coins;
using Morvane.Game.Foundation.Objects;

namespace Morvane.Game.Hud.TopBar;

/// <summary>
/// Lets payments fly to the balance. The player has the coins at once; what the balance shows grows with each coin that arrives.
/// Coins fly above what is shown when they start, and beneath a popup that opens meanwhile.
/// </summary>
public sealed partial class EffectHelper : Component {
  private const float CountSeconds = .25f, LaunchSeconds = .33f;
  private const int MostCoins = 26, Gems = 12;

  private int _underWay;

  public static EffectHelper Instance { get; private set; }

  /// <summary>A coin has reached the balance: its share of the amount, and the seconds in which to count it in.</summary>
  public static readonly Signal<long, float> CoinArrived = new();

  /// <summary>Some coins have been sent off and haven't arrived.</summary>
  public bool AreCoinsUnderWay => _underWay > 0;

  /// <summary>Pays coins and lets them fly. Positions are those of the world.</summary>
  /// <param name="overrideCoinsCount">How many coins fly; -1 lets the amount decide.</param>
  public void AddSoftCurrencyAnimated(
    long currencyValue, Vector3 startPosition, Vector3 endPosition, string currencyDispatcher,
    float initScale = 1, long overrideCoinsCount = -1, bool playSound = true
  ) {
    Credit(currencyValue, currencyDispatcher);
    FlyCoins(currencyValue, startPosition, endPosition, initScale, overrideCoinsCount, playSound);
  }

  /// <summary>The flight alone, for coins that the player has already but the balance doesn't show yet.</summary>
  public void FlyCoins(
    long currencyValue, Vector3 startPosition, Vector3 endPosition, float initScale = 1, long overrideCoinsCount = -1, bool playSound = true
  ) {
    Object.MoveToLast();
    if (playSound) SoundModelNew.Instance.Play(AudioConstants.Coins_fly);
    long coins = overrideCoinsCount < 0 ? GetTotalCoins(currencyValue) : Math.Max(1, overrideCoinsCount);
    for (long coin = 1; coin <= coins; coin++) {
      long worth = Share(currencyValue, coin, coins);
      Send(LaunchSeconds * (coin - 1) / coins, startPosition, endPosition, initScale, () => CoinArrived.Dispatch(worth, CountSeconds));
    }
  }

  /// <summary>A handful that pays nothing, from one place of the world to another.</summary>
  public void ThrowCoins(int coins, Vector3 start, Vector3 goal) {
    Object.MoveToLast();
    for (int coin = 0; coin < coins; coin++) Send(delay: 0, start, goal, scale: 1, () => { });
  }

  /// <summary>For gems that the player has already. They fly to where the screen that is shown tells how many.</summary>
  public void FlyGems(Vector3 start) {
    ExtraCurrencyPanel? own = ScreenHolder.Instance.FindOnScreen<ExtraCurrencyPanel>();
    Vector3 goal = (own == null ? ListaTopScript.Instace._ExtraCurrencyIcon.Object : own.Object).Position;
    Object.MoveToLast();
    SoundModelNew.Instance.Play(AudioConstants.Coins_fly);
    for (int gem = 0; gem < Gems; gem++) Send(LaunchSeconds * gem / Gems, start, goal, scale: 1, () => { }, "Prefabs/GemPoolable");
  }

  /// <summary>How many coins stand for an amount: one for the lowest bet, ever slower more for greater amounts.</summary>
  public long GetTotalCoins(long currencyValue) {
    int level = ProfileHelper.GetPlayerLevel();
    double lowest = ProfileHelper.GetMinBetByPlayerLevel(level, SlotsFactory.SlotDefMultiplay);
    double highest = Math.Max(ProfileHelper.GetMaxBetByPlayerLevel(level, SlotsFactory.SlotDefMultiplay), 5000);
    if (currencyValue <= lowest) return 1;
    double share = Math.Log(currencyValue / lowest) / Math.Log(highest * 45 / lowest);
    return 1 + (long)((MostCoins - 1) * Math.Min(1, (float)share));
  }

  protected override void OnCreate() => Instance = this;

  private static void Credit(long coins, string currencyDispatcher) =>
    ProfileHelper.AddSoftCurrency(coins, currencyDispatcher, onlyRealCurrency: true, CountSeconds);

  /// <summary>What one of so many coins carries, counted from 1. The last one takes what doesn't divide.</summary>
  private static long Share(long amount, long coin, long coins) => coin < coins ? amount / coins : amount - amount / coins * (coins - 1);

  private void Send(
    double delay, Vector3 start, Vector3 goal, float scale, Action arrived, string layout = "Prefabs/CoinPoolable"
  ) {
    _underWay++;
    CallBackManager.Instance.AddCallBack(delay, () => {
      var coin = ObjectFactoryGO._getNewObject(layout, Object)!.Get<MoveFromCircle>()!;
      coin.Init(start, goal, scale);
      coin.SIGNAL_COMPLETED.AddOnce(() => {
        _underWay--;
        arrived();
      });
    });
  }
}
