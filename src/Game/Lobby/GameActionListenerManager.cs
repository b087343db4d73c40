using Morvane.Game.Foundation.Screens;
using Morvane.Game.Shop.Coins;

namespace Morvane.Game.Lobby;

/// <summary>Hears of the moments at which the player may be shown something, and chooses what.</summary>
public sealed class GameActionListenerManager {
  public static GameActionListenerManager Instance = new();

  /// <summary>The coins don't cover the bet.</summary>
  public void ActionNoCredits() => ScreenHolder.Instance.ShowScreen<ShopPopupView>();
}
