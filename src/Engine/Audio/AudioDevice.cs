using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using SDL;
using static SDL.SDL3;

namespace Morvane.Engine.Audio;

/// <summary>
/// Plays the files under content/sounds by their names, such as "fx/click". Until it is opened, and on a PC without a sound
/// card, everything happens as always, only unheard.
/// </summary>
public static unsafe class AudioDevice {
  // With the library's own size each hitch would tear a hole into the music.
  private const int StreamBuffer = 8192;
  private const int MostAtOnce = 64;
  // The system makes new headphones the ones to play on a moment after it has told of them.
  private const double SecondsToSettle = 1;

  private static readonly List<Playback> Playing = [];
  private static readonly Dictionary<(SoundFile File, Reverb Room), Effect> Effects = [];
  private static readonly HashSet<string> Kept = [];
  private static bool _isHeard, _hasUnwanted;
  private static double _secondsToOpen;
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

  /// <summary>The names of the effects whose samples are in memory.</summary>
  public static IEnumerable<string> Loaded => Effects.Keys.Select(key => key.File.Name);

  public static void Open() {
    if (OperatingSystem.IsLinux()) QuietenAlsa();
    Raylib.InitAudioDevice();
    _isHeard = Raylib.IsAudioDeviceReady();
    if (!_isHeard) {
      Console.Error.WriteLine("There is no sound card to play on: the game goes on without sound.");
      // Tells when a device is plugged in. On Linux a server plays in any case, and moves all that plays to the new device.
      if (!OperatingSystem.IsLinux()) SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
      return;
    }
    Raylib.SetAudioStreamBufferSizeDefault(StreamBuffer);
    Raylib.SetMasterVolume(_volume);
    Load(Kept);
    foreach (var loop in Playing.Where(playback => playback.IsLoop)) loop.Hear();
  }

  /// <summary>Plays an effect once; the same one may sound many times at once.</summary>
  /// <param name="pitch">2 is an octave higher and twice as fast.</param>
  /// <param name="pan">-1 is left, 1 is right.</param>
  public static Playback Play(string name, float volume = 1, float pitch = 1, float pan = 0, Reverb room = Reverb.Off) {
    var file = SoundFile.Get(name);
    return Begin(new(file, IsHeard(file) ? new EffectVoice(EffectOf(file, room)) : null, volume, pitch, pan, isLoop: false, room));
  }

  /// <summary>
  /// Plays music, or a sound that lasts, until it is stopped. At volume 0 it stands still. Cross-fades are made by changing the volumes of
  /// two of them.
  /// </summary>
  public static Playback Loop(string name, float volume = 1, float pitch = 1, Reverb room = Reverb.Off) {
    var file = SoundFile.Get(name);
    return Begin(new(file, IsHeard(file) ? new StreamVoice(file, room) : null, volume, pitch, pan: 0, isLoop: true, room));
  }

  /// <summary>Decodes effects before they are needed, so that even the first one comes at once.</summary>
  /// <param name="keep">They stay for the whole run.</param>
  public static void Load(IEnumerable<string> names, bool keep = false) {
    foreach (string name in names) {
      if (keep) Kept.Add(name);
      if (SoundFile.Get(name) is var file && IsHeard(file)) EffectOf(file, Reverb.Off);
    }
  }

  /// <summary>Gives back the effects that aren't kept, each when it has died away, unless it is loaded or played again by then.</summary>
  public static void Unload() {
    foreach (var ((file, room), effect) in Effects) effect.IsWanted = room == Reverb.Off && Kept.Contains(file.Name);
    _hasUnwanted = true;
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
    if (_hasUnwanted) FreeUnwanted();
    if (_secondsToOpen > 0 && (_secondsToOpen -= seconds) <= 0) Open();
  }

  public static void Close() {
    StopAll();
    if (_isHeard) Raylib.CloseAudioDevice();
    _isHeard = false;
    Effects.Clear();
    Kept.Clear();
  }

  internal static void FindNewDevice() {
    if (!_isHeard) _secondsToOpen = SecondsToSettle;
  }

  /// <summary>Where there is no sound card, it fills the console with all that it has tried.</summary>
  private static void QuietenAlsa() {
    try { _ = SetAlsaLog(&Ignore); }
    catch (DllNotFoundException) { }
  }

  [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
  private static extern int SetAlsaLog(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> log);

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

  private static bool IsHeard(SoundFile file) => _isHeard && file.IsSound;

  private static Effect EffectOf(SoundFile file, Reverb room) {
    if (!Effects.TryGetValue((file, room), out var effect)) Effects[(file, room)] = effect = new(file, room);
    effect.IsWanted = true;
    return effect;
  }

  private static void FreeUnwanted() {
    _hasUnwanted = false;
    foreach (var (file, effect) in Effects) {
      if (effect.IsWanted) continue;
      if (effect.TryFree()) Effects.Remove(file);
      else _hasUnwanted = true;
    }
  }

  private static Playback Begin(Playback playback) {
    if (!playback.IsPlaying) return playback;
    if (Playing.Count >= MostAtOnce) Playing.Find(old => old is { IsLoop: false, IsPlaying: true })?.Stop();
    Playing.Add(playback);
    return playback;
  }
}
