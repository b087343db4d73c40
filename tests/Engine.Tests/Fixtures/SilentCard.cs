using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Morvane.Engine.Audio;
using Raylib_cs;
using static SDL.SDL3;

namespace Morvane.Tests.Engine.Fixtures;

/// <summary>A sound card that nobody hears, and that plays as fast as it is fed. It tells how loud it was.</summary>
internal sealed unsafe class SilentCard : IDisposable {
  private const int Enough = 100_000, MostUpdates = 1000, MostPlays = 500;

  private static volatile float _left, _right;
  private static volatile int _length;
  private static volatile bool _forgets;

  private readonly string _settings = Path.GetTempFileName();

  public SilentCard() {
    File.WriteAllText(_settings, "pcm.!default { type null }\n");
    SDL_setenv_unsafe("ALSA_CONFIG_PATH", _settings, overwrite: 1);
    SDL_setenv_unsafe("PULSE_SERVER", "none", overwrite: 1);
    Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
    AudioDevice.Open();
    Raylib.AttachAudioMixedProcessor(&Listen);
  }

  public void Dispose() {
    Raylib.DetachAudioMixedProcessor(&Listen);
    AudioDevice.Close();
    File.Delete(_settings);
  }

  /// <summary>
  /// How loud it is, left and right, and for how many samples: until a loop has gone round several times, or an effect that begins now is over.
  /// </summary>
  public static (float Left, float Right, int Length) Hear(Func<Playback>? play = null) {
    _forgets = true;
    SpinWait.SpinUntil(() => !_forgets, TimeSpan.FromSeconds(10));
    play?.Invoke();
    for (int update = 0; update < MostUpdates && _length < Enough && AudioDevice.Sounds.Count > 0; update++) {
      AudioDevice.Update(play is null ? 0 : .01);
      Thread.Sleep(1);
    }
    return (_left, _right, _length);
  }

  /// <summary>An effect that is still being decoded after some updates stays unheard, so the first one may need several plays.</summary>
  public static (float Left, float Right, int Length) HearOnceDecoded(Func<Playback> play) {
    for (int plays = 0; plays < MostPlays; plays++)
      if (Hear(play) is { Length: > 0 } heard) return heard;
    throw new TimeoutException("it is never heard");
  }

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static void Listen(void* samples, uint frames) {
    for (float* at = (float*)samples, end = at + frames * 2; at < end; at += 2) {
      if (at[0] == 0 && at[1] == 0) continue;
      (_left, _right) = (Math.Max(_left, at[0]), Math.Max(_right, at[1]));
      _length++;
    }
    if (!_forgets) return;
    (_left, _right, _length) = (0, 0, 0);   // these samples too: they were mixed before
    _forgets = false;
  }
}
