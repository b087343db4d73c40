namespace Morvane.Game.Foundation.Screens;

/// <summary>A view that comes so often that its pictures stay painted for the whole run. Those of others go when they close.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeepsPicturesAttribute : Attribute;
