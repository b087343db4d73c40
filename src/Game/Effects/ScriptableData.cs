namespace Morvane.Game.Effects;

/// <summary>Settings that several animated things share. In a layout it stands on an object of its own, to which they refer.</summary>
public abstract class ScriptableData : Component;
