using Morvane.Game.Foundation.Debugging;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>An empty world with one image in it.</summary>
public abstract class EffectsStage : IDisposable {
  protected readonly List<string> Logged = [];
  protected readonly Image Image;

  protected EffectsStage() {
    World.Start(DateTime.UnixEpoch);
    Log.Listener = (_, line) => Logged.Add(line);
    Image = new SceneObject("Image").Add<Image>();
  }

  public void Dispose() {
    World.Stop();
    Log.Listener = null;
    GC.SuppressFinalize(this);
  }

  protected T Add<T>(T component) where T : Component => (T)Image.Object.Add(component);

  protected T Child<T>() where T : Component, new() => new SceneObject("Child", Image.Object).Add<T>();
}
