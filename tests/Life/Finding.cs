namespace Morvane.Life;

/// <summary>Something is wrong with the game. It ends the run.</summary>
public sealed class Finding(string message) : Exception(message);
