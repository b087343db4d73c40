using System.Collections.Concurrent;
using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>An empty scene with layouts that the test writes itself, and ears on the log.</summary>
public abstract class SmallWorld : OwnContent {
  private readonly DataFolder _data = new();

  protected SmallWorld() {
    Log.Listener = (_, line) => Heard.Enqueue(line);
    Faults.Sink = (error, _) => Heard.Enqueue(error.Message);
  }

  protected ConcurrentQueue<string> Heard { get; } = [];

  public override void Dispose() {
    base.Dispose();
    _data.Dispose();
  }
}
