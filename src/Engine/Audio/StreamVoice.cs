using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Audio;

/// <summary>Music and other loops, decoded while they play. They turn without a gap, and stand still while their volume is 0.</summary>
internal sealed class StreamVoice(SoundFile file, Reverb room) : Voice {
  private readonly Task<Track> _loading = Task.Run(() => new Track(file.Path, room));
  private Track? _track;
  private bool _isDone;

  public override bool IsSounding => !_isDone;

  public override void Update() {
    if (_isDone) return;
    if (_track == null) {
      if (!_loading.IsCompleted) return;
      if (_loading.IsFaulted) {
        _isDone = true;
        Faults.Report(_loading.Exception.InnerException!, $"sound {file.Name}");
        return;
      }
      _track = _loading.Result;
      Raylib.PlayMusicStream(_track.Music);
      ApplyMix();
    }
    Raylib.UpdateMusicStream(_track.Music);
  }

  public override void Stop() {
    if (_isDone) return;
    _isDone = true;
    // What is loaded goes at once: at the end of the game the device would be closed before it.
    _loading.ContinueWith(
      loaded => loaded.Result.Unload(), TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously);
  }

  protected override void ApplyMix() {
    if (_track == null) return;
    if (Volume > 0) Raylib.ResumeMusicStream(_track.Music);
    else Raylib.PauseMusicStream(_track.Music);
    Raylib.SetMusicVolume(_track.Music, Volume);
    Raylib.SetMusicPitch(_track.Music, Pitch);
    Raylib.SetMusicPan(_track.Music, LibraryPan);
  }

  private sealed unsafe class Track {
    // Read as long as the music plays, so they may not be moved.
    private readonly byte* _bytes;

    public readonly Music Music;

    public Track(string path, Reverb room) {
      byte[] file = room == Reverb.Off ? File.ReadAllBytes(path) : InRoom(path, room);
      _bytes = (byte*)NativeMemory.Alloc((nuint)file.Length);
      file.CopyTo(new Span<byte>(_bytes, file.Length));
      fixed (byte* type = room == Reverb.Off ? ".ogg\0"u8 : ".wav\0"u8)
        Music = Raylib.LoadMusicStreamFromMemory((sbyte*)type, _bytes, file.Length);
      if (!Raylib.IsMusicValid(Music)) {
        NativeMemory.Free(_bytes);
        throw new InvalidDataException($"{path} can't be decoded");
      }
      Music.Looping = true;
    }

    public void Unload() {
      Raylib.UnloadMusicStream(Music);
      NativeMemory.Free(_bytes);
    }

    /// <summary>The library streams only files, so the samples with their echoes become one.</summary>
    private static byte[] InRoom(string path, Reverb room) {
      Wave wave = Effect.Decode(path);
      var (channels, rate) = ((int)wave.Channels, (int)wave.SampleRate);
      float* dry = Raylib.LoadWaveSamples(wave);
      float[] wet = Echoes.AddAround(new(dry, (int)wave.SampleCount * channels), channels, rate, room);
      Raylib.UnloadWaveSamples(dry);
      Raylib.UnloadWave(wave);
      return WavFile.Of(wet, channels, rate);
    }
  }
}
