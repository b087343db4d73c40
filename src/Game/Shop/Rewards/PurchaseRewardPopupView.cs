using Morvane.Engine.UI;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Shop.Rewards;

/// <summary>Coins that were bought, or earned by watching something.</summary>
[ScreenViewPath("PurchaseRewardPopup")]
public sealed class PurchaseRewardPopupView : RewardPopupView {
  private bool m_CloseAllPopupsOnClose;
  private Action? m_OnClose;

  public Label Tittle;

  /// <param name="title">What the coins are for; empty when that is plain.</param>
  /// <param name="closeAllPopupsOnClose">Leads back to the screen, not to the popup beneath.</param>
  public void SetParams(long creditsPurchased, string title, bool closeAllPopupsOnClose, Action? onClose) {
    (m_CloseAllPopupsOnClose, m_OnClose) = (closeAllPopupsOnClose, onClose);
    Tittle.Object.Active = title != "";
    Tittle.Text = title;
    SetAmount(creditsPurchased);
  }

  protected override void Claim() {
    var onClose = m_OnClose;
    m_OnClose = null;
    if (m_CloseAllPopupsOnClose) base.Claim();
    else ScreenHolder.Instance.CloseLastPopup(forceClose: true);
    onClose?.Invoke();
  }
}
