namespace Morvane.Game.App.Sound;

/// <summary>Plays its sounds, or one of them by lot.</summary>
public sealed class PlaySound : SoundTrigger {
  public EPlaySoundVariant PlayType;
  public List<PlaySoundData> Data = [];

  public enum EPlaySoundVariant {
    Normal = 0,
    NormalRandom = 1,
  }

  /// <summary>Now, whatever the condition says.</summary>
  public void PlayMe() {
    if (PlayType == EPlaySoundVariant.Normal) Data.ForEach(Play);
    else if (Data.Count > 0) Play(Randomizer.RandomFromList(Data));
  }

  protected override void Act() => PlayMe();

  private static void Play(PlaySoundData data) {
    if (data.Customize) SoundModelNew.Instance.Play(data.Sound);
    else SoundModelNew.Instance.Play(data.Sound.Id);
  }
}

public sealed class PlaySoundData {
  public AudioData Sound = new();

  /// <summary>Plays it with the settings given here, not with those of the catalogue.</summary>
  public bool Customize;
}

/// <summary>Stops a sound; if it is music, whichever plays.</summary>
public sealed class StopSound : SoundTrigger {
  public AudioData Audio = new();

  public void StopMe() => SoundModelNew.Instance.StopAudio(Audio);

  protected override void Act() => StopMe();
}
