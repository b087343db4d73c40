using System.Collections.Concurrent;
using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>An empty scene with layouts that the test writes itself, and ears on the log.</summary>
public abstract class SmallWorld : IDisposable {
  private readonly DataFolder _data = new();
  private readonly string _oldContent = ContentFolder.Root;

  protected SmallWorld() {
    ContentFolder.Root = _data.Path;
    Directory.CreateDirectory(ContentFolder.Path("layouts"));
    World.Start(DateTime.UnixEpoch);
    Log.Listener = (_, line) => Heard.Enqueue(line);
    Faults.Sink = (error, _) => Heard.Enqueue(error.Message);
  }

  protected ConcurrentQueue<string> Heard { get; } = [];

  public void Dispose() {
    World.Stop();
    Faults.Sink = null;
    ContentFolder.Root = _oldContent;
    Layouts.Reload();
    _data.Dispose();
    GC.SuppressFinalize(this);
  }

  protected static void Write(string file, string text) {
    Directory.CreateDirectory(Path.GetDirectoryName(ContentFolder.Path(file))!);
    File.WriteAllText(ContentFolder.Path(file), text);
    Layouts.Reload();
  }

  protected static SceneObject Make(string layout) {
    Write("layouts/Made.xml", layout);
    return Layouts.Create("Made");
  }
}
