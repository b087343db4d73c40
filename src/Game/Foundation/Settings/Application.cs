namespace Morvane.Game.Foundation.Settings;

/// <summary>The running program, as far as every floor needs to know it.</summary>
public static class Application {
  /// <summary>Where everything is kept that belongs to the player.</summary>
  public static string DataFolder = "";

  /// <summary>Told when the game ends, in time to save.</summary>
  public static Action? Quitting;

  /// <summary>The player wants to leave: the present update is the last one.</summary>
  public static bool IsOver { get; private set; }

  /// <summary>Why the start can't go on, as a sentence for the player.</summary>
  public static string? Problem;

  public static void Quit() => IsOver = true;
}
