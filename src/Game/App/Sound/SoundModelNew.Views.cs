using Morvane.Engine.Input;

namespace Morvane.Game.App.Sound;

// What no view has to think of: that a press and a popup are heard, and that its effects end with it.
public sealed partial class SoundModelNew {
  protected override void OnDestroy() {
    Pressable.Answered.Remove(OnPressed);
    ScreenHolder.SignalPopupCame.Remove(OnPopupCame);
    ScreenHolder.SignalViewGone.Remove(OnViewGone);
  }

  private void FollowViews() {
    Pressable.Answered.Add(OnPressed);
    ScreenHolder.SignalPopupCame.Add(OnPopupCame);
    ScreenHolder.SignalViewGone.Add(OnViewGone);
  }

  private void OnPressed() => PlayIfSilent(AudioConstants.Click_sound);

  private void OnPopupCame(ScreenView popup) => PlayIfSilent(AudioConstants.Popup_open);

  private void OnViewGone(ScreenView view) {
    foreach (var playing in _playing.FindAll(playing => playing.Source.View == view && !OutlivesItsView(playing)))
      playing.Source.Leave();
    if (ScreenHolder.Instance.GetScreenIdByScreen(view) is { IsPopup: true }) PlayIfSilent(AudioConstants.Popup_close);
  }

  /// <summary>The answer to the press that has closed it; and coins, which fly on above whatever comes next.</summary>
  private static bool OutlivesItsView(PlayingSourceVo playing) =>
    playing.Id == AudioConstants.Coins_fly || playing.IsNew && !playing.Source.IsLoop;

  /// <summary>For what has brought no sound of its own in this update.</summary>
  private void PlayIfSilent(string audioId) {
    if (!_playing.Exists(playing => playing.IsNew)) Play(audioId);
  }
}
