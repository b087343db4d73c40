using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Services.Notifications;

/// <summary>Has failed writes tried again, and tells the player for as long as his progress isn't on the disk.</summary>
public sealed class DiskWatch : Component {
  private const double RetrySeconds = 2;

  private double _nextTry;

  public SceneObject DiskWarning;

  protected override void OnFrame() {
    if (Clock.UnscaledNow >= _nextTry) {
      _nextTry = Clock.UnscaledNow + RetrySeconds;
      DiskWriter.Retry();
    }
    if (DiskWarning.Active == DiskWriter.IsFailing) return;
    DiskWarning.Active = DiskWriter.IsFailing;
    if (DiskWarning.Active) {
      SoundModelNew.Instance.Play("not_allowed");
      DiskWarning.ScaleFrom(0, .35).Ease(Eases.OutBack);
    } else {
      Notices.Instance.Show("SAVED", "Your progress is safe again.", Engine.Graphics.Pictures.Get("kit/icon-check"));
    }
  }
}
