/*
 * Shows in the city whether the joker is here, and pays his share of a wheel's win. Promise fixes
 * the share when the wheel starts to turn; the action that follows takes it up, starts the throw
 * and has Pay hand out the coins a moment later. All of this is static and works without an
 * instance, which only adds the animation and the flying coins.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Wheels.Popups;

namespace Morvane.Game.Wheels;

/// <summary>The joker who stays for some days: the lucky wheel is ready sooner, and after each of its wins he throws some coins of his own.</summary>
public sealed partial class JokerFriendScript : Component {
  private const int Idle = 0, Throw = 1;
  private const double ThrowSeconds = 2.5;

  /// <summary>
  /// Null if he wasn't here when the wheel began to turn, or once the share has been taken up.
  /// </summary>
  private static Due? _promised;

  private double _nextText;

  public Button JokerActiveButton, NonActiveButton;
  public SceneObject ActiveContainer, NonActiveContainer, CoinStartPosition, Particles;
  public AnimationBasic AnimationBasic;
  public Label TimerText;

  /// <summary>Null until the city is opened for the first time.</summary>
  public static JokerFriendScript Instance { get; private set; }

  /// <summary>A wheel has begun to turn: if he is here, what he will throw is the player's from now on.</summary>
  public static void Promise() => _promised = OweShare();

  public static void ActionAfterSpin() => TryCreateJokerEffect();

  public static void ActionAfterReSpin() => TryCreateJokerEffect();

  public static void ActionCollectHourlyBonus() => TryCreateJokerEffect();

  public Vector3 GetCoinPosition() => CoinStartPosition.Position;

  protected override void OnCreate() {
    Instance = this;
    JokerActiveButton.Click.Add(Open<JokerFriendInfoView>);
    NonActiveButton.Click.Add(Open<SpecialOfferJokerFriendView>);
    // Whatever animation ends, Idle follows, so a throw needs nobody to call him back to rest.
    AnimationBasic.SIGNAL_ANIMATION_COMPLETED.Add(_ => AnimationBasic.PlayOnIndex(Idle, force: true));
    AnimationBasic.PlayOnIndex(Idle, force: true);
  }

  protected override void OnEnable() {
    _nextText = 0;
    OnFrame();
  }

  protected override void OnFrame() {
    ActiveContainer.Active = IsJokerFriendActiveZone();
    // The second timer starts together with the first and runs longer, so it alone can't tell that
    // he has left. After a free activation of 100 seconds he stays for 100, and his offer shows
    // for the next 100.
    NonActiveContainer.Active = !ActiveContainer.Active && IsJokerFriendDeactiveZone();
    if (ActiveContainer.Active && Clock.UnscaledNow >= _nextText) (TimerText.Text, _nextText) = (TimeLeft, Clock.UnscaledNow + 1);
  }

  /// <summary>
  /// The cast drops the fraction: a multiplier of 1.5 and an income of 1001 make 1501 coins.
  /// </summary>
  private static Due? OweShare() => IsJokerFriendActiveZone()
    ? Ledger.Owe((long)(m_Definition._CollectMultiplier * LuckyWheelButtonScript.GetHourlyIncomeValue()), CurrencyDispatcher.JOKER_FRIEND)
    : null;

  private static void TryCreateJokerEffect() {
    // A promised share counts even if his time has run out during the spin. Without one, a share
    // is owed now, provided that he is here.
    if ((_promised ?? OweShare()) is not { } share) return;
    // Cleared before the delay, so that the next call can't pay the same share twice.
    _promised = null;
    if (Instance != null) Instance.AnimationBasic.PlayOnIndex(Throw, force: true);
    CallBackManager.Instance.AddCallBack(ThrowSeconds, () => Pay(share));
  }

  private static void Pay(Due share) {
    // Asked only now, as the player may have left the city during the throw. He gets the coins all
    // the same, but none fly.
    bool isSeen = Instance != null && Instance.IsActiveAndEnabled;
    long coins = share.Pay(flying: isSeen);
    if (coins <= 0) return;
    BrainScript.TrackFreeAddCredit(coins);
    if (isSeen) Instance!.ThrowCoins(coins);
  }

  private void ThrowCoins(long coins) {
    Particles.ShowAnew();
    // StreamCoins returns how long the coins fly, and the particles stay on until then.
    CallBackManager.Instance.AddCallBack(EffectHelper.Instance.StreamCoins(coins, GetCoinPosition(), CoinBalance.Goal), () => {
      AnimationBasic.PlayOnIndex(Idle, force: true);
      Particles.Active = false;
    });
  }

  private void Open<T>() where T : ScreenView {
    ButtonClick.Report(this, typeof(T).Name);
    ScreenHolder.Instance.ShowScreen<T>();
  }
}
