namespace Morvane.Engine.Audio;

/// <summary>The room in which an effect seems to sound.</summary>
public enum Reverb {
  Off,
  Room,
  Hall,
  Cave,
}
