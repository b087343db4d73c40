namespace Morvane.Game.Hud.TopBar;

/// <summary>The player's coins where the top bar isn't seen: in the city, in the shop and at the chests.</summary>
public sealed class CurrencyPanelAnimator : CoinBalance;
