namespace Morvane.Game.App.Profile.Machines;

/// <summary>What one machine remembers of the player; each of the profile's lists holds one entry a machine.</summary>
public abstract class SlotIdentifyVo {
  public string SlotId = "";
}
