using Morvane.Engine;

namespace Morvane.Game.App.Sound;

/// <summary>
/// Plays a sound when its object appears, disappears or is clicked, each time one of a list by lot. An entry is the id of a sound,
/// or with "&lt;Group&gt;" in it a kind of the catalogue, of which any one is played.
/// </summary>
public sealed class SoundEffect : Component {
  private const string GroupMarker = "<Group>";

  public string[] _OnEnableSounds = [], _OnDisableSounds = [], _OnEventSounds = [];

  /// <summary>In place of the catalogue's volume.</summary>
  public bool _UseCustomVolume;
  public float _Volume;

  public void Play() {
    EventSound();
    PlayOnEnable();
    PlayOnDisable();
  }

  public void PlayOnEnable() => PlayOneOf(_OnEnableSounds);

  public void PlayOnDisable() => PlayOneOf(_OnDisableSounds);

  public void EventSound() => PlayOneOf(_OnEventSounds);

  protected override void OnFirstFrame() {
    if (Get<Button>() is { } button) button.Click.Add(EventSound);
  }

  protected override void OnEnable() => PlayOnEnable();

  protected override void OnDisable() {
    // What ends with the whole scene has nothing left to be heard through.
    if (Object.Top != null) PlayOnDisable();
  }

  private void PlayOneOf(string[] entries) {
    if (entries.Length > 0 && Randomizer.RandomFromArray(entries) is { Length: > 0 } entry) PlaySound(entry);
  }

  private void PlaySound(string entry) {
    SoundModelNew sounds = SoundModelNew.Instance;
    AudioData? sound = entry.Contains(GroupMarker) ? AnyOf(sounds.Data, entry.Replace(GroupMarker, "")) : sounds.Data.GetAudio(entry);
    if (sound is null) Faults.Report(new KeyNotFoundException($"NO DATA FOR {entry}"), nameof(SoundEffect));
    else sounds.Play(new AudioData { Id = sound.Id, AudioUrl = sound.AudioUrl, Volume = _UseCustomVolume ? _Volume : sound.Volume });
  }

  private static AudioData? AnyOf(SoundDefinitionsSo catalogue, string kind) =>
    catalogue.AudioGroups.Find(group => group.Name == kind) is { Audios.Count: > 0 } found ? Randomizer.RandomFromList(found.Audios) : null;
}
