namespace Morvane.Game.Foundation.Screens;

/// <summary>Tells the tester's browser what a view needs to be opened alone. A view without it opens over the main menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AloneAttribute : Attribute {
  /// <summary>The id of a machine that has to be open.</summary>
  public string? Machine { get; init; }

  /// <summary>Why it can't be opened alone, in a few words.</summary>
  public string? Never { get; init; }
}
