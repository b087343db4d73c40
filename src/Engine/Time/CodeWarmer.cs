using System.Reflection;
using System.Runtime.CompilerServices;

namespace Morvane.Engine.Time;

/// <summary>
/// The runtime compiles a method when it is first called, which holds up the frame of a first spin or popup. This has it done
/// beforehand on another thread. It runs none of the code.
/// </summary>
public sealed class CodeWarmer {
  private const BindingFlags All =
    BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

  private readonly Assembly[] _assemblies;

  // Only numbers: descriptions of thousands of methods, if they were kept, would have to be moved by the collector.
  private readonly HashSet<(nint Type, nint Method)> _met = [];

  private CodeWarmer(Assembly[] assemblies) => _assemblies = assemblies;

  public static void Start(params Assembly[] assemblies) =>
    new Thread(() => Faults.Guard("compiling ahead", new CodeWarmer(assemblies).Warm)) {
      IsBackground = true, Name = "compiling", Priority = ThreadPriority.BelowNormal,
    }.Start();

  private void Warm() {
    var own = _assemblies.SelectMany(assembly => assembly.GetTypes())
      .SelectMany(type => type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All))).Where(HasCode);
    foreach (var method in own) Compile(method);
    foreach (var method in own) FollowCalls(method);
  }

  private static void Compile(MethodBase method) {
    if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();   // without an address the runtime passes over it
    RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(Arguments(method), type => type.TypeHandle));
  }

  /// <summary>Generic code is compiled for its arguments. A library brings along what serves all classes, but nothing for our structs.</summary>
  private void FollowCalls(MethodBase caller) {
    foreach (var called in Calls.Of(caller))
      if (Array.Exists(Arguments(called), type => type.IsValueType || _assemblies.Contains(called.Module.Assembly))) Reach(called);
  }

  private void Reach(MethodBase method) {
    var type = method.DeclaringType!;
    if (!_met.Add((type.TypeHandle.Value, method.MethodHandle.Value)) || !HasCode(method)) return;
    Compile(method);
    FollowCalls(method);
    if (!method.IsConstructor) return;
    if (type.TypeInitializer is { } statics) Reach(statics);
    // What is made will be called through its interfaces.
    foreach (var each in type.GetMethods(All))
      if (each.IsVirtual) Reach(each);
  }

  // What calls a native library has none, and the library may be that of another system.
  private static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;

  private static Type[] Arguments(MethodBase method) =>
    [.. method.DeclaringType!.GenericTypeArguments, .. method.IsGenericMethod ? method.GetGenericArguments() : []];
}
