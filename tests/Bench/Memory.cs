using System.Diagnostics;
using System.Runtime.InteropServices;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>Every machine with its features and every popup, twice, at 1920 × 1080: memory must stay flat.</summary>
internal static class Memory {
  private const double Megabyte = 1 << 20;

  private static readonly List<(double Objects, double Native, double Textures)> Weights = [];
  private static long _mostTextures;

  public static void Print() {
    string[] round = [.. AllMachines.Ids().SelectMany(Visit), .. AllPopups.Names.SelectMany(Open), "no-popups", .. Home, "weigh"];
    Plays.Follow([.. Plays.Rich, "until CityButton/Button", .. round, .. round], (play, data) => {
      play.Steps.AddAll(typeof(Memory).Assembly);
      GameScreen.Run(new() { DataFolder = data, Size = new(1920, 1080), Seed = 1 }, play);
    });
  }

  private static string[] Home => ["home", "until CityButton/Button"];

  private static string[] Visit(string machine) =>
    [$"in-season {machine}", $"open {machine}", "wait 1", "win", "wait 2.4", "spins 0", "features", $"textures {machine}", .. Home];

  private static string[] Open(string popup) => [$"popup {popup}", "wait 1.5", $"textures {popup}"];

  [PlayStep("textures")]
  private static void NoteTextures(string where) {
    Figure.Print($"textures in {where}", Pictures.TextureBytes / Megabyte, "MB");
    if (Pictures.MostTextureBytes > _mostTextures) Findings.Note(Target.Textures, where, (_mostTextures = Pictures.MostTextureBytes) / Megabyte);
  }

  [PlayStep("weigh")]
  private static void Weigh() {
    GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    GC.WaitForPendingFinalizers();
    if (OperatingSystem.IsLinux()) _ = ReturnFreeBlocks(keep: 0);
    Figure.Print("process", Process.GetCurrentProcess().WorkingSet64 / Megabyte, "MB");
  }

  [DllImport("libc", EntryPoint = "malloc_trim")]
  private static extern int ReturnFreeBlocks(nuint keep);
}
