namespace Morvane.Game.App.Sound;

/// <summary>Sounds that are played in the same manner and cut each other off.</summary>
public sealed class GroupSetup {
  public string Id = "";
  public string Name = "";
  public EAudioGroupType Type;
  public Ducking Ducking;

  /// <summary>What the ducked sounds keep of their volume.</summary>
  public float DuckingVolume = 1;
  public List<AudioData> Audios = [];

  public bool IsMusic => Type is EAudioGroupType.Music or EAudioGroupType.MusicRandom;

  /// <summary>Whichever sound is asked for, any one of the group is played.</summary>
  public bool IsRandom => Type is EAudioGroupType.SfxRandom or EAudioGroupType.MusicRandom;

  /// <summary>Names the group and gives it a new id.</summary>
  public GroupSetup Setup(string name) {
    (Name, Id) = (name, Guid.NewGuid().ToString());
    return this;
  }
}

public enum EAudioGroupType {
  Sfx = 0,
  SfxRandom = 1,
  Music = 2,
  MusicRandom = 3,
}

/// <summary>What grows quieter while a sound plays.</summary>
[Flags]
public enum Ducking {
  DoNotDuck = 0,
  OnlyDuckSFX = 1,
  OnlyDuckMusic = 2,
  DuckAll = OnlyDuckSFX | OnlyDuckMusic,
}
