using Morvane.Game.LiveEvents;
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.Tournaments.Event;

/// <summary>The event of the tournaments. Its tile shows what there is to win.</summary>
public sealed class SocialLiveOps : Component, ILiveOpsItem {
  public LargestPool Pool;

  public string Name => "Diamond League";
  public string SlotID => LiveOpsConfig.Tournaments;
  public Type StartPopupID => typeof(LiveOpsSocialPopup);
  public Type EndPopupID => typeof(LiveOpsEndPopup);
  public float Progress => 0;

  public void Clear() { }
}
