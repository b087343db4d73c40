using Morvane.Game.Foundation.Screens;
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.Tournaments.Event;

[ScreenViewPath("Prefabs/LiveOps/LiveOpsSocialPopup")]
public sealed class LiveOpsSocialPopup : LiveOpsStartPopup {
  public LargestPool Pool;

  public override void Init() {
    base.Init();
    Pool.Clear();
  }
}
