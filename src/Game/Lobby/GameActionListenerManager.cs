using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Lobby;

/// <summary>Hears of the moments at which the player may be shown something, and chooses what.</summary>
public sealed class GameActionListenerManager {
  public static GameActionListenerManager Instance = new();

  /// <summary>The player is back after a long time.</summary>
  public void ActionStartApplicationVirtual() => AnalyticsWrapper.TrackSessionStartVirtual();

  /// <summary>The player has come back to the window, perhaps from installing something.</summary>
  public void ActionFocusedApplication() {
    if (!CrossPromo.Instance.TryToGetReward(out _) && UpdateMediator.Instance.TryToShowRewardFromUpdate())
      ScreenHolder.Instance.ShowScreen<UpdateRewardScreenView>();
  }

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
