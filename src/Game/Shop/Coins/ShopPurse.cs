using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Shop.Coins;

/// <summary>The player's coins, seen from the shop: the bar at the top lies beneath it.</summary>
public sealed class ShopPurse : CoinBalance;
