namespace Morvane.Game.App.Sound;

/// <summary>One sound of the catalogue and how it is played.</summary>
public sealed class AudioData {
  public string Id = "";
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
  public EAudioCutType CutType;
}

/// <summary>What an effect does when others of its group still sound.</summary>
public enum EAudioCutType {
  None = 0,
  CutOthers = 1,
  /// <summary>It isn't played then.</summary>
  CutMyself = 2,
}
