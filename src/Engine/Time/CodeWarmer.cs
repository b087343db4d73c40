using System.Reflection;
using System.Runtime.CompilerServices;

namespace Morvane.Engine.Time;

/// <summary>
/// The runtime compiles a method when it is first called, which holds up the frame of a first spin or popup. This has it done
/// beforehand on another thread. It runs none of the code.
/// </summary>
public static class CodeWarmer {
  private const BindingFlags All =
    BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

  public static void Start(params Assembly[] assemblies) =>
    new Thread(() => Compile(assemblies)) { IsBackground = true, Name = "compiling", Priority = ThreadPriority.BelowNormal }.Start();

  private static void Compile(Assembly[] assemblies) {
    foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
      foreach (var method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
        if (HasCode(method)) RuntimeHelpers.PrepareMethod(method.MethodHandle);
  }

  // What calls a native library has none, and the library may be that of another system.
  private static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;
}
