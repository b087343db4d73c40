using Morvane.Game.App.Currencies;
using Morvane.Game.Foundation;
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Hud;

/// <summary>
/// The base of every popup that pays coins when the player collects them. They are his from the moment in which they are named,
/// and come exactly once: at his press, or at whatever else closes the popup, or at the next start.
/// </summary>
public abstract class PrizePopupView : ScreenView {
  private Due? _prize;

  /// <summary>Where the coins start to fly; without one, the middle of the popup.</summary>
  public SceneObject? CoinStart;

  /// <summary>The coins that wait to be collected; 0 afterwards.</summary>
  protected long Prize => _prize?.Coins ?? 0;

  protected virtual Vector3 FlightStart => (CoinStart == null ? Object : CoinStart).Position;

  public override void FadeOut() {
    base.FadeOut();
    Collect();
  }

  /// <summary>The back key collects, as the button does.</summary>
  public override bool CanClose() => false;

  public override void NavigationBackClicked() => CollectButtonClick();

  protected virtual void CollectButtonClick() {
    ButtonClick.Report(this);
    Close();
  }

  /// <summary>For a prize that is decided now.</summary>
  protected void Award(long coins, string reason = CurrencyDispatcher.DEFAULT) => Award(Ledger.Owe(coins, reason));

  /// <summary>For one that was decided before the popup opened, as by a wheel. One that still waits here is paid first.</summary>
  protected void Award(Due prize) {
    if (prize != _prize) Collect();
    _prize = prize;
  }

  /// <summary>Makes more of the waiting prize, as a video does.</summary>
  protected void Raise(long coins) => _prize?.Change(coins);

  /// <summary>Pays the prize while the popup stays open. From the second time on nothing happens.</summary>
  protected void Collect(SceneObject? from = null) {
    if (Once.Take(ref _prize) is not { } prize) return;
    long coins = prize.Pay(flying: true);
    if (coins <= 0) return;
    EffectHelper.Instance.FlyCoins(coins, from == null ? FlightStart : from.Position, CoinBalance.Goal);
    OnCollected(coins);
  }

  /// <summary>For what goes with the payment, such as a counter of the profile: it is written together with the coins.</summary>
  protected virtual void OnCollected(long coins) { }
}
