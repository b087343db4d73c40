/*
 * Turns the signals of the machine and of its popups into sounds and music. The constructor
 * subscribes the handlers and starts the soundtrack, and Deinit takes the same handlers off again.
 * The signal handlers ask GetCurrentAudioData at the moment they run, so a feature game that
 * starts or ends between two signals changes the sounds without a new subscription.
 */
using System.Collections;

namespace Morvane.Game.Slots.Engine.Sound;

/// <summary>Plays the sounds of the open machine, or those of its feature game while that runs.</summary>
public sealed class MasterEngineAudioController {
  private readonly MasterEngine myEngine;

  public MasterEngineAudioController(MasterEngine engine) {
    myEngine = engine;
    myEngine.OnSpinStart.Add(OnSpinStart);
    myEngine.OnCylinderStop.Add(OnCylinderStop);
    myEngine.OnWin.Add(OnPreWin);
    myEngine.OnCollect.Add(OnCollect);
    myEngine.OnWinAnimEnd.Add(OnAnimWinFinished);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(OnPopupClosed);
    GetCurrentAudioData().SoundtrackMusic.Play();
    myEngine.Coroutines.StartRoutine(Greet());
  }

  /// <summary>
  /// The popup signal belongs to the shared ScreenHolder, so a handler left there would go on
  /// answering for a closed machine.
  /// </summary>
  public void Deinit() {
    GetCurrentAudioData().SpinSound.Stop();
    myEngine.OnSpinStart.Remove(OnSpinStart);
    myEngine.OnCylinderStop.Remove(OnCylinderStop);
    myEngine.OnWin.Remove(OnPreWin);
    myEngine.OnCollect.Remove(OnCollect);
    myEngine.OnWinAnimEnd.Remove(OnAnimWinFinished);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Remove(OnPopupClosed);
  }

  public MasterEngineAudioData GetCurrentAudioData() =>
    myEngine.featureGame != null && myEngine.featureGame.IsActive && myEngine.featureGame.Audio is { } audio ? audio : myEngine.Audio;

  private IEnumerator Greet() {
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
    if (!myEngine.IsFeatureSpin) myEngine.Audio.HelloSound.Play();
  }

  private void OnSpinStart(SpinType type) {
    SoundModelNew.Instance.Play(AudioConstants.Spin_press);
    GetCurrentAudioData().SpinSound.Play();
  }

  private void OnCylinderStop(bool isLast) {
    var sounds = GetCurrentAudioData();
    // One spin sound covers all reels, so only the last stop ends it.
    if (isLast) sounds.SpinSound.Stop();
    sounds.SpinStopSound.Play();
  }

  private void OnPreWin(WinInfo win) {
    // A win of 0 leaves the music as it is.
    if (win.Win >= 1) GetCurrentAudioData().SoundtrackMusic.Play();
  }

  private void OnCollect() => GetCurrentAudioData().CollectSound.Play();

  private void OnAnimWinFinished() => GetCurrentAudioData().PlayCollectMusic();

  private void OnPopupClosed(ScreenItem popup, bool all) {
    var screens = ScreenHolder.Instance;
    // Closing one of two stacked popups changes nothing; the soundtrack starts only when none is
    // left over the level screen.
    if (screens._openedPopups.Count == 0 && screens._currentScreenItem?.IsScreen<LevelScreenView>() == true)
      GetCurrentAudioData().SoundtrackMusic.Play();
  }
}
