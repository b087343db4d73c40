namespace Morvane.Engine;

/// <summary>Where the errors of hooks, callbacks and listeners go, so that one of them never stops the others.</summary>
public static class Faults {
  /// <summary>The game puts its own error log here; without one, faults go to the console.</summary>
  public static Action<Exception, string>? Sink;

  /// <summary>For those who only listen, such as a play. Told on whichever thread the fault happened.</summary>
  public static event Action<Exception, string>? Reported;

  /// <summary>Does something whose failure must not stop the caller. Tells whether it went well.</summary>
  public static bool Guard(string where, Action work) {
    try {
      work();
      return true;
    } catch (Exception error) {
      Report(error, where);
      return false;
    }
  }

  public static void Report(Exception error, string where) {
    Reported?.Invoke(error, where);
    if (Sink is { } sink) sink(error, where);
    else Console.Error.WriteLine($"{where}: {error}");
  }
}
