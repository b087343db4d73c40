namespace Morvane.Game.Foundation.Screens;

public sealed partial class ScreenHolder {
  private readonly HashSet<object> _backButtonHolders = [];

  /// <summary>While set, the back key does nothing.</summary>
  public bool m_DisableBackButton;

  public void DisableBackButton(bool disableBackButton) => m_DisableBackButton = disableBackButton;

  /// <summary>The back key does nothing while anyone holds it. Each lets go for himself alone.</summary>
  public void HoldBackButton(object holder, bool hold) {
    if (hold) _backButtonHolders.Add(holder);
    else _backButtonHolders.Remove(holder);
  }

  /// <summary>What the back key does.</summary>
  public void NavigationBackClicked() {
    if (m_DisableBackButton || _backButtonHolders.Count > 0) return;
    ScreenView? top = TopView;
    if (top == null) return;
    if (_openedPopups.Count > 0 && top.CanClose()) CloseLastPopup();
    else top.NavigationBackClicked();
  }
}
