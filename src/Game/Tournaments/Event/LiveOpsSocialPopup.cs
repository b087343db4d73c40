/*
 * Start popup of the live event that shows the largest tournament pool and, once clicked, leads to
 * the selection.
 */
using Morvane.Game.LiveEvents.Popups;

namespace Morvane.Game.Tournaments.Event;

[ScreenViewPath("Prefabs/LiveOps/LiveOpsSocialPopup")]
public sealed class LiveOpsSocialPopup : LiveOpsStartPopup {
  public LargestPool Pool;

  public override void Init() {
    base.Init();
    Pool.EverySecond = true;
    Pool.Clear();
  }

  protected override void OnButtonClicked() {
    // Comes first, or the selection would be closed as well.
    ScreenHolder.Instance.CloseAllPopups();
    ButtonClick.Report(this);
    SocialManager.Instance.ShowSelection();
  }
}
