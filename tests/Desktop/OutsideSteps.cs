using System.Collections;
using Morvane.Engine.Audio;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Desktop;

/// <summary>A real pointer, a real keyboard and the window manager. In a command, WINDOW stands for the game's window.</summary>
internal static class OutsideSteps {
  private static (int, int)? _arrow;

  [PlayStep("run")]
  private static string Run(string command) => XServer.Run(command.Replace("WINDOW", XServer.Window));

  /// <summary>Waits until a command succeeds.</summary>
  [PlayStep("see")]
  private static IEnumerator See(string command) {
    for (int tries = 0; Run($"if {command}; then echo yes; fi") != "yes"; tries++) {
      if (tries == 150) throw new PlayException($"it doesn't come to that:\n{Run("xwininfo -id WINDOW; xprop -id WINDOW _NET_WM_STATE")}");
      yield return Wait.Seconds(.2);
    }
  }

  [PlayStep("point")]
  private static void Point(string name) => Run($"xdotool {MoveTo(name)}");

  /// <summary>Press and release with no time between them.</summary>
  [PlayStep("tap")]
  private static void Tap(string name) => Run($"xdotool {MoveTo(name)} mousedown 1 mouseup 1");

  /// <summary>The first cursor that is looked at must be the arrow.</summary>
  [PlayStep("cursor")]
  private static IEnumerator Cursor(string shape) {
    _arrow ??= XServer.CursorTip;
    yield return Wait.Until(() => XServer.CursorTip == _arrow == (shape == "arrow"));
  }

  /// <summary>Follows the opening of a machine: no part of it is seen while another that belongs on the screen is still being painted.</summary>
  [PlayStep("opens-whole")]
  private static IEnumerator OpensWhole() {
    yield return Wait.Until(() => LevelScreenView.Instance.IsOpened);
    if (Pictures.AllSeenReady) throw new PlayException("nothing was left to paint, so this shows nothing");
    for (var cover = ScreenHolder.Instance.PreloaderContailer!; !Pictures.AllSeenReady;) {
      if (!cover.Active || cover.Opacity < .95f) throw new PlayException("the machine is seen before it is painted");
      yield return null;
    }
  }

  /// <summary>Waits until the samples of an effect are in memory, or are not.</summary>
  [PlayStep("sound")]
  private static IEnumerator Sound(string name, bool isLoaded) {
    yield return Wait.Until(() => AudioDevice.Loaded.Contains(name) == isLoaded);
  }

  /// <summary>Plays a sound in a hall, once and as a loop. What the library can't take of the echoed samples is a fault.</summary>
  [PlayStep("echoes")]
  private static IEnumerator Echoes(string name) {
    var (loop, once) = (AudioDevice.Loop(name, room: Reverb.Hall), AudioDevice.Play(name, room: Reverb.Hall));
    yield return Wait.While(() => AudioDevice.Sounds.Contains(once));
    loop.Stop();
  }

  /// <summary>Saves a plain square in place of a drawing, and waits until the game has read it.</summary>
  [PlayStep("redraw")]
  private static IEnumerator Redraw(string name, string color) {
    if (Environment.GetEnvironmentVariable("CONTENT") is null) throw new PlayException("it needs a copy of the content");
    string file = ContentFolder.Path($"art/{name}.svg");
    File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><path d="M0 0H20V20H0Z" fill="#{color}"/></svg>""");
    yield return Wait.Until(() => Pictures.Get(name).Size.X == 10);
  }

  private static string MoveTo(string name) {
    var thing = SceneNames.FindVisible(name) is [var only] ? only : throw new PlayException("not one object has this name");
    var pixel = Pointer.ToPixel(SceneNames.Middle(thing));
    return $"mousemove --window WINDOW {(int)pixel.X} {(int)pixel.Y}";
  }
}
