/*
 * Keeps no count of its own: progress, tile and popup read the symbols from the profile record of
 * this machine. OnCreate prepares the row of symbols, and OnEnable and Clear redraw it from that
 * record without animation.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.LiveEvents.Items;

/// <summary>The angel's event: the player gathers eight symbols.</summary>
public sealed class AngelNewLiveOps : Component, ILiveOpsItem {
  public LifeComponentScript ProgressView;

  public static int Collected => Record.AngelJackpotCollectedSymbols.Count;

  public string Name => SlotsFactory.GetDefinition(SlotID)!._Tittle;
  public string SlotID => SlotsFactory.SlotDefAngelNew;
  public Type StartPopupID => typeof(LiveOpsAngelPopup);
  public Type EndPopupID => typeof(LiveOpsEndPopup);
  /// <summary>
  /// The cast comes before the division, so with a maximum of 8, 2 symbols give 0.25 instead of 0.
  /// </summary>
  public float Progress => (float)Collected / AllDefinitions.AngelSlot.ANGEL_SYMBOLS_MAX;

  private static AngelCollectingVo Record => UserModel.Instance.UserProfileVo.AngelCollectings.OfMachine(SlotsFactory.SlotDefAngelNew);

  public void Clear() {
    (Record.AngelJackpotCollectedSymbols, Record.AngelCollectedLines, Record.AngelJackpot) = ([], [], 0);
    Ledger.Keep();
    Show();
  }

  protected override void OnCreate() => ProgressView.Init();

  protected override void OnEnable() => Show();

  private void Show() => ProgressView.RefreshLife(Collected, FirstSet: true, animate: false);
}
