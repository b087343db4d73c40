using System.Globalization;
using System.Runtime.CompilerServices;

namespace Morvane.Game.Foundation.Debugging;

public enum LogLevel { Debug, Info, Warning, Error }

/// <summary>
/// What the game has to say to its developers. Information, warnings and errors are printed; debug lines reach only the tester's
/// console, and aren't even put together without it. What failed belongs to <see cref="Engine.Faults"/>.
/// </summary>
public static partial class Log {
  /// <summary>The tester's console. It may be called on any thread.</summary>
  public static Action<LogLevel, string>? Listener;

  public static bool InfoEnabled { get; set; } = true;
  public static bool WarningEnabled { get; set; } = true;
  public static bool ErrorEnabled { get; set; } = true;

  /// <param name="context">What the message is about.</param>
  [OverloadResolutionPriority(1)]
  public static void Info(object message, SceneObject? context = null) => Write(LogLevel.Info, InfoEnabled, message, context);
  public static void Info(string format, params object?[] parameters) => Info(context: null, format, parameters);
  public static void Info(SceneObject? context, string format, params object?[] parameters) => Info(Format(format, parameters), context);

  [OverloadResolutionPriority(1)]
  public static void Warning(object message, SceneObject? context = null) => Write(LogLevel.Warning, WarningEnabled, message, context);
  public static void Warning(string format, params object?[] parameters) => Warning(context: null, format, parameters);
  public static void Warning(SceneObject? context, string format, params object?[] parameters) =>
    Warning(Format(format, parameters), context);

  [OverloadResolutionPriority(1)]
  public static void Error(object message, SceneObject? context = null) => Write(LogLevel.Error, ErrorEnabled, message, context);
  public static void Error(string format, params object?[] parameters) => Error(context: null, format, parameters);
  public static void Error(SceneObject? context, string format, params object?[] parameters) => Error(Format(format, parameters), context);

  // A message without parameters may hold braces of its own.
  private static object Format(string format, object?[] parameters) =>
    parameters.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, parameters);

  private static void Write(LogLevel level, bool isEnabled, object message, SceneObject? context) {
    if (!isEnabled) return;
    string text = context == null ? $"{message}" : $"{message} ({context.Name})";
    (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
    Listener?.Invoke(level, text);
  }
}
