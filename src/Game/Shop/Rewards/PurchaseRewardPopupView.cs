using Morvane.Game.Foundation;
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Shop.Rewards;

/// <summary>
/// Coins that were bought, or earned by watching something. They are the player's already, paid as coins that fly: however this is
/// closed, the balance sees them come then.
/// </summary>
[ScreenViewPath("PurchaseRewardPopup")]
public sealed class PurchaseRewardPopupView : RewardPopupView {
  private long _coins;
  private CoinBalance? _purse;
  private Action? m_OnClose;

  /// <summary>One of them holds the coins: a chest that springs open, or the mystery box that has.</summary>
  public SceneObject Chest, MysteryBox;

  /// <summary>The usual case: no title, and the claim leads back to the screen.</summary>
  public static void Show(long coins) =>
    ScreenHolder.Instance.ShowScreen<PurchaseRewardPopupView>(view =>
      view.SetParams(coins, title: "", purse: null, onClose: null));

  /// <param name="purse">The balance of the popup beneath, to which the claim leads back; without one it leads to the screen.</param>
  /// <param name="onClose">Called after the claim.</param>
  /// <param name="fromBox">The player has just seen the mystery box open.</param>
  public void SetParams(long creditsPurchased, string title, CoinBalance? purse, Action? onClose, bool fromBox = false) {
    (_coins, _purse, m_OnClose) = (creditsPurchased, purse, onClose);
    (Chest.Active, MysteryBox.Active) = (!fromBox, fromBox);
    SetAmount(creditsPurchased, title);
  }

  public override void SetSampleParams() => SetParams(8_000_000, title: "", purse: null, onClose: null);

  public override void FadeOut() {
    base.FadeOut();
    Vector3 goal = _purse == null ? CoinBalance.Goal : _purse.GetCoinPosition();
    if (_coins > 0) EffectHelper.Instance.FlyCoins(_coins, RewardCreditsText.Object.Position, goal);
    _coins = 0;
  }

  protected override void Claim() {
    var onClose = Once.Take(ref m_OnClose);
    if (_purse == null) base.Claim();
    else Close();
    onClose?.Invoke();
  }
}
