/*
 * Turns the devil's remaining lives, which stand in the profile, into the event's progress and its
 * row of hearts. OnCreate must prepare the row before Show can fill it; Clear puts a new devil in
 * the record first and then redraws.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.LiveEvents.Items;

/// <summary>The devil's event: the fewer lives he has left, the farther the player has come.</summary>
public sealed class DevilLiveOps : Component, ILiveOpsItem {
  public LifeComponentScript LifeComponent;

  public static DevilFeatureGameVo devilData => UserModel.Instance.UserProfileVo.DevilFeatureGames.OfMachine(SlotsFactory.SlotDefDevil);

  public string Name => SlotsFactory.GetDefinition(SlotID)!._Tittle;
  public string SlotID => SlotsFactory.SlotDefDevil;
  public Type StartPopupID => typeof(LiveOpsDevilPopup);
  public Type EndPopupID => typeof(LiveOpsEndPopup);
  /// <summary>
  /// Counts lives taken, not lives left: of 5 lives with 2 remaining, (5 - 2) / 5 gives 0.6.
  /// </summary>
  public float Progress => (float)(Lives - devilData.HPCurrent) / Lives;

  private static int Lives => AllDefinitions.DevilSlot.DEVIL_SLOT_DEVIL_HP_MAX;

  public void Clear() {
    devilData.NewDevil(Lives);
    Ledger.Keep();
    Show();
  }

  protected override void OnCreate() => LifeComponent.Init();

  protected override void OnEnable() => Show();

  private void Show() => LifeComponent.RefreshLife(devilData.HPCurrent, FirstSet: true, animate: false);
}
