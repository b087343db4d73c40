using Morvane.Engine.Audio;

namespace Morvane.Game.App.Sound;

/// <summary>One sound of the catalogue and how it is played.</summary>
public sealed class AudioData {
  public string Id = System.Guid.NewGuid().ToString();

  /// <summary>A second name, for whoever looks for a sound that can't be loaded.</summary>
  public string Guid = "";
  public string Name = "";

  /// <summary>The file below content/sounds, without its ending.</summary>
  public string AudioUrl = "";

  /// <summary>The name of the machine's own catalogue in which it stands; empty for the sounds that all screens share.</summary>
  public string Machine = "";
  public float Volume = 1;
  public float Pitch = 1;

  /// <summary>Seconds before an effect begins.</summary>
  public float Delay;

  /// <summary>Seconds after which an effect is stopped; 0 lets it play to its end.</summary>
  public float TTL;
  public bool Looping;
  public Reverb Reverb;
  public EAudioCutType CutType;

  /// <summary>Becomes the same sound with the same settings.</summary>
  public AudioData CopyFrom(AudioData target) {
    (Id, Guid, Name, AudioUrl) = (target.Id, target.Guid, target.Name, target.AudioUrl);
    (Volume, Pitch, Delay, TTL) = (target.Volume, target.Pitch, target.Delay, target.TTL);
    (Looping, Reverb, CutType) = (target.Looping, target.Reverb, target.CutType);
    return this;
  }

  public AudioData Setup(string guid) {
    Guid = guid;
    return this;
  }
}

/// <summary>What an effect does when others of its group still sound.</summary>
public enum EAudioCutType {
  None = 0,
  CutOthers = 1,
  /// <summary>It isn't played then.</summary>
  CutMyself = 2,
}
