using System.Collections;
using System.Globalization;
using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.UI;

namespace Morvane.Engine.Play;

/// <summary>
/// Follows a play: a file with one thing a line that a player does or sees. The first that can't be done fails it, and so does any
/// fault that the game reports, unless the play expects it.
/// </summary>
public sealed partial class PlayRunner {
  private const double Patience = 30;

  private readonly string[] _lines;
  private readonly IEnumerator _steps;
  private int _line = 1;

  public PlayRunner(string file) {
    FilePath = file;
    _lines = [.. File.ReadLines(file).Select(WithoutComment)];
    NoteExpectations();
    Faults.Reported += HearFault;
    _steps = Follow();
  }

  public string FilePath { get; }

  /// <summary>What the game itself understands, beyond a player's presses.</summary>
  public PlaySteps Steps { get; } = new();

  /// <summary>None without a window: steps that take pictures then only take their time.</summary>
  public Camera? Camera { get; set; }

  /// <summary>To open the console takes a frame's time, so it isn't done before something is written.</summary>
  public TextWriter Output { get => field ?? Console.Out; init; }

  /// <summary>The file of the profile to start with, if the play names one.</summary>
  public string? Profile =>
    _lines.Select(line => line.Split(' ', 2)).FirstOrDefault(words => words is ["profile", _]) is [_, var name]
      ? Path.Combine(Path.GetDirectoryName(Path.GetFullPath(FilePath))!, name) : null;

  /// <summary>In a window, the play runs at a player's pace and every frame is drawn.</summary>
  public bool IsRealTime => _lines.Contains("real-time");

  public bool IsDone { get; private set; }

  /// <summary>Why the play failed, with its line; null while all holds.</summary>
  public string? Failure { get; private set; }

  /// <summary>Goes on after each update of the world.</summary>
  public void Update() {
    if (IsDone) return;
    try {
      Watch();
      IsDone = !_steps.MoveNext();
    } catch (PlayException error) {
      Fail(error.Message);
    } catch (Exception error) {
      Fail(error.ToString());
    }
  }

  /// <summary>The game is over. A play that had more to do has failed, and so has one whose last save went wrong.</summary>
  public void End() {
    Faults.Reported -= HearFault;
    if (Failure is not null) return;
    if (UnexpectedFault() is { } fault) Fail(fault);
    else if (!IsDone) Fail("the game has ended");
  }

  private void Fail(string reason) {
    int line = Math.Min(_line, _lines.Length);
    Failure = $"{FilePath}({line}): {_lines.ElementAtOrDefault(line - 1)}: {reason}";
    IsDone = true;
  }

  private IEnumerator Follow() {
    for (; _line <= _lines.Length; _line++) {
      string[] words = _lines[_line - 1].Split(' ', 2, StringSplitOptions.TrimEntries);
      var step = Begin(words[0], rest: words.Length > 1 ? words[1] : "");
      while (step?.MoveNext() == true) yield return null;
    }
  }

  private IEnumerator? Begin(string step, string rest) => (step, Words(rest)) switch {
    ("" or "profile" or "real-time", _) => null,
    ("until", _) => Until(rest),
    ("expect", ["fault", _, ..]) => ExpectFault(rest),
    ("expect", _) => Do(() => Expect(rest)),
    ("read", _) => Do(() => Output.WriteLine($"{rest} = {ReadText(Find(rest))}")),
    ("wait", _) => Pause(Number(rest)),
    ("click", _) => Hold(Find(rest), seconds: .05),
    ("hold", [var name, var seconds]) => Hold(Find(name), Number(seconds)),
    ("hold", _) => throw new PlayException("hold NAME SECONDS"),
    ("drag", [var name, var x, var y]) => Drag(Find(name), new((float)Number(x), (float)Number(y))),
    ("drag", _) => throw new PlayException("drag NAME X Y"),
    ("key", _) => Press(rest),
    ("type", _) => Type(rest),
    ("pixels", var words) => ExpectPixels(words),
    ("shot", _) => Do(() => Camera?.Shoot(rest)),
    ("film", [var file, var frames, var seconds]) => Film(file, (int)Number(frames), Number(seconds), thing: null),
    ("film", [var file, var frames, var seconds, var name]) => Film(file, (int)Number(frames), Number(seconds), Find(name)),
    ("film", _) => throw new PlayException("film FILE FRAMES SECONDS [NAME]"),
    _ => Steps.Begin(step, rest) is { } taught ? Patiently(taught) : null,
  };

  private static IEnumerator Patiently(IEnumerator step) {
    while (step.MoveNext()) {
      var wait = step.Current as Wait;
      wait?.Start();
      for (double end = Clock.UnscaledNow + Patience; wait?.IsOver() == false;) {
        if (Clock.UnscaledNow > end) throw new PlayException("what it waits for doesn't come");
        yield return null;
      }
      if (wait is null) yield return null;
    }
  }

  private static IEnumerator? Do(Action work) {
    work();
    return null;
  }

  /// <summary>The frames that it takes to see a thing and come to it. Who presses sooner hasn't seen what he presses.</summary>
  private static IEnumerable<object?> Reach() => Enumerable.Repeat<object?>(null, 20);

  private static IEnumerator Hold(SceneObject thing, double seconds) {
    var at = Pointer.ToPixel(SceneNames.Middle(thing));
    Pointer.Enqueue(new(InputKind.Move, at));
    foreach (var frame in Reach()) yield return frame;
    Pointer.Enqueue(new(InputKind.Press, at));
    for (double end = Clock.UnscaledNow + seconds; Clock.UnscaledNow < end;) yield return null;
    Pointer.Enqueue(new(InputKind.Release, at));
    yield return null;
  }

  private static IEnumerator Drag(SceneObject thing, Vector2 way) {
    var from = Pointer.ToPixel(SceneNames.Middle(thing));
    way = way * new Vector2(1, -1) * World.ScreenSize / new Vector2(960, 540);
    foreach (var frame in Reach()) yield return frame;
    Pointer.Enqueue(new(InputKind.Press, from));
    for (var wait = Pause(.05); wait.MoveNext();) yield return null;
    for (int i = 1; i <= 12; i++) {
      yield return null;
      Pointer.Enqueue(new(InputKind.Move, from + way * (i / 12f)));
    }
    yield return null;
    Pointer.Enqueue(new(InputKind.Release, from + way));
    yield return null;
  }

  private static IEnumerator Type(string text) {
    Pointer.Enqueue(new(InputKind.Text, Key: text));
    yield return null;
  }

  private static IEnumerator Press(string key) {
    foreach (var frame in Reach()) yield return frame;
    Pointer.Enqueue(new(InputKind.Key, Key: key));
    yield return null;
    Pointer.Enqueue(new(InputKind.KeyRelease, Key: key));
    yield return null;
  }

  private static IEnumerator Pause(double seconds) {
    for (double end = Clock.UnscaledNow + seconds; Clock.UnscaledNow < end - 1e-9;) yield return null;
  }

  private IEnumerator Film(string file, int frames, double secondsBetween, SceneObject? thing) {
    if (frames < 1) throw new PlayException("a film needs a frame");
    using var strip = Camera?.StartFilm(frames, thing);
    double start = Clock.UnscaledNow;
    for (int frame = 0; frame < frames; frame++) {
      for (var wait = Pause(start + frame * secondsBetween - Clock.UnscaledNow); wait.MoveNext();) yield return null;
      Camera?.Film(strip!, Clock.UnscaledNow - start);
    }
    Camera?.Save(strip!, file);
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
    thing.GetInChildren<Label>()?.Text.Replace('\n', ' ') ?? throw new PlayException($"'{thing.Name}' has no text");

  private static double Number(string text) =>
    double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : throw new PlayException($"'{text}' is no number");

  private static string WithoutComment(string line) => (line.IndexOf('#') is >= 0 and int at ? line[..at] : line).Trim();

  private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

public sealed class PlayException(string message) : Exception(message);
