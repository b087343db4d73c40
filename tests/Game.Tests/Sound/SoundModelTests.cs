/*
 * Tests the sound model in a bare world instead of a started game. Start brings up the world with
 * a GameModel and keeps the model's instance, and Run moves the world and the audio device on
 * together, since fades, delays and callbacks need both. The tests call the model and then look up
 * what the device holds, by name, to read volumes and the time left. World and device are reached
 * through static members, so Dispose stops the world after each test. The test of the switch also
 * does so halfway, to see what is remembered.
 */
using Morvane.Engine;
using Morvane.Engine.Audio;
using Morvane.Engine.Graphics;
using Morvane.Game.App.Device;
using Morvane.Game.App.Sound;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Tests.Game.Sound;

public sealed class SoundModelTests : IDisposable {
  private const string Joker = "soundtrack_joker";

  private readonly DataFolder _data = new();
  private SoundModelNew _sounds = null!;

  public SoundModelTests() => Start();

  public void Dispose() {
    World.Stop();
    _data.Dispose();
  }

  private void Start() {
    World.Start(DateTime.UnixEpoch);
    new SceneObject("Game").Add<GameModel>();
    _sounds = SoundModelNew.Instance;
    Run(.1);
  }

  private static void Run(double seconds) {
    // The millionth of a second taken off keeps a rounding error in the clock from costing one
    // more frame. A time of zero or less runs nothing.
    for (double end = Clock.UnscaledNow + seconds - 1e-6; Clock.UnscaledNow < end;) {
      World.Update();
      AudioDevice.Update(Clock.UnscaledDelta);
    }
  }

  /// <summary>
  /// Null before a delayed sound begins and again once it is gone; of several with the same name it
  /// gives the first.
  /// </summary>
  private static Playback? Find(string name) => AudioDevice.Sounds.FirstOrDefault(sound => sound.Name == name);

  [Fact]
  public void Sound_that_is_switched_on_brings_the_music_of_the_place() {
    Run(2);
    _sounds.SwitchAudio();
    // Music that is asked for while the sound is off is kept for later, whereas an effect is
    // dropped, as The_switch_silences_everything_and_is_remembered shows.
    _sounds.Play(Joker);
    new SceneObject("Second").Add<SoundModelNew>();   // plays nothing
    Run(2);
    _sounds.SwitchAudio();
    Run(2);
    Assert.Equal(["music/joker"], AudioDevice.Sounds.Where(sound => sound.Volume > 0).Select(sound => sound.Name));
  }

  [Fact]
  public void The_catalogue_tells_what_there_is_and_what_plays() {
    AudioData notice = _sounds.GetAudio("notice")!;
    GroupSetup group = _sounds.GetAudioGroup(notice)!;
    _sounds.Play(new AudioData().CopyFrom(notice));
    _sounds.PreloadAudioAsync(notice, onPlayed: null);
    Run(.1);
    Assert.True(Find(notice.AudioUrl)!.SecondsLeft > AudioDevice.LengthOf(notice.AudioUrl));   // its hall rings on
    // The played copy and the preloaded original make 2. A new group with the same id finds
    // nothing, so the id alone doesn't make it the same group.
    Assert.Equal((2, true, false),
      (_sounds.CountPlaying(group), _sounds.IsAnyPlaying(group), _sounds.IsAnyPlaying(new GroupSetup { Id = group.Id })));
    _sounds.StopAllSfx();
    Assert.Equal(0, _sounds.CountPlaying());

    Assert.True(_sounds.HasAnyAudio() && _sounds.ReducedOptions(_sounds.GetAudio(Joker)!) && !_sounds.ReducedOptions(notice));
    Assert.Equal((true, false), (_sounds.GetAudioIds().Contains(Joker), _sounds.GetAudioIds(group).Contains(Joker)));
    Assert.Equal("fx/click", SoundModelNew.GetUrlAsset("Game/Resources/fx/click.ogg"));
    Assert.Equal("click", SoundModelNew.GetUrlAsset("click.ogg"));
  }

  [Fact]
  public void A_sound_that_is_chosen_by_lot_leaves_the_chance_of_the_machines_alone() {
    Randomizer.Seed(7);
    int next = Randomizer.Range(0, int.MaxValue);
    // The same seed gives the same next number, unless Play has drawn from this Randomizer in
    // between.
    Randomizer.Seed(7);
    _sounds.Play(_sounds.Data.AudioGroups.First(group => group.Type == EAudioGroupType.SfxRandom).Audios[0]);
    Assert.Equal((1, next), (_sounds.CountPlaying(), Randomizer.Range(0, int.MaxValue)));
  }

  [Fact]
  public void A_room_adds_echoes_that_die_away() {
    // Two frames of stereo, with one click on the left. At 8000 frames of two samples a second,
    // 400 to 2000 is the time from 25 to 125 ms, where echoes must be heard, and the last 2000
    // samples must be nearly silent. Odd places are the right side, which has to stay at 0.
    float[] wet = Echoes.Add([1, 0, 0, 0], channels: 2, rate: 8000, Reverb.Hall);
    Assert.Equal(1, wet[0]);
    Assert.InRange(wet[400..2000].Max(Math.Abs), .02, .5);
    Assert.InRange(wet[^2000..].Max(Math.Abs), 0, .001);
    Assert.All(wet.Where((_, i) => i % 2 == 1), right => Assert.Equal(0, right));

    // A loop whose only sound is its last one hears the echoes when it comes round.
    float[] loop = Echoes.AddAround([.. new float[3999], 1], channels: 1, rate: 8000, Reverb.Hall);
    // The length stays the same, or the loop would lose its beat. In mono, 200 to 1000 is again 25
    // to 125 ms, now counted from the start, just after the click at the end.
    Assert.Equal(4000, loop.Length);
    Assert.InRange(loop[200..1000].Max(Math.Abs), .02, .5);
  }

  [Fact]
  public void Music_fades_over_and_what_plays_already_goes_on() {
    Run(2);
    var lobby = Find("music/lobby")!;
    Assert.Equal(.8f, lobby.Volume, .001f);

    _sounds.Play(Joker);
    Run(.75);
    var joker = Find("music/joker")!;
    // A straight fade would have both at .4 where they meet. The range asks for one that stays
    // louder in the middle, such as .8 * √½ = .57.
    Assert.True(joker.Volume is > .5f and < .6f && Math.Abs(joker.Volume - lobby.Volume) < .03f, $"{joker.Volume}, {lobby.Volume}");
    _sounds.Play(AudioConstants.MainMenuMusic);
    Run(2);
    // The same playback must go on, not a new one that starts from the beginning.
    Assert.Same(lobby, Find("music/lobby"));
    Assert.True(lobby.IsPlaying);
    Assert.Equal((.8f, 0), (MathF.Round(lobby.Volume, 3), joker.Volume));

    // Each music gets 2 s. The joker's is left for 4 s, during two others, and comes back as the
    // same playback; the lobby's is left for all 8 s and has to be stopped.
    foreach (string next in new[] { Joker, "soundtrack_vampire", "gamble_music", Joker }) {
      _sounds.Play(next);
      Run(2);
    }
    Assert.True(joker.IsPlaying, "what is left for a moment waits");
    Assert.False(lobby.IsPlaying, "what is left for long is let go");
  }

  [Fact]
  public void A_fanfare_pushes_the_music_back_while_it_plays() {
    Run(2);
    bool heard = false;
    _sounds.Play(AudioConstants.Lvl_Up, _ => heard = true);
    Run(.5);
    // Pushed back means 35 % of the usual volume: .8 * .35 = .28.
    Assert.Equal(.8f * .35f, Find("music/lobby")!.Volume, .001f);
    // With .2 s left the music is back at .8 already, while the callback still has to wait for the
    // real end, which the next .3 s pass.
    Run(Find("fx/level_up")!.SecondsLeft - .2);
    Assert.Equal(.8f, Find("music/lobby")!.Volume, .001f);   // nobody hears the rest
    Assert.False(heard);
    Run(.3);
    Assert.True(heard);
    Assert.False(_sounds.IsPlaying(AudioConstants.Lvl_Up));
  }

  [Fact]
  public void Thirty_effects_sound_at_once_and_are_stopped_one_by_one() {
    for (int i = 0; i < 30; i++) _sounds.Play(AudioConstants.Click_sound);
    Assert.Equal(30, AudioDevice.Sounds.Count(sound => sound.Name == "fx/click" && sound.IsPlaying));
    // One call stops one playback. If it stopped all that have the id, the second round would find
    // none playing.
    for (int left = 30; left > 0; left--) {
      Assert.True(_sounds.IsPlaying(AudioConstants.Click_sound));
      _sounds.StopSfx(AudioConstants.Click_sound);
    }
    Assert.False(_sounds.IsPlaying(AudioConstants.Click_sound));
  }

  [Fact]
  public void Effects_keep_to_their_own_settings() {
    // The life of 2 s begins after the delay of 1 s, so it sounds from 1 to 3. The checks come at
    // .9, 2.8 and 3.2 s, and as it loops, only TTL can end it.
    var click = new AudioData { Id = "sizzling_spin", AudioUrl = "fx/sizzling_spin_loop", Looping = true, Delay = 1, TTL = 2 };
    _sounds.Play(click);
    Run(.9);
    Assert.Null(Find("fx/sizzling_spin_loop"));
    Run(1.9);
    Assert.NotNull(Find("fx/sizzling_spin_loop"));
    Run(.4);
    Assert.Null(Find("fx/sizzling_spin_loop"));
    Assert.False(_sounds.IsPlaying("sizzling_spin"));

    _sounds.Play("tension");
    // The tension plays already, so CutMyself gives way to it, while CutOthers below stops it and
    // plays.
    _sounds.Play(new AudioData { Id = "star", AudioUrl = "fx/star", CutType = EAudioCutType.CutMyself });
    Assert.False(_sounds.IsPlaying("star"));
    _sounds.Play(new AudioData { Id = "star", AudioUrl = "fx/star", CutType = EAudioCutType.CutOthers });
    Assert.Equal((true, false), (_sounds.IsPlaying("star"), _sounds.IsPlaying("tension")));
  }

  [Fact]
  public void The_switch_silences_everything_and_is_remembered() {
    _sounds.SwitchAudio();
    Assert.Equal(0, AudioDevice.Volume);
    bool heard = false;
    _sounds.Play(AudioConstants.Click_sound, _ => heard = true);
    Assert.False(_sounds.IsPlaying(AudioConstants.Click_sound));
    Run(1.1);
    // An effect that was dropped never calls back, so no caller may wait for it while the sound is
    // off.
    Assert.False(heard);
    World.Stop();
    // The world is stopped first, so the new model has to read the switch from the data folder.
    _data.Restart();

    Start();
    Assert.False(_sounds.IsAudioEnabled());
    Assert.Equal(0, AudioDevice.Volume);
    // Started with the sound off, the model doesn't even hold the lobby's music at volume 0.
    Assert.Empty(AudioDevice.Sounds);
    _sounds.SwitchAudio();
    Assert.Equal(1, AudioDevice.Volume);
  }

  [Fact]
  public void An_unknown_sound_is_reported_and_stops_nobody() {
    var reports = new List<string>();
    Faults.Sink = (error, _) => reports.Add(error.Message);
    _sounds.Play("nothing");
    _sounds.Play("");
    _sounds.Play((string?)null);
    var lost = new AudioData { Id = "star", Name = "Star", AudioUrl = "fx/lost" }.Setup("7");
    _sounds.Play(lost);
    _sounds.Play(lost);
    Faults.Sink = null;
    // Five calls make two reports: an empty or missing id is passed over in silence, and a file
    // that can't be loaded is told once, not at each try.
    Assert.Equal(["NO DATA FOR nothing", "CANNOT LOAD Star (URL: fx/lost | GUID: 7)"], reports);
    Assert.Equal(0, _sounds.CountPlaying());
  }

  [Fact]
  public void Layouts_play_and_stop_sounds_when_something_happens() {
    // The object is put together while inactive, so OnEnable comes when all its parts are there.
    var thing = new SceneObject("Door") { Active = false };
    thing.Add<Image>();
    var button = thing.Add<Button>();
    Add(thing, SoundCondition.EPlayEvent.OnEnable, "star");
    Add(thing, SoundCondition.EPlayEvent.OnClick, "count_tick");
    Add(thing, SoundCondition.EPlayEvent.OnImageChanged, "count_end");
    Add(thing, SoundCondition.EPlayEvent.OnSpriteChanged, "gift");
    thing.Add(new StopSound { Audio = new() { Id = "star" }, Condition = { PlayEvent = SoundCondition.EPlayEvent.OnDisable } });
    Assert.False(_sounds.IsPlaying("star"));

    thing.Active = true;
    Assert.Equal((true, false), (_sounds.IsPlaying("star"), _sounds.IsPlaying("count_tick")));
    button.Press();
    Assert.True(_sounds.IsPlaying("count_tick"));
    thing.Get<Image>()!.Picture = Pictures.Get("kit/coin");
    World.Update();
    // The first picture is no change yet. The step from coin to gem is one, and it is noticed in
    // an update.
    Assert.False(_sounds.IsPlaying("count_end"));
    thing.Get<Image>()!.Picture = Pictures.Get("kit/gem");
    World.Update();
    Assert.True(_sounds.IsPlaying("count_end") && _sounds.IsPlaying("gift"));
    thing.Active = false;
    Assert.False(_sounds.IsPlaying("star"));
  }

  [Fact]
  public void A_layout_that_stops_one_music_stops_whichever_plays() {
    Run(2);
    // It names the joker's music while the lobby's plays, and that must fall silent all the same.
    new SceneObject("Silence").Add(new StopSound { Audio = new() { Id = Joker } });
    Run(2);
    Assert.DoesNotContain(AudioDevice.Sounds, sound => sound.Volume > 0);
  }

  private static void Add(SceneObject thing, SoundCondition.EPlayEvent when, string sound) =>
    thing.Add(new PlaySound { Condition = { PlayEvent = when }, Data = [new() { Sound = { Id = sound } }] });

  [Fact]
  public void An_object_sounds_when_it_comes_and_is_clicked() {
    var thing = new SceneObject("Thing") { Active = false };
    var button = thing.Add<Button>();
    thing.Add(new SoundEffect {
      _OnEnableSounds = ["<Group>coins"], _OnEventSounds = [AudioConstants.Click_sound], _OnDisableSounds = [""],
      _UseCustomVolume = true, _Volume = .25f,
    });
    var coins = _sounds.Data.AudioGroups.Find(group => group.Name == "coins")!.Audios;
    thing.Active = true;
    // The entry names a group and not a sound, so any of its coins will do.
    Assert.Contains(coins, coin => _sounds.IsPlaying(coin.Id));
    World.Update();
    button.Press();
    Assert.Equal(.25f, Find(_sounds.Data.GetAudio(AudioConstants.Click_sound)!.AudioUrl)!.Volume);
    int playing = AudioDevice.Sounds.Count();
    thing.Active = false;
    // The empty name in _OnDisableSounds adds no sound, and what plays isn't cut off when the
    // object goes.
    Assert.Equal(playing, AudioDevice.Sounds.Count());

    _sounds.StopSfx(AudioConstants.Click_sound);
    thing.Get<SoundEffect>()!.Play();
    Assert.True(_sounds.IsPlaying(AudioConstants.Click_sound));
  }
}
