using System.Collections;
using System.Reflection;
using Morvane.Engine.Content;

namespace Morvane.Engine.Play;

/// <summary>
/// Makes a static method a step of plays. The words after the step's name are its arguments, and a last one that is a text takes
/// the rest of the line. A step that takes time returns an IEnumerator and yields null (one update) or a Wait.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PlayStepAttribute(string name) : Attribute {
  public string Name => name;
}

/// <summary>The steps that a game teaches its plays, by their first word.</summary>
public sealed class PlaySteps {
  private readonly Dictionary<string, (MethodInfo Method, object? Owner)> _steps = [];

  public void Add(string name, Delegate step) => Add(name, step.Method, step.Target);

  /// <summary>Learns all methods that are marked as steps.</summary>
  public void AddAll(Assembly assembly) {
    foreach (var type in assembly.GetTypes())
      foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        if (method.GetCustomAttribute<PlayStepAttribute>() is { } step) Add(step.Name, method, owner: null);
  }

  /// <summary>Runs a step; what is returned has more to do in the next updates.</summary>
  internal IEnumerator? Begin(string name, string rest) {
    if (!_steps.TryGetValue(name, out var step)) throw new PlayException("there is no such step");
    var parameters = step.Method.GetParameters();
    object?[] arguments = Read(rest, parameters)
      ?? throw new PlayException(string.Join(' ', [name, .. parameters.Select(parameter => parameter.Name!.ToUpperInvariant())]));
    return step.Method.Invoke(step.Owner, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null) as IEnumerator;
  }

  private void Add(string name, MethodInfo method, object? owner) {
    if (!_steps.TryAdd(name, (method, owner))) throw new InvalidOperationException($"two steps of plays are named '{name}'");
  }

  private static object?[]? Read(string rest, ParameterInfo[] parameters) {
    string[] words = rest.Split(' ', Math.Max(parameters.Length, 1), StringSplitOptions.RemoveEmptyEntries);
    if (words.Length > parameters.Length || words.Length < parameters.Count(parameter => !parameter.IsOptional)) return null;
    try {
      return [.. parameters.Select((parameter, i) =>
        i < words.Length ? Values.Read(words[i], parameter.ParameterType) : parameter.DefaultValue)];
    } catch (Exception error) when (error is FormatException or OverflowException or ArgumentException) {
      return null;
    }
  }
}
