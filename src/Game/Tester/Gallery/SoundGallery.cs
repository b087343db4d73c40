using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Gallery;

/// <summary>Every sound of the catalogue, to be heard by a press.</summary>
public sealed class SoundGallery : Component {
  public RowList List;

  protected override void OnEnable() => List.Show(SoundModelNew.Instance.Data.AudioGroups.SelectMany(group => group.Audios
    .Select(sound => new Row(sound.AudioUrl, sound.Id, Indent: 1, Press: () => Play(sound)))
    .Prepend(new(group.Name.ToUpperInvariant(), $"{group.Audios.Count} sounds", Tone.Heading))));

  /// <summary>A second press ends it.</summary>
  private static void Play(AudioData sound) {
    if (SoundModelNew.Instance.IsPlaying(sound.Id)) SoundModelNew.Instance.StopSfx(sound.Id);
    else SoundModelNew.Instance.Play(sound);
  }
}
