using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Lobby;

/// <summary>Hears of the moments at which the player may be shown something, and chooses what.</summary>
public sealed class GameActionListenerManager {
  public static GameActionListenerManager Instance = new();

  /// <summary>The coins don't cover the bet.</summary>
  public void ActionNoCredits() => ScreenHolder.Instance.ShowScreen<ShopPopupView>();

  /// <summary>A bet has filled the piggy bank. True when something was shown.</summary>
  public bool ActionPigyFull() {
    ScreenHolder.Instance.ShowScreen<PigyFullPopupView>();
    return true;
  }

  /// <summary>The reward for new levels was collected. True when something was shown.</summary>
  public bool ActionLevelUpComplete(int firstLevel, int lastLevel) {
    var machines = SlotsFactory.GetUnlockSlotByLevelAndSlot(LevelScreenView.Instance._CurrentSlotsDefinition._SlotId, firstLevel, lastLevel);
    if (machines.Count == 0) return false;
    ScreenHolder.Instance.ShowScreen<LevelUpUnlockSlotView>(view => view.SetParams(machines));
    return true;
  }
}
