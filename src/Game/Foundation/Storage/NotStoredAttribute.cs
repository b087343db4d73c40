namespace Morvane.Game.Foundation.Storage;

/// <summary>Keeps a public field of a record out of its stored text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>Marks a field that only earlier versions wrote: it is read, and not written again.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OlderFormAttribute : Attribute;
