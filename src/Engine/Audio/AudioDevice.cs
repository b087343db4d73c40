using Raylib_cs;

namespace Morvane.Engine.Audio;

/// <summary>
/// Plays the files under content/sounds by their names, such as "fx/click". Until it is opened, and on a PC without a sound
/// card, everything happens as always, only unheard.
/// </summary>
public static class AudioDevice {
  // With the library's own size each hitch would tear a hole into the music.
  private const int StreamBuffer = 8192;
  private const int MostAtOnce = 64;

  private static readonly List<Playback> Playing = [];
  private static readonly Dictionary<SoundFile, Effect> Effects = [];
  private static bool _isHeard;
  private static float _volume = 1;

  /// <summary>Of everything together, 0 to 1.</summary>
  public static float Volume {
    get => _volume;
    set {
      _volume = Math.Clamp(value, 0, 1);
      if (_isHeard) Raylib.SetMasterVolume(_volume);
    }
  }

  /// <summary>All that plays now, heard or not.</summary>
  public static IReadOnlyList<Playback> Sounds => Playing;

  public static void Open() {
    Raylib.InitAudioDevice();
    _isHeard = Raylib.IsAudioDeviceReady();
    if (!_isHeard) return;
    Raylib.SetAudioStreamBufferSizeDefault(StreamBuffer);
    Raylib.SetMasterVolume(_volume);
  }

  /// <summary>Plays an effect once; the same one may sound many times at once.</summary>
  /// <param name="pan">-1 is left, 1 is right.</param>
  public static Playback Play(string name, float volume = 1, float pitch = 1, float pan = 0) {
    var file = SoundFile.Get(name);
    return Begin(new(file, IsHeard(file) ? new EffectVoice(EffectOf(file)) : null, volume, pitch, pan, isLoop: false));
  }

  /// <summary>Plays music, or a sound that lasts, until it is stopped. At volume 0 it stands still. Cross-fades are made by changing the volumes of two of them.</summary>
  public static Playback Loop(string name, float volume = 1) {
    var file = SoundFile.Get(name);
    return Begin(new(file, IsHeard(file) ? new StreamVoice(file) : null, volume, 1, 0, isLoop: true));
  }

  /// <summary>Decodes effects before they are needed, so that even the first one comes at once.</summary>
  public static void Load(IEnumerable<string> names) {
    foreach (string name in names)
      if (SoundFile.Get(name) is var file && IsHeard(file)) EffectOf(file);
  }

  /// <summary>In seconds; 0 if there is no such sound.</summary>
  public static double LengthOf(string name) => SoundFile.Get(name).Seconds;

  public static void StopAll() {
    foreach (var playback in Playing) playback.Stop();
    Playing.Clear();
  }

  /// <summary>Once an update: keeps the music going and ends what is over.</summary>
  public static void Update(double seconds) {
    for (int i = Playing.Count - 1; i >= 0; i--)
      if (!Playing[i].Update(seconds)) Playing.RemoveAt(i);
  }

  public static void Close() {
    StopAll();
    if (_isHeard) Raylib.CloseAudioDevice();
    _isHeard = false;
    Effects.Clear();
  }

  private static bool IsHeard(SoundFile file) => _isHeard && file.IsSound;

  private static Effect EffectOf(SoundFile file) => Effects.TryGetValue(file, out var effect) ? effect : Effects[file] = new(file);

  private static Playback Begin(Playback playback) {
    if (!playback.IsPlaying) return playback;
    if (Playing.Count >= MostAtOnce) Playing.Find(old => !old.IsLoop)?.Stop();
    Playing.Add(playback);
    return playback;
  }
}
