namespace Morvane.Game.Hud.TopBar;

/// <summary>
/// Shows the player's coins. It counts after each change, waits for coins that are still in the air, and never shows more than there are.
/// </summary>
public abstract class CoinBalance : Component {
  private const float PulseScale = 1.35f, SettleSpeed = 10;
  private const double PulseGap = .07;

  public TextHelper _VirtualCurrencyText;
  public Image CurrencyCoin;

  private Vector3 currencyCoinScale;
  private double m_MinimalTimeUp;

  /// <summary>What is shown, or where the count on show is going.</summary>
  public long m_VirtualCurrency { get; private set; }

  /// <summary>Where coins fly to on the screen that is shown, in the world: to its own balance if it has one, or to the top bar's.</summary>
  public static Vector3 Goal {
    get {
      CoinBalance? own = ScreenHolder.Instance.FindOnScreen<CoinBalance>();
      return (own == null ? ListaTopScript.Instace : own).GetCoinPosition();
    }
  }

  /// <summary>Where coins fly to, in the world.</summary>
  public Vector3 GetCoinPosition() => CurrencyCoin.Object.Position;

  public void AddSoftVirutalCurrency(long currency, float animationTime) =>
    Show(Math.Min(m_VirtualCurrency + currency, ProfileHelper.GetSoftCurrency()), isGain: true, animationTime);

  protected override void OnCreate() {
    currencyCoinScale = CurrencyCoin.Object.LocalScale;
    ShowAll();
    UserModel.SignalProfileReplaced.Add(ShowAll);
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add(BalanceChanged);
    EffectHelper.CoinArrived.Add(AddSoftVirutalCurrency);
  }

  protected override void OnDestroy() {
    UserModel.SignalProfileReplaced.Remove(ShowAll);
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Remove(BalanceChanged);
    EffectHelper.CoinArrived.Remove(AddSoftVirutalCurrency);
  }

  protected override void OnFrame() {
    var coin = CurrencyCoin.Object;
    coin.LocalScale += (currencyCoinScale - coin.LocalScale) * (float)Math.Min(1, SettleSpeed * Clock.Delta);
  }

  private void ShowAll() {
    m_VirtualCurrency = ProfileHelper.GetSoftCurrency();
    _VirtualCurrencyText.SetNumber(m_VirtualCurrency);
  }

  private void BalanceChanged(long valueChange, string currencyDispatcher, bool onlyRealCurrency, float animationTime) {
    if (!onlyRealCurrency) Show(ProfileHelper.GetSoftCurrency(), valueChange > 0, animationTime);
  }

  private void Show(long coins, bool isGain, float animationTime) {
    if (isGain && Clock.Now > m_MinimalTimeUp) {
      CurrencyCoin.Object.LocalScale = currencyCoinScale * PulseScale;
      m_MinimalTimeUp = Clock.Now + PulseGap;
    }
    m_VirtualCurrency = coins;
    _VirtualCurrencyText.SetNumberWithAnimation(coins, animationTime);
  }
}
