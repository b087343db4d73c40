using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Time;
using Morvane.Engine.UI;

namespace Morvane.Engine.Play;

// What a play waits for, and what it holds to be true.
public sealed partial class PlayRunner {
  private readonly HashSet<string> _watched = [], _seen = [];
  private readonly List<string> _expectedFaults = [], _faultsCome = [];
  private readonly ConcurrentQueue<(string Where, Exception Error)> _newFaults = [];

  private readonly BlinkWatch _blinks = new();

  private static string PathOf(Scene.SceneObject thing) => thing.Parent is { } above ? $"{PathOf(above)}/{thing.Name}" : thing.Name;

  private void NoteExpectations() {
    foreach (string line in _lines) {
      if (Words(line) is ["expect", "fault", _, ..]) _expectedFaults.Add(FaultText(line));
      else if (Words(line) is ["expect", var name, "hidden"]) _watched.Add(name);
    }
  }

  private void Watch() {
    if (UnexpectedFault() is { } fault) throw new PlayException(fault);
    if (Camera is null && _blinks.Update() is { } blink) throw new PlayException($"{PathOf(blink.Object)} blinks");
    foreach (string name in _watched)
      if (!_seen.Contains(name) && SceneNames.FindVisible(name).Count > 0) _seen.Add(name);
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
        else break;
      }
      if (Clock.UnscaledNow > end) throw new PlayException(state);
      yield return null;
    }
    Camera?.Look();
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

  private IEnumerator ExpectFault(string condition) {
    string text = FaultText(condition);
    for (double end = Clock.UnscaledNow + Patience; !_faultsCome.Exists(fault => fault.Contains(text));) {
      if (Clock.UnscaledNow > end) throw new PlayException("no such fault was reported");
      yield return null;
    }
  }

  private static string FaultText(string line) => line.Split("fault ", 2, StringSplitOptions.TrimEntries)[1];

  private void HearFault(Exception error, string where) => _newFaults.Enqueue((where, error));

  private string? UnexpectedFault() {
    while (_newFaults.TryDequeue(out var fault)) {
      string text = $"{fault.Where}: {fault.Error.Message}";
      if (!_expectedFaults.Exists(text.Contains)) return $"the game reported a fault: {fault.Where}: {fault.Error}";
      _faultsCome.Add(text);
    }
    return null;
  }
}
