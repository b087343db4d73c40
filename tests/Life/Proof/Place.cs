namespace Morvane.Life.Proof;

public enum Kind {
  Object,
  Component,
  /// <summary>A reference to an object or a component that has been destroyed.</summary>
  Destroyed,
  /// <summary>In a signal or any other collection.</summary>
  Listener,
  /// <summary>In a field of its own.</summary>
  CallBack,
  /// <summary>Also a routine or a motion.</summary>
  Timer,
  /// <summary>Of a list, a table or any other collection.</summary>
  Entry,
}

/// <summary>Where the game keeps things of one sort.</summary>
/// <param name="Owner">The path of an object of the scene, with a view as [ItsClass]; empty for what static fields keep.</param>
/// <param name="What">The name of a child or a timer, the class of a component, or the field that holds the thing.</param>
/// <param name="Target">The path of the object that listens or is moved, if that is another.</param>
public readonly record struct Place(Kind Kind, string Owner, string What, string Target) {
  public override string ToString() => $"{Kind} {Owner}: {What}{(Target == "" ? "" : $" for {Target}")}";
}
