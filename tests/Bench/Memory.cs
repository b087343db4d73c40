using System.Diagnostics;
using System.Runtime.InteropServices;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>
/// Every machine with its features, the city and every popup, at 1920 × 1080. The first round fills what is kept for good; of two others the
/// second must keep next to nothing. What counts is what is in use; the size of the process also depends on where freed blocks happen to lie,
/// and is only printed.
/// </summary>
internal static class Memory {
  private const double Megabyte = 1 << 20;

  private static (double Objects, double Native)? _before;

  private static string[] Home => ["home", "until CityButton/Button"];

  public static void Print() {
    string[] round = [
      .. AllMachines.Ids().SelectMany(Visit), "open-city", "until SlotsButton", "textures the city",
      .. AllPopups.Names.Where(AllPopups.IsOfTheCity).SelectMany(Open), .. Home,
      .. AllPopups.Names.Where(name => !AllPopups.IsOfTheCity(name)).SelectMany(Open), .. Home,
    ];
    // A graphics driver lets go of what it has painted only when it paints something else.
    string[] weigh = [.. Open("ShopPopupView"), "wait 1", "shot rest.png", "weigh"];
    Plays.Follow([.. Plays.Rich, "until CityButton/Button", .. round, .. round, .. weigh, .. round, .. weigh], (play, data) => {
      play.Steps.AddAll(typeof(Memory).Assembly);
      GameScreen.Run(new() { DataFolder = data, Size = new(1920, 1080), Seed = 1 }, play);
    });
  }

  private static string[] Visit(string machine) =>
    [$"in-season {machine}", $"open {machine}", "wait 1", "win", "wait 1", "spins 0", "features", $"textures {machine}"];

  private static string[] Open(string popup) => [$"popup {popup}", "wait 1", $"textures {popup}", "no-popups"];

  /// <summary>Notes the most that textures took since the last time.</summary>
  [PlayStep("textures")]
  private static void NoteTextures(string where) {
    Findings.Note(Target.Textures, where, TexturePages.MostBytes / Megabyte);
    TexturePages.MostBytes = TexturePages.Bytes;
  }

  [PlayStep("weigh")]
  private static void Weigh() {
    GC.Collect();
    GC.WaitForPendingFinalizers();
    double objects = GC.GetTotalMemory(forceFullCollection: true) / Megabyte, textures = TexturePages.Bytes / Megabyte;
    // A software renderer has the textures among its native blocks. Where those can't be asked for, textures alone are counted.
    double native = Math.Max(textures, OperatingSystem.IsLinux() ? AskNativeHeap().InUse / Megabyte : 0);
    double process = Process.GetCurrentProcess().WorkingSet64 / Megabyte;
    Console.WriteLine(FormattableString.Invariant(
      $"after a round: objects {objects:0.0} MB, native blocks {native:0.0} MB, textures {textures:0.0} MB, process {process:0} MB"));
    if (_before is { } before) {
      Findings.Note(Target.Objects, "", objects - before.Objects);
      Findings.Note(Target.NativeBlocks, "", native - before.Native);
    }
    _before = (objects, native);
  }

  [DllImport("libc", EntryPoint = "mallinfo2")]
  private static extern NativeBlocks AskNativeHeap();

  [StructLayout(LayoutKind.Explicit, Size = 80)]
  private readonly struct NativeBlocks {
    [FieldOffset(32)] private readonly long _mapped;
    [FieldOffset(56)] private readonly long _inHeaps;

    public long InUse => _mapped + _inHeaps;
  }
}
