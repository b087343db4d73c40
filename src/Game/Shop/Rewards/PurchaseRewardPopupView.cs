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
  private bool m_CloseAllPopupsOnClose;
  private Action? m_OnClose;

  /// <summary>One of them holds the coins: a chest that springs open, or the mystery box that has.</summary>
  public SceneObject Chest, MysteryBox;

  /// <summary>The usual case: no title, and the claim leads back to the screen.</summary>
  public static void Show(long coins) =>
    ScreenHolder.Instance.ShowScreen<PurchaseRewardPopupView>(view =>
      view.SetParams(coins, title: "", closeAllPopupsOnClose: true, onClose: null));

  /// <param name="closeAllPopupsOnClose">Leads back to the screen, not to the popup beneath.</param>
  /// <param name="onClose">Called after the claim.</param>
  /// <param name="fromBox">The player has just seen the mystery box open.</param>
  public void SetParams(long creditsPurchased, string title, bool closeAllPopupsOnClose, Action? onClose, bool fromBox = false) {
    (_coins, m_CloseAllPopupsOnClose, m_OnClose) = (creditsPurchased, closeAllPopupsOnClose, onClose);
    (Chest.Active, MysteryBox.Active) = (!fromBox, fromBox);
    SetAmount(creditsPurchased, title);
  }

  public override void SetSampleParams() => SetParams(8_000_000, title: "", closeAllPopupsOnClose: true, onClose: null);

  public override void FadeOut() {
    base.FadeOut();
    if (_coins > 0) EffectHelper.Instance.FlyCoins(_coins, RewardCreditsText.Object.Position, CoinBalance.Goal);
    _coins = 0;
  }

  protected override void Claim() {
    var onClose = Once.Take(ref m_OnClose);
    if (m_CloseAllPopupsOnClose) base.Claim();
    else Close();
    onClose?.Invoke();
  }
}
