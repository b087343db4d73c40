/*
 * Walks the layout and clip folders and hands each XML file to the engine's reader under its path
 * without extension, with forward slashes. Faults arrive two ways, as a thrown ContentException or
 * through Faults.Sink, and both end in one list, so a failing test shows them together.
 */
using Morvane.Engine;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game;

/// <summary>All that the game ships is read once, with the game's own readers.</summary>
public sealed class ContentTests : IDisposable {
  private readonly List<string> _faults = [];

  public ContentTests() {
    World.Start(DateTime.UnixEpoch);
    // Naming a type does not run the game's module initialiser, so it is run here, before a reader
    // is called.
    System.Runtime.CompilerServices.RuntimeHelpers.RunModuleConstructor(typeof(GameRun).Module.ModuleHandle);
    Faults.Sink = (error, where) => _faults.Add($"{where}: {error.Message}");
  }

  public void Dispose() {
    // The sink is static and would otherwise go on filling the list of a finished test.
    Faults.Sink = null;
    World.Stop();
  }

  [Fact]
  public void Every_layout_can_be_built() {
    string folder = ContentFolder.Path("layouts");
    foreach (string file in Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories)) {
      try { Layouts.Build(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')); }
      catch (ContentException error) { _faults.Add(error.Message); }
    }
    Assert.Empty(_faults);
  }

  [Fact]
  public void Every_clip_can_be_read_and_finds_its_parts() {
    string folder = ContentFolder.Path("clips");
    foreach (string file in Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories)) {
      try { Morvane.Engine.Motion.Clip.Get(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')); }
      catch (ContentException error) { _faults.Add(error.Message); }
    }
    Assert.Empty(_faults);
  }
}
