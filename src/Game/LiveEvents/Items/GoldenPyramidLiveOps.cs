using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.LiveEvents.Items;

/// <summary>An event that is in no calendar, and has no machine in the catalogue.</summary>
public sealed class GoldenPyramidLiveOps : Component, ILiveOpsItem {
  public string Name => "Golden Pyramid";
  public string SlotID => SlotsFactory.SlotDefGoldenPyramid;
  public Type StartPopupID => typeof(LiveOpsGoldenPyramidPopup);
  public Type EndPopupID => typeof(LiveOpsEndPopup);
  public float Progress => 0;

  public void Clear() { }
}
