using Morvane.Engine;
using Morvane.Engine.Audio;
using Morvane.Game.App.Device;

namespace Morvane.Game.App.Sound;

/// <summary>Plays every sound of the game by its id in the catalogue. Nothing is played while the player has the sound switched off.</summary>
public sealed partial class SoundModelNew : Component {
  private static SoundModelNew? _instance;

  private readonly List<PlayingSourceVo> _playing = [];
  private SoundManager _manager = null!;

  /// <summary>Its own, so that hearing the game doesn't change what the machines draw.</summary>
  private readonly Random _lot = new();

  /// <summary>The music of the place where the player is, heard or not.</summary>
  private AudioData? _music;

  public static SoundModelNew Instance => _instance == null ? new SceneObject("SoundModelNew").Add<SoundModelNew>() : _instance;

  /// <param name="onPlayed">Called when an effect was heard to its end.</param>
  public void Play(string? audioId, Action<AudioData>? onPlayed = null) {
    if (string.IsNullOrEmpty(audioId)) return;
    if (Data.GetAudio(audioId) is { } data) Play(data, onPlayed);
    else Faults.Report(new WarningException($"NO DATA FOR {audioId}"), "[SoundModel]");
  }

  /// <summary>Plays a sound with settings of its own; its id tells the group.</summary>
  public void Play(AudioData? data, Action<AudioData>? onPlayed = null) {
    if (data is null || Data.GetAudioGroup(data) is not { } group) return;
    if (group.IsMusic) _music = data;
    if (!IsAudioEnabled() || !group.IsMusic && !PrePlayCheck(group, data)) return;
    if (GetAudioClip(group.IsRandom ? group.Audios[_lot.Next(group.Audios.Count)] : data) is not { } file) return;
    if (group.IsMusic) {
      _manager.PlayMusic(file, data.Volume);
      return;
    }
    // Five reels that land together are one thud, not one five times as strong.
    bool isTwin = _playing.Exists(playing => playing.IsNew && playing.Id == data.Id && !playing.Source.IsLoop);
    var source = _manager.PlaySfx(data, file, group, isTwin ? 0 : data.Volume);
    source.Ended = (ended, heard) => {
      _playing.RemoveAll(playing => playing.Source == ended);
      if (heard) onPlayed?.Invoke(data);
    };
    _playing.Add(new() { Id = data.Id, Source = source, TTL = data.TTL > 0 ? data.TTL + data.Delay : 0 });
  }

  /// <summary>From now on every common effect comes at once, even when it is heard for the first time.</summary>
  public void LoadEffects() => AudioDevice.Load(EffectsOf(machine => machine == ""), keep: true);

  /// <summary>The same for a machine, until its screen is left: for each catalogue with whose name the id of its data begins.</summary>
  public void LoadEffects(string dataId) => AudioDevice.Load(EffectsOf(machine => machine != "" && dataId.StartsWith(machine)));

  /// <summary>Stops the effect of that id that began first.</summary>
  public void StopSfx(string id) => _playing.Find(playing => playing.Id == id)?.Source.Stop();

  public void StopAllSfx() {
    foreach (var playing in _playing.ToArray()) playing.Source.Stop();
  }

  public void StopMusic() {
    _music = null;
    _manager.StopMusic();
  }

  /// <summary>Stops an effect, or whatever music plays when this one is music.</summary>
  public void StopAudio(AudioData? targetAudio) {
    if (targetAudio is null || Data.GetAudioGroup(targetAudio) is not { } group) return;
    if (group.IsMusic) StopMusic();
    else StopSfx(targetAudio.Id);
  }

  /// <summary>Only effects are known by their ids, not music.</summary>
  public bool IsPlaying(string audioId) {
    foreach (var playing in _playing)
      if (playing.Id == audioId) return true;
    return false;
  }

  public bool IsAnyPlaying(string groupId) => _playing.Exists(playing => playing.Source.Group.Id == groupId);

  public bool IsAnyPlaying(GroupSetup group) => Data.AudioGroups.Contains(group) && IsAnyPlaying(group.Id);

  /// <summary>The effects of a group, or of all.</summary>
  public int CountPlaying(GroupSetup? group = null) => _playing.Count(playing => group is null || playing.Source.Group.Id == group.Id);

  public bool IsAudioEnabled() => GameModel.Instance != null && GameModel.Instance.GameState.IsAudioEnabled;

  public void CheckAudioEnabled() {
    if (GameModel.Instance != null) _manager.IsMuted = !IsAudioEnabled();
  }

  /// <summary>The player's switch for all sound; it is remembered.</summary>
  public void SwitchAudio() {
    GameModel.Instance.GameState.IsAudioEnabled ^= true;
    GameModel.Instance.Save(instantSave: false);
    CheckAudioEnabled();
    if (IsAudioEnabled()) Play(_music);
    else _manager.StopMusic();
  }

  protected override void OnCreate() {
    if (_instance == null) _instance = this;
    Enabled = _instance == this;
    Foundation.Debugging.Log.Debug($"[SoundModel]: Awake -> Instance {(_instance == this ? "set" : "already exists")}! {_instance.Object.Name}");
    _manager = Object.GetOrAdd<SoundManager>();
    if (Enabled) FollowViews();
  }

  protected override void OnFirstFrame() {
    CheckAudioEnabled();
    Play(AudioConstants.MainMenuMusic);
  }

  protected override void OnFrame() {
    for (int i = _playing.Count - 1; i >= 0; i--) {
      var playing = _playing[i];
      if (playing.TTL <= 0) continue;
      playing.TTL -= Clock.Delta;
      if (playing.TTL <= 0) playing.Source.Stop();
    }
  }

  private IEnumerable<string> EffectsOf(Func<string, bool> machine) => Data.AudioGroups
    .Where(group => !group.IsMusic).SelectMany(group => group.Audios).Where(audio => machine(audio.Machine)).Select(audio => audio.AudioUrl);

  /// <summary>Whether the effect may be played beside those of its group that still sound.</summary>
  private bool PrePlayCheck(GroupSetup group, AudioData data) {
    if (data.CutType == EAudioCutType.None) return true;
    var others = _playing.FindAll(playing => playing.Source.Group == group);
    if (data.CutType == EAudioCutType.CutMyself) return others.Count == 0;
    foreach (var other in others) other.Source.Stop();
    return true;
  }

  /// <summary>An effect that was started and isn't over.</summary>
  private sealed class PlayingSourceVo {
    public string Id = "";
    public required SoundSource Source;

    /// <summary>Seconds left; 0 without a limit.</summary>
    public double TTL;

    public bool IsNew => Source.Frame == Clock.Frame;
  }
}
