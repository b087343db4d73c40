using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Morvane.Engine.Signals;
using SDL;
using static SDL.SDL3;

namespace Morvane.Engine.Window;

/// <summary>The system around the game's window: what the game asks of it, and hears from it. Without a window nothing happens.</summary>
public static unsafe class Desktop {
  /// <summary>The player has turned to another program (false), or has come back. Told between two updates.</summary>
  public static readonly Signal<bool> FocusChanged = new();

  /// <summary>The game goes on after the PC has slept. Told between two updates.</summary>
  public static readonly Signal WokeUp = new();

  /// <summary>Set by the window, and by tests.</summary>
  public static bool HasFocus {
    get;
    set {
      if (field == value) return;
      field = value;
      FocusChanged.Dispatch(value);
    }
  } = true;

  internal static bool HasWindow { get; set; }

  /// <summary>A person plays, not a play: only then the clipboard and the browser are touched.</summary>
  public static bool HasPlayer { get; set; }

  /// <summary>Dots per inch of the screen, as the system counts them.</summary>
  public static float Dpi => HasWindow ? 96 * SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()) : 0;

  /// <summary>Puts a text where the player can paste it from.</summary>
  public static void Copy(string text) {
    if (HasPlayer) SDL_SetClipboardText(text);
  }

  /// <summary>Shows a page in the player's browser; nothing when no address is set. Only web pages: anything else might start a program.</summary>
  public static void OpenPage(string address) {
    if (address == "") return;
    Faults.Guard($"page {address}", () => {
      if (new Uri(address) is not { Scheme: "https" or "http" } page) throw new UriFormatException("it is no web page");
      if (HasPlayer) Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
    });
  }

  /// <summary>Shows a sentence in a box of the system and waits until the player closes it. It needs no window, only a desktop.</summary>
  public static void Tell(string title, string sentence) {
    const uint error = 0x10, inFront = 0x10000;
    // The library for windows may be the very thing that is missing. Windows has a box without it.
    if (OperatingSystem.IsWindows()) {
      _ = MessageBox(owner: 0, sentence, title, error | inFront);
    } else {
      // On Linux the box is as wide as its longest line.
      string lines = Regex.Replace(sentence, @"(.{1,80})(\s+|$)", "$1\n").TrimEnd();
      try { SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, window: null); }
      catch (DllNotFoundException) { }
    }
  }

  /// <summary>Listeners belong to one run of the game.</summary>
  internal static void Forget() {
    FocusChanged.RemoveAll();
    WokeUp.RemoveAll();
    if (!HasWindow) HasFocus = true;
  }

  [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
  private static extern int MessageBox(nint owner, string text, string title, uint kind);
}
