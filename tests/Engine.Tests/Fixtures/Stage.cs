using System.Globalization;
using Morvane.Engine.Input;
using Morvane.Engine.Time;

namespace Morvane.Tests.Engine.Fixtures;

/// <summary>An empty scene, and content with nothing but a picture "box" of 20 by 10 units.</summary>
public abstract class Stage : OwnContent {
  protected Stage() => Write("art/box.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"/>""");

  public override void Dispose() {
    World.Stretch = Vector2.One;
    base.Dispose();
  }

  /// <summary>All that is seen now, in the order in which it is drawn.</summary>
  private protected static List<Mark> Marks() {
    var sketch = new Sketch();
    World.Draw(sketch);
    return sketch.Marks;
  }

  protected static string Drawn() => string.Join(", ", Marks());

  protected static void Pass(double seconds) {
    for (int i = 0; i < Math.Round(seconds / Clock.Step); i++) World.Update();
  }

  /// <summary>
  /// What a player does, each step in an update of its own: "at 10 20" moves the pointer there, "press", "release", "wheel -1",
  /// "key Enter" with its release, "type A", "pass 0.5" lets so many seconds go by.
  /// </summary>
  protected static void Play(string steps) {
    foreach (string step in steps.Split(", ", StringSplitOptions.RemoveEmptyEntries)) {
      string[] words = step.Split(' ');
      var at = Pointer.ToPixel(Pointer.Position);
      switch (words[0]) {
        case "at": Pointer.Enqueue(new(InputKind.Move, Pointer.ToPixel(new(Number(1), Number(2))))); break;
        case "press": Pointer.Enqueue(new(InputKind.Press, at)); break;
        case "release": Pointer.Enqueue(new(InputKind.Release, at)); break;
        case "wheel": Pointer.Enqueue(new(InputKind.Wheel, at, Number(1))); break;
        case "type": Pointer.Enqueue(new(InputKind.Text, Key: words[1])); break;
        case "key":
          Pointer.Enqueue(new(InputKind.Key, Key: words[1]));
          Pointer.Enqueue(new(InputKind.KeyRelease, Key: words[1]));
          break;
        case "pass": Pass(Number(1)); break;
        default: throw new ArgumentException($"nobody can '{step}'");
      }
      World.Update();

      float Number(int word) => float.Parse(words[word], CultureInfo.InvariantCulture);
    }
  }
}
