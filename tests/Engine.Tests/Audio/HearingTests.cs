/*
 * Listens to what AudioDevice mixes: SilentCard opens it and tells the loudness left and right and
 * the number of samples heard. Loudness is compared with a reference from the same test, in steps
 * of five percent, so it doesn't depend on how loud a recording is. The echo arithmetic is checked
 * on plain arrays without a card.
 */
using Morvane.Engine.Audio;
using Raylib_cs;
using SDL;
using static Morvane.Tests.Engine.Fixtures.SilentCard;

namespace Morvane.Tests.Engine.Audio;

public sealed class HearingTests {
  private const string Click = "fx/click", Tick = "fx/count_tick", Count = "fx/devil_count";

  /// <summary>To the next five.</summary>
  private static int Percent(float heard, float of) => 5 * (int)MathF.Round(20 * heard / of);

  [Fact]
  public void A_loop_follows_its_volume_and_fades_out_while_it_plays() {
    var loop = AudioDevice.Loop(Click);   // before there is a card
    using var card = new SilentCard();
    float full = Hear().Left;
    Assert.InRange(full, .1f, 1);
    (string What, Action Do, int Percent)[] steps = [
      ("half as loud", () => loop.Volume = .5f, 50), ("silent", () => loop.Volume = 0, 0), ("back again", () => loop.Volume = .8f, 80),
      ("halfway out", () => { loop.FadeOut(2); AudioDevice.Update(1); }, 20), ("gone", () => AudioDevice.Update(1), 0),
    ];
    // The steps build on each other. Halfway through the fade a loop at 80 percent is down to 20,
    // which is a quarter of it and not a half.
    foreach (var (what, change, percent) in steps) {
      change();
      Assert.Equal((what, percent), (what, Percent(Hear().Left, full)));
    }
    Assert.Empty(AudioDevice.Sounds);
  }

  [Fact]
  public void An_effect_sounds_as_it_is_asked_to() {
    AudioDevice.Volume = .5f;
    using var card = new SilentCard();
    Assert.Equal(.5f, Raylib.GetMasterVolume());
    AudioDevice.Volume = 1;
    Assert.Equal(1, Raylib.GetMasterVolume());
    // The reference goes through HearOnceDecoded because an effect stays unheard while it is being
    // decoded; after that, one Hear per case is enough.
    var plain = HearOnceDecoded(() => AudioDevice.Play(Click));
    (string How, Func<Playback> Play, string Heard)[] effects = [
      ("plain", () => AudioDevice.Play(Click), "100 100 100"),
      ("soft", () => AudioDevice.Play(Click, volume: .5f), "50 50 100"),
      ("high", () => AudioDevice.Play(Click, pitch: 2), "100 100 50"),
      ("left", () => AudioDevice.Play(Click, pan: -1), "145 0 100"),
      ("right", () => AudioDevice.Play(Click, pan: 1), "0 145 100"),
    ];
    foreach (var (how, play, expected) in effects) {
      var heard = Hear(play);
      // A full pan silences one side and lifts the other to 145 percent, and double pitch halves
      // the length.
      int left = Percent(heard.Left, plain.Left), right = Percent(heard.Right, plain.Right), length = Percent(heard.Length, plain.Length);
      Assert.Equal($"{how}: {expected}", $"{how}: {left} {right} {length}");
    }
    var inHall = HearOnceDecoded(() => AudioDevice.Play(Click, room: Reverb.Hall));
    AudioDevice.Loop(Click, volume: .5f, room: Reverb.Room);
    Assert.InRange(Percent(Hear().Left, plain.Left), 40, 60);
    Assert.True(inHall.Length > 5 * plain.Length, $"{inHall.Length} after {plain.Length}");
  }

  [Fact]
  public void A_room_rings_on_and_dies_away() {
    const int rate = 8000;
    float[] clap = [.5f, 0], wet = Echoes.Add(clap, channels: 2, rate, Reverb.Hall);
    // A tail of 1.5 s is 12000 frames, or 24000 samples in two channels, on top of the 2 of the
    // clap.
    Assert.Equal((1.5, .5f), ((wet.Length - clap.Length) / 2.0 / rate, MathF.Round(wet[0], 1)));
    Assert.All(wet.Where((_, i) => i % 2 == 1), right => Assert.Equal(0, right));
    // Left and right samples alternate, so a chunk of 8000 holds half a second, and the tail gives
    // exactly the three parts that the pattern asks for.
    float[] thirds = [.. wet.Skip(2).Chunk(rate).Select(part => part.Sum(Math.Abs))];
    Assert.True(thirds is [> 1, > .1f, > .01f] && thirds[0] > 2 * thirds[1] && thirds[1] > 2 * thirds[2], string.Join(' ', thirds));

    float[] loop = new float[rate];
    // Only the last sample sounds, so an echo in the first half must have come round from the end.
    loop[^1] = .5f;
    float[] round = Echoes.AddAround(loop, channels: 1, rate, Reverb.Room);
    Assert.Equal((rate, true), (round.Length, round.Take(rate / 2).Sum(Math.Abs) > 1));
  }

  [Fact]
  public void Effects_that_are_not_kept_are_given_back_once_they_are_over() {
    using var card = new SilentCard();
    AudioDevice.Load([Click], keep: true);
    HearOnceDecoded(() => AudioDevice.Play(Click));
    AudioDevice.Load([Count]);
    AudioDevice.Play(Tick);
    AudioDevice.Unload();
    AudioDevice.Load([Count]);   // it is needed again
    AudioDevice.Update(0);
    // Tick is held while it still plays, Count because it was asked for again, and Click because
    // it is kept.
    Assert.Equal([Click, Tick, Count], AudioDevice.Loaded.Order());
    AudioDevice.StopAll();
    SpinWait.SpinUntil(() => {
      AudioDevice.Update(0);
      return AudioDevice.Loaded.Count() < 3;
    }, TimeSpan.FromSeconds(10));
    Assert.Equal([Click, Count], AudioDevice.Loaded.Order());
  }

  [Fact]
  public void An_effect_sounds_beside_itself_until_it_is_stopped() {
    using var card = new SilentCard();
    HearOnceDecoded(() => AudioDevice.Play(Count));
    Playback slow = null!;
    var heard = Hear(() => {
      // At a hundredth of the pitch this one goes on beside the muted second play, so the samples
      // counted are its own.
      slow = AudioDevice.Play(Count, pitch: .01f);
      return AudioDevice.Play(Count, volume: 0);
    });
    Assert.InRange(heard.Length, 20_000, int.MaxValue);
    slow.Stop();
    Assert.Equal(0, Hear(() => AudioDevice.Play(Click, volume: 0)).Length);
  }

  [Fact]
  public void Headphones_that_are_plugged_in_are_played_on() {
    using var scene = new UnseenWindow();
    using var card = new SilentCard();
    AudioDevice.Close();
    // The event is made up and queued by hand, so no real device has to be plugged in.
    var found = new SDL_Event { adevice = new() { type = SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED } };
    unsafe { SDL3.SDL_PushEvent(&found); }
    scene.Window.Run(scene.Window.Close, World.Draw);
    AudioDevice.Update(2);
    Assert.True(Raylib.IsAudioDeviceReady());
  }
}
