using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>Finds what a symbol does on an occasion: its own clip, or its machine's, or that of all machines.</summary>
public static class Gestures {
  public const string Win = "win", Land = "land", Idle = "idle";

  private static readonly Dictionary<(Picture, string), Clip?> Known = [];

  /// <summary>For "machines/x/7" and "win": "Machines/x/7-win", "Machines/x/win", "Machines/win".</summary>
  public static Clip? Of(Picture symbol, string occasion) {
    if (Known.TryGetValue((symbol, occasion), out var clip)) return clip;
    string own = OwnClip.NameFor(symbol), machine = own[..(own.LastIndexOf('/') + 1)];
    return Known[(symbol, occasion)] = Clip.Find($"{own}-{occasion}") ?? Clip.Find(machine + occasion) ?? Clip.Find($"Machines/{occasion}");
  }

  /// <summary>Reads a symbol's clips and has its parts painted, before the first win needs them.</summary>
  public static void Load(Picture symbol) {
    foreach (string occasion in (string[])[Win, Land, Idle]) Of(symbol, occasion);
    _ = symbol.Puppet.IsReady;
  }
}
