namespace Morvane.Game.Shop.Rewards;

/// <summary>Coins that were bought, or earned by watching something.</summary>
[ScreenViewPath("PurchaseRewardPopup")]
public sealed class PurchaseRewardPopupView : RewardPopupView {
  private bool m_CloseAllPopupsOnClose;
  private Action? m_OnClose;

  /// <summary>The usual case: no title, and the claim leads back to the screen.</summary>
  public static void Show(long coins) =>
    ScreenHolder.Instance.ShowScreen<PurchaseRewardPopupView>(view =>
      view.SetParams(coins, title: "", closeAllPopupsOnClose: true, onClose: null));

  /// <param name="closeAllPopupsOnClose">Leads back to the screen, not to the popup beneath.</param>
  /// <param name="onClose">Called after the claim.</param>
  public void SetParams(long creditsPurchased, string title, bool closeAllPopupsOnClose, Action? onClose) {
    (m_CloseAllPopupsOnClose, m_OnClose) = (closeAllPopupsOnClose, onClose);
    SetAmount(creditsPurchased, title);
  }

  public override void SetSampleParams() => SetParams(8_000_000, title: "", closeAllPopupsOnClose: true, onClose: null);

  protected override void Claim() {
    var onClose = m_OnClose;
    m_OnClose = null;
    if (m_CloseAllPopupsOnClose) base.Claim();
    else Close();
    onClose?.Invoke();
  }
}
