using System.Collections;
using System.Globalization;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.UI;

namespace Morvane.Engine.Play;

/// <summary>Follows a play: a file with one thing a line that a player does or sees. The first that can't be done fails it.</summary>
public sealed class PlayRunner {
  private const double Patience = 30;

  private readonly string _file;
  private readonly string[] _lines;
  private readonly HashSet<string> _watched = [], _seen = [];
  private readonly IEnumerator _steps;
  private int _line;

  /// <summary>What the game itself understands, by the first word of a line: gets the rest of it.</summary>
  public Dictionary<string, Action<string>> Commands { get; } = [];

  /// <summary>Takes a picture of this very moment under the given name; without a window there is none to take.</summary>
  public Action<string>? Shoot { get; set; }

  public TextWriter Output { get; init; } = Console.Out;

  public PlayRunner(string file) {
    _file = file;
    _lines = File.ReadAllLines(file);
    foreach (string line in _lines)
      if (Words(line) is ["expect", var name, "hidden"]) _watched.Add(name);
    _steps = Follow();
  }

  /// <summary>The first line may name a profile to start with.</summary>
  public string? Profile =>
    _lines.Select(Strip).FirstOrDefault(line => line.Length > 0)?.Split(' ', 2) is ["profile", var name] ? Path.Combine(Path.GetDirectoryName(Path.GetFullPath(_file))!, name) : null;

  public bool IsDone { get; private set; }

  /// <summary>Why the play failed, with its line; null while all holds.</summary>
  public string? Failure { get; private set; }

  /// <summary>Goes on after each update of the world.</summary>
  public void Update() {
    if (IsDone) return;
    foreach (string name in _watched)
      if (!_seen.Contains(name) && SceneNames.FindVisible(name).Count > 0) _seen.Add(name);
    try {
      if (!_steps.MoveNext()) IsDone = true;
    } catch (PlayException error) {
      Fail(error.Message);
    } catch (Exception error) {
      Fail(error.ToString());
    }
  }

  /// <summary>The game is over; a play that had more to do has failed.</summary>
  public void End() {
    if (!IsDone) Fail("the game has ended");
  }

  private void Fail(string reason) {
    Failure = $"{_file}({_line}): {Strip(_lines[_line - 1])}: {reason}";
    IsDone = true;
  }

  private IEnumerator Follow() {
    for (_line = 1; _line <= _lines.Length; _line++) {
      string line = Strip(_lines[_line - 1]);
      if (line.Length == 0) continue;
      string[] words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
      string rest = words.Length > 1 ? words[1] : "";
      var step = words[0] switch {
        "profile" => null,
        "until" => Until(rest),
        "click" => Hold(Find(rest), .05),
        "hold" => Words(rest) is [var name, var seconds] ? Hold(Find(name), Number(seconds)) : throw new PlayException("hold NAME SECONDS"),
        "drag" => Words(rest) is [var name, var x, var y] ? Drag(Find(name), new((float)Number(x), (float)Number(y))) : throw new PlayException("drag NAME X Y"),
        "key" => Press(rest),
        "wait" => Wait(Number(rest)),
        "read" => Do(() => Output.WriteLine($"{rest} = {ReadText(Find(rest))}")),
        "expect" => Do(() => Expect(rest)),
        "shot" => Shot(rest),
        _ => Commands.TryGetValue(words[0], out var command) ? Do(() => command(rest)) : throw new PlayException("there is no such step"),
      };
      while (step?.MoveNext() == true) yield return null;
    }
  }

  private static IEnumerator? Do(Action work) {
    work();
    return null;
  }

  private IEnumerator Until(string condition) {
    double end = Clock.UnscaledNow + Patience;
    var (name, text) = condition.Split(" = ", 2) is [var left, var right] ? (left, right) : (condition, null);
    Vector2? before = null;
    int still = 0;
    for (;;) {
      var found = SceneNames.FindVisible(name);
      string state = found.Count switch { 0 => "it isn't there", > 1 => $"{found.Count} objects have this name", _ => "" };
      if (found.Count == 1) {
        var place = SceneNames.Middle(found[0]);
        still = before is { } last && Vector2.Distance(last, place) < .5f ? still + 1 : 0;
        before = place;
        if (text is not null && ReadText(found[0]) != text) state = $"it reads '{ReadText(found[0])}'";
        else if (!Pictures.AllReady) state = "pictures are still being painted";
        else if (still < 4) state = "it still moves";
        else if (found[0].Get<Button>() is { Interactable: false }) state = "it can't be used yet";
        else if (!SceneNames.IsReachable(found[0])) state = $"a press would reach {HitTest.Find(place)?.Object.Name ?? "nothing"}";
        else yield break;
      }
      if (Clock.UnscaledNow > end) throw new PlayException(state);
      yield return null;
    }
  }

  private static IEnumerator Hold(SceneObject thing, double seconds) {
    var at = Pointer.ToPixel(SceneNames.Middle(thing));
    Pointer.Enqueue(new(InputKind.Move, at));
    Pointer.Enqueue(new(InputKind.Press, at));
    for (double end = Clock.UnscaledNow + seconds; Clock.UnscaledNow < end;) yield return null;
    Pointer.Enqueue(new(InputKind.Release, at));
    yield return null;
  }

  private static IEnumerator Drag(SceneObject thing, Vector2 way) {
    var from = Pointer.ToPixel(SceneNames.Middle(thing));
    way = way * new Vector2(1, -1) * World.ScreenSize / new Vector2(960, 540);
    Pointer.Enqueue(new(InputKind.Press, from));
    for (int i = 1; i <= 12; i++) {
      yield return null;
      Pointer.Enqueue(new(InputKind.Move, from + way * (i / 12f)));
    }
    yield return null;
    Pointer.Enqueue(new(InputKind.Release, from + way));
    yield return null;
  }

  private static IEnumerator Press(string key) {
    Pointer.Enqueue(new(InputKind.Key, Key: key));
    yield return null;
    Pointer.Enqueue(new(InputKind.KeyRelease, Key: key));
  }

  private static IEnumerator Wait(double seconds) {
    for (double end = Clock.UnscaledNow + seconds; Clock.UnscaledNow < end;) yield return null;
  }

  /// <summary>What was just shown must be painted and drawn once before it can be taken.</summary>
  private IEnumerator Shot(string name) {
    if (Shoot is not { } shoot) yield break;
    while (!Pictures.AllReady) yield return null;
    yield return null;
    shoot(name);
    yield return null;
  }

  private void Expect(string condition) {
    if (condition.Split(" != ", 2) is [var different, var other]) {
      if (ReadText(Find(different)) == other) throw new PlayException($"it reads '{other}'");
    } else if (condition.Split(" = ", 2) is [var equal, var text]) {
      string found = ReadText(Find(equal));
      if (found != text) throw new PlayException($"it reads '{found}'");
    } else if (Words(condition) is [var shown, "shown"]) {
      Find(shown);
    } else if (Words(condition) is [var hidden, "hidden"]) {
      if (!_seen.Contains(hidden)) throw new PlayException("it has not been seen before");
      if (SceneNames.FindVisible(hidden).Count > 0) throw new PlayException("it can be seen");
    } else throw new PlayException("expect NAME = TEXT, != TEXT, shown or hidden");
  }

  private static SceneObject Find(string name) {
    var found = SceneNames.FindVisible(name);
    return found.Count switch {
      1 => found[0],
      0 => throw new PlayException($"there is no visible '{name}'"),
      _ => throw new PlayException($"{found.Count} visible objects are named '{name}'"),
    };
  }

  private static string ReadText(SceneObject thing) =>
    thing.GetInChildren<Label>()?.Text ?? throw new PlayException($"'{thing.Name}' has no text");

  private static double Number(string text) =>
    double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : throw new PlayException($"'{text}' is no number");

  private static string Strip(string line) => (line.IndexOf('#') is >= 0 and int at ? line[..at] : line).Trim();

  private static string[] Words(string text) => Strip(text).Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

public sealed class PlayException(string message) : Exception(message);
