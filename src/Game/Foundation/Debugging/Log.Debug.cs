using System.Collections;
using System.Reflection;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Foundation.Debugging;

public static partial class Log {
  /// <summary>Stands before what <see cref="Print"/> writes.</summary>
  public const string Prefix = "<color=blue><b>Log: </b></color>";

  /// <summary>The switch of all debug lines.</summary>
  public static bool ENABLED = true;

  /// <summary>Draws for the tester: from where to where on the screen, in which colour, for how many seconds.</summary>
  public static Action<Vector2, Vector2, Color, float>? RayListener;

  private static bool IsHeard => ENABLED && Listener is not null;

  /// <summary>One value: a list or an array element by element, any other object property by property.</summary>
  public static void Debug(object? template) {
    if (IsHeard) Print(template is Array || IsList(template) ? ArrayToString((IList)template!) : template ?? "null");
  }

  /// <summary>Several values in one line.</summary>
  public static void Debug(object? first, object? second, params ReadOnlySpan<object?> more) {
    if (!IsHeard) return;
    object?[] args = [first, second, .. more];
    Listener!(LogLevel.Debug, string.Concat(args.Select(arg => $" {(arg is Array array ? ArrayToString(array) : arg ?? "null")} ")));
  }

  /// <summary>Records with all that they hold.</summary>
  public static void DebugAdvanced(params object?[] args) {
    if (IsHeard) Listener!(LogLevel.Debug, RecordJson.Write(args).Replace('"', '\''));
  }

  public static void Print(object print) {
    if (IsHeard) Listener!(LogLevel.Debug, Prefix + GetLogFor(print));
  }

  public static void DrawRay(Vector2 start, Vector2 dir, Color color, float duration = 0) =>
    RayListener?.Invoke(start, start + dir, color, duration);

  public static string ArrayToString(IList arr) => string.Concat(arr.Cast<object?>().Select(element => $" {element ?? "null"}"));

  public static bool IsList(object? o) => IsGeneric(o, typeof(List<>));

  public static bool IsDictionary(object? o) => IsGeneric(o, typeof(Dictionary<,>));

  /// <summary>A value as its text, an object as a line for each property.</summary>
  public static string GetLogFor(object target) => target is string or ValueType ? $"{target}" : string.Concat(
    target.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance)
      .Where(property => property.GetIndexParameters().Length == 0)
      .Select(property => $"{property.Name} = {property.GetValue(target)}\n"));

  private static bool IsGeneric(object? o, Type definition) =>
    o?.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == definition;
}
