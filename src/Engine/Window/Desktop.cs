using System.Diagnostics;
using Raylib_cs;

namespace Morvane.Engine.Window;

/// <summary>What the game asks of the system around its window. Without a window nothing happens.</summary>
public static class Desktop {
  /// <summary>Puts a text where the player can paste it from.</summary>
  public static void Copy(string text) {
    if (Raylib.IsWindowReady()) Raylib.SetClipboardText(text);
  }

  /// <summary>Shows a page in the player's browser.</summary>
  public static void OpenPage(string address) {
    if (!Raylib.IsWindowReady()) return;
    try {
      if (new Uri(address).Scheme is "https" or "http") Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
    } catch (Exception error) when (error is UriFormatException or System.ComponentModel.Win32Exception) {
      Faults.Report(error, $"page {address}");
    }
  }
}
