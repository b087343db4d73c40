using Morvane.Game.App.PiggyBank;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Offers;

/// <summary>Chooses the offer for a moment of the game.</summary>
public sealed class SpecialOfferManager {
  public static SpecialOfferManager Instance = new();

  public void ActionNoCredits() => ScreenHolder.Instance.ShowScreen<ShopPopupView>();

  public bool ActionPigyFull() {
    if (!PiggyBankHelper.IsPiggyBankFull()) return false;
    PigyFullPopupView.AutoShowPiggy = true;
    ScreenHolder.Instance.ShowScreen<PigyFullPopupView>();
    return true;
  }

  public bool ActionLevelUpComplete(int firstLevel, int lastLevel) {
    var machines = SlotsFactory.GetUnlockSlotByLevelAndSlot(LevelScreenView.Instance._CurrentSlotsDefinition._SlotId, firstLevel, lastLevel);
    if (machines.Count > 0) ScreenHolder.Instance.ShowScreen<LevelUpUnlockSlotView>(view => view.SetParams(machines));
    return machines.Count > 0;
  }

  public void ActionFocusedApplication() {
    if (!CrossPromo.Instance.TryToGetReward(out _) && UpdateMediator.Instance.TryToShowRewardFromUpdate())
      ScreenHolder.Instance.ShowScreen<UpdateRewardScreenView>();
  }

  // No offer comes at these moments yet.
  public void ActionStartApplication() { }
  public void ActionEnterToMainScreen() { }
  public void ActionEnterToCityScreen() { }
  public void ActionShopClose() { }
  public void ActionRespinButttonClick() { }
  public void ActionBigWinCollected() { }
  public void ActionMegaWinCollected() { }
  public void ActionHugeWinCollected() { }
  public void ClearAllWaitActions() { }
}
