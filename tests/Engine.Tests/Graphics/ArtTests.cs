/*
 * Asks Pictures.MistakeIn about each SVG file below the art folder, in parallel, and gathers the
 * answers in a thread-safe bag, so that one run names all broken pictures.
 */
using System.Collections.Concurrent;

namespace Morvane.Tests.Engine.Graphics;

public sealed class ArtTests {
  [Fact]
  public void Every_picture_can_be_painted_and_shows_something() {
    string folder = ContentFolder.Path("art");
    var broken = new ConcurrentBag<string>();
    Parallel.ForEach(Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories), file => {
      string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
      if (Pictures.MistakeIn(name) is { } mistake) broken.Add($"{file}: {mistake}");
    });
    Assert.Empty(broken);
  }
}
