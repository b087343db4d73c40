using System.Reflection;

namespace Morvane.Game.Foundation.Screens;

/// <summary>Names the layout of a screen or popup. A derived class without a layout of its own uses that of its base.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScreenViewPathAttribute(string path) : Attribute {
  public string Path { get; } = path;

  public static string? Of(Type view) => view.GetCustomAttribute<ScreenViewPathAttribute>()?.Path;
}
