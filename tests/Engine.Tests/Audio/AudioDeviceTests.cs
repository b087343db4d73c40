/*
 * Checks how sounds end, give way to others and fail, judged by IsPlaying, the list of sounds and
 * the reported faults. Each test writes its own files, and time passes by the seconds given to
 * Update.
 */
using Morvane.Engine;
using Morvane.Engine.Audio;

namespace Morvane.Tests.Engine.Audio;

public sealed class AudioDeviceTests : OwnContent {
  private readonly List<string> _faults = [];

  public AudioDeviceTests() {
    Directory.CreateDirectory(ContentFolder.Path("sounds"));
    // Only the place of a fault is kept, which the last test compares.
    Faults.Sink = (_, where) => _faults.Add(where);
  }

  public override void Dispose() {
    AudioDevice.Close();
    base.Dispose();
  }

  /// <summary>The first and the last page of an Ogg Vorbis file, without any music.</summary>
  private static void Write(string name, int rate, long samples) {
    using var file = new BinaryWriter(File.Create(ContentFolder.Path($"sounds/{name}.ogg")));
    // The rate follows at byte 40 (4 + 24 + 1 + 6 + 5), and the sample count lies 6 bytes into the
    // second page.
    file.Write([.. "OggS"u8, .. new byte[24], 30, .. "vorbis"u8, .. new byte[5]]);
    file.Write(rate);
    file.Write(new byte[20]);
    file.Write([.. "OggS"u8, 0, 4]);
    file.Write(samples);
    file.Write(new byte[12]);
  }

  [Fact]
  public void Unheard_sounds_end_after_their_length_of_game_time() {
    Write("two", 48000, 96000);
    Assert.Equal(2, AudioDevice.LengthOf("two"));
    var (once, fast, loop) = (AudioDevice.Play("two"), AudioDevice.Play("two", pitch: 2), AudioDevice.Loop("two"));
    // 96000 samples at 48000 a second last 2 s, or 1 s at double pitch, so 1.01 s ends just the
    // fast one.
    AudioDevice.Update(1.01);
    Assert.Equal((true, false, true), (once.IsPlaying, fast.IsPlaying, loop.IsPlaying));
    AudioDevice.Update(1);
    Assert.Equal((false, true), (once.IsPlaying, loop.IsPlaying));
    loop.Stop();
    Assert.False(loop.IsPlaying);
  }

  [Fact]
  public void Of_too_many_sounds_the_oldest_effects_give_way_and_never_the_music() {
    Write("two", 48000, 96000);
    var music = AudioDevice.Loop("two");
    var effects = Enumerable.Range(0, 70).Select(_ => AudioDevice.Play("two")).ToList();
    AudioDevice.Update(.1);
    Assert.Equal((true, false, true), (music.IsPlaying, effects[0].IsPlaying, effects[^1].IsPlaying));
    // One loop and 70 effects make 71, so 7 effects had to go.
    Assert.Equal(64, AudioDevice.Sounds.Count);
  }

  [Fact]
  public void A_sound_that_is_missing_or_broken_is_reported_once_and_ends_at_once() {
    File.WriteAllText(ContentFolder.Path("sounds/broken.ogg"), "OggS, but nothing that could be heard, whatever one does with it");
    foreach (string name in new[] { "broken", "absent", "broken", "absent" }) Assert.False(AudioDevice.Play(name).IsPlaying);
    // Four plays give two faults: the second play of a name reports nothing.
    Assert.Equal(["sound broken", "sound absent"], _faults);
  }
}
