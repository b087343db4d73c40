namespace Morvane.Game.Hud.TopBar;

// Where the bar is, and in which colours.
public sealed partial class ListaTopScript {
  public Image _BG, _CoinInfoBar, _LevelUpBar;
  public Picture _TexBGPurple, _TexBGGold, _TexBGRed;
  public Picture _TexCoinInfoBarPurple, _TexCoinInfoBarGold, _TexCoinInfoBarRed;
  public Picture _TexLevelUpBarPurple, _TexLevelUpBarGold, _TexLevelUpBarRed;

  /// <summary>The width of the balance; at home, where there is no way back, it reaches over the place of the back button.</summary>
  public float PurseBesideBack, PurseAtHome;

  public void SetSkin(TopBarSkin skin) {
    _BG.Object.Active = skin is TopBarSkin.Purple or TopBarSkin.Golden or TopBarSkin.Red;
    (_BG.Picture, _CoinInfoBar.Picture, _LevelUpBar.Picture) = skin switch {
      TopBarSkin.Purple => (_TexBGPurple, _TexCoinInfoBarPurple, _TexLevelUpBarPurple),
      TopBarSkin.Red => (_TexBGRed, _TexCoinInfoBarRed, _TexLevelUpBarRed),
      _ => (_TexBGGold, _TexCoinInfoBarGold, _TexLevelUpBarGold),
    };
  }

  /// <summary>Moves the bar to the slot screen, above the machine.</summary>
  public void SetupOrderForLevelScreen(SceneObject levelScreenTransform) => MoveTo(levelScreenTransform, isHome: false);

  public void SetupOrderForMainMenu(SceneObject menu) {
    HideExtraCurrency();
    SetSkin(TopBarSkin.Purple);
    MoveTo(menu, isHome: true);
    SetButtonsInteractable(true);
  }

  private void MoveTo(SceneObject screen, bool isHome) {
    Object.SetParent(screen, keepPlace: false);
    Object.MoveToLast();
    BackButton.Object.Active = !isHome;
    float width = isHome ? PurseAtHome : PurseBesideBack;
    _CoinInfoBar.Object.Size = _CoinInfoBar.Object.Size with { X = width };
    BuyCredits2Button.Object.At = new(-width, 0);
    BuyCredits2ButtonBig.Object.At = new(-width / 2, 0);
  }
}
