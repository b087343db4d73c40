using System.Collections;
using Morvane.Engine.Audio;

namespace Morvane.Game.Foundation.Screens;

// What is closed gives back its letters and sounds, and its pictures when their room is needed.
public sealed partial class ScreenHolder {
  /// <summary>Between two screens. What the next one asks for in its first frame isn't lost.</summary>
  private static void GiveBackScreen() {
    Pictures.End(Lease.Screen);
    AudioDevice.Unload();
  }

  /// <summary>Makes popups that every player sees soon, one by one while he looks at a screen, so that they open at once and whole.</summary>
  public IEnumerator PrepareAtRest(params Type[] popups) {
    foreach (var popup in popups) {
      yield return Wait.Seconds(1);
      yield return Wait.Until(() => IsFree && Pictures.AllReady);
      if (TryCreate(FindOrAdd(popup))) KeepIfCommon(FindOrAdd(popup).Screen!);
    }
  }

  private void LeaseToTop() {
    if (_openedPopups.Count == 0 && Pictures.Lease == Lease.Popup) Pictures.End(Lease.Popup);
    Pictures.Lease = _openedPopups.Count == 0 ? Lease.Screen : Lease.Popup;
  }

  private static void KeepIfCommon(ScreenView view) {
    if (view.GetType().IsDefined(typeof(KeepsPicturesAttribute), inherit: true)) Pictures.Keep(view.Object.LoadPictures);
  }
}
