namespace Morvane.Game.Foundation;

/// <summary>The game can't start. The message is one sentence for the player.</summary>
public sealed class StartException(string sentence) : Exception(sentence);
