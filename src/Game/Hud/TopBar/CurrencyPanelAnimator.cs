namespace Morvane.Game.Hud.TopBar;

/// <summary>The player's coins where the top bar isn't seen: in the city and in the shop.</summary>
public sealed class CurrencyPanelAnimator : CoinBalance;
