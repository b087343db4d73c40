using System.Diagnostics;
using System.Runtime.InteropServices;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>Every machine that has a layout, opened in turn and played, twice, at 1920 × 1080: memory must stay flat.</summary>
internal static class Memory {
  private const double Megabyte = 1 << 20, MostTextures = 160;

  /// <summary>The runtime goes on compiling what runs often: about one percent more, which ends after the third round.</summary>
  private const double ProcessNoise = .02;

  /// <summary>Prints the figures, and tells whether they hold.</summary>
  public static bool Print() {
    string data = Directory.CreateTempSubdirectory("bench").FullName, file = Path.Combine(data, "memory.play");
    string[] round = [.. AllMachines.Ids().SelectMany(Visit)];
    File.WriteAllLines(file, ["quiet", "level 500", "coins 1000000000000", "until SlotDefMultiplay", .. round, "weigh", .. round, "weigh"]);

    var play = new PlayRunner(file);
    List<double> process = [];
    play.Steps.Add("weigh", () => process.Add(ProcessSize()));
    play.Steps.Add("textures", (string name) => {
      if (process.Count > 0) Figure.Print($"textures in {name}", Pictures.TextureBytes / Megabyte, "MB");
    });
    play.Steps.Add("spin", AllMachines.Spin);
    play.Steps.Add("home", AllMachines.Home);
    GameScreen.Run(new() { DataFolder = data, Size = new(1920, 1080), Seed = 1 }, play);
    play.End();
    Directory.Delete(data, recursive: true);
    if (play.Failure is { } failure) throw new InvalidOperationException(failure);

    Figure.Print($"textures at most (limit {MostTextures})", Pictures.MostTextureBytes / Megabyte, "MB");
    Figure.Print("process after all machines", process[0], "MB");
    Figure.Print("process after all machines again", process[1], "MB");
    return Pictures.MostTextureBytes <= MostTextures * Megabyte && process[1] <= process[0] * (1 + ProcessNoise);
  }

  // A stepped play paints only when it looks: at the end of an `until`, and for a picture.
  private static string[] Visit(string machine) => [
    $"open {machine}", "wait 1", "spin", "film memory.png 2 2.4",
    $"textures {machine}", "home", "until SlotDefMultiplay",
  ];

  private static double ProcessSize() {
    GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    GC.WaitForPendingFinalizers();
    if (OperatingSystem.IsLinux()) _ = ReturnFreeBlocks(keep: 0);
    return Process.GetCurrentProcess().WorkingSet64 / Megabyte;
  }

  [DllImport("libc", EntryPoint = "malloc_trim")]
  private static extern int ReturnFreeBlocks(nuint keep);
}
