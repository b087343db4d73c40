/*
 * Points the static content root at a new temporary folder and starts World for each test; Dispose
 * stops World, restores the root and deletes the folder.
 */
using Morvane.Engine;

namespace Morvane.Tests;

/// <summary>An empty scene, and a content folder that the test fills itself.</summary>
public abstract class OwnContent : IDisposable {
  /// <summary>
  /// Field initializers run before the constructor body, so _before still catches the former root.
  /// </summary>
  private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName, _before = ContentFolder.Root;

  protected OwnContent() {
    ContentFolder.Root = _folder;
    World.Start(DateTime.UnixEpoch);
  }

  public virtual void Dispose() {
    World.Stop();
    (ContentFolder.Root, Faults.Sink) = (_before, null);
    Layouts.Reload();
    Directory.Delete(_folder, recursive: true);
    GC.SuppressFinalize(this);
  }

  protected static void Write(string file, string text) {
    Directory.CreateDirectory(Path.GetDirectoryName(ContentFolder.Path(file))!);
    File.WriteAllText(ContentFolder.Path(file), text);
    Layouts.Reload();
  }

  protected static SceneObject Make(string layout) {
    // Each call overwrites the same Made.xml; Write reloads the layouts, so Create sees the new
    // text.
    Write("layouts/Made.xml", layout);
    return Layouts.Create("Made");
  }
}
