namespace Morvane.Game.Foundation.Screens;

/// <summary>A view that comes so often that its pictures stay painted for the whole run. Those of others make room when it is needed.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeepsPicturesAttribute : Attribute;
