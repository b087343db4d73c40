using Raylib_cs;

namespace Morvane.Engine.Audio;

/// <summary>An effect, decoded whole; it may sound many times at once.</summary>
internal sealed class EffectVoice(Effect effect) : Voice {
  // What comes later than this would no longer belong to what is seen.
  private const int MostUpdatesLate = 15;

  private readonly Effect _effect = effect.Join();
  private Sound? _sound;
  private int _updates;
  private bool _isDone;

  public override bool IsSounding =>
    !_isDone && (_sound is { } sound && Raylib.IsSoundPlaying(sound) || _sound == null && _updates <= MostUpdatesLate);

  public override void Update() {
    if (_isDone || _sound != null || _updates++ > MostUpdatesLate || _effect.TryTake() is not { } sound) return;
    _sound = sound;
    ApplyMix();
    Raylib.PlaySound(sound);
  }

  public override void Stop() {
    if (_isDone) return;
    _isDone = true;
    _effect.Leave();
    if (_sound is not { } sound) return;
    _sound = null;
    Raylib.StopSound(sound);
    _effect.Return(sound);
  }

  protected override void ApplyMix() {
    if (_sound is not { } sound) return;
    Raylib.SetSoundVolume(sound, Volume);
    Raylib.SetSoundPitch(sound, Pitch);
    Raylib.SetSoundPan(sound, LibraryPan);
  }
}
