using System.Reflection;
using System.Runtime.CompilerServices;
using Morvane.Engine.Signals;

namespace Morvane.Engine.Scene;

/// <summary>
/// Lets a game with static fields run many times in one process: it notes all of them before the first run and puts them back
/// afterwards, so that no class needs a reset of its own. Listeners of static signals are forgotten too.
/// </summary>
public sealed class Statics {
  private readonly List<(FieldInfo Field, object? Value)> _values = [];
  private readonly List<ISignal> _signals = [];

  public Statics(Assembly assembly) {
    foreach (var type in assembly.GetTypes()) {
      if (type.ContainsGenericParameters || type.IsDefined(typeof(CompilerGeneratedAttribute))) continue;
      foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)) {
        if (field.IsLiteral || field.IsDefined(typeof(ThreadStaticAttribute))) continue;
        object? value = field.GetValue(null);
        if (value is ISignal signal) _signals.Add(signal);
        if (!field.IsInitOnly) _values.Add((field, value));
      }
    }
  }

  public void PutBack() {
    foreach (var (field, value) in _values) field.SetValue(null, value);
    foreach (var signal in _signals) signal.RemoveAll();
  }
}
