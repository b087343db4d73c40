namespace Morvane.Bench;

/// <summary>A limit that the game wants to stay below.</summary>
/// <param name="IsBinding">A miss fails the run. Never for a time: that depends on the PC and on what else it does.</param>
internal sealed record Target(string Name, double Limit, string Unit, bool IsBinding = false) {
  public static readonly Target
    FirstPicture = new("first picture against an empty window", 1.5, "times"),
    MachineOpens = new("a machine opens, as the first of a run", .5, "s"),
    CityOpens = new("the full city opens", 1, "s"),
    Whole = new("lobby, LEVEL UP and shop are whole", .3, "s"),
    Frame = new("longest frame of the game's thread", 16, "ms"),
    Allocation = new("allocated by a frame at rest", 100, "bytes"),
    Textures = new("textures at 1920 x 1080", 150, "MB", IsBinding: true),
    TexturesAt4K = new("textures at 3840 x 2160", 320, "MB"),
    Objects = new("objects kept by a second round", 5, "MB", IsBinding: true),
    NativeBlocks = new("native blocks kept by a second round", 20, "MB", IsBinding: true);

  public static Target[] All => [FirstPicture, MachineOpens, CityOpens, Whole, Frame, Allocation, Textures, TexturesAt4K, Objects, NativeBlocks];
}
