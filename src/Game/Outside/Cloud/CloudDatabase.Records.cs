namespace Morvane.Game.Outside.Cloud;

public partial class CloudDatabase {
  /// <summary>A player's cloud copy. The short names are the keys of the stored document.</summary>
  public sealed class UserData {
    public long c;
    public string d = "";
    public bool p;
    public bool f;
    public string a = "";
    public bool soc;

    public UserData() { }

    public UserData(long counter, string data, bool payer) {
      c = counter;
      d = data;
      p = payer;
    }

    /// <summary>The profile's change counter when the copy was made.</summary>
    public long Counter => c;
    /// <summary>The profile as JSON.</summary>
    public string Data => d;
    public bool Payer => p;
    /// <summary>This copy replaces the one on the PC, whichever is the later.</summary>
    public bool Force => f;
    public string AdditionalData => a;
    public bool Social => soc;

    /// <summary>Aren't stored by themselves: the profile tells them.</summary>
    public long Experience, LastDeed;

    /// <summary>Unix seconds, by the clock of the PC that has written it.</summary>
    public long WrittenAt { get; init; }

    public Progress Progress => new(Experience, p, LastDeed, c);

    /// <summary>Names what the copy gives to the player or forces on him, so that it happens once; empty for a plain copy.</summary>
    public string Order => f || a != "" ? GetMD5(d + a) : "";
  }
}
