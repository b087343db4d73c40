using Morvane.Game.Slots.Engine.Sound;

namespace Morvane.Game.Machines.Books;

/// <summary>What the free spins of the book machines sound like.</summary>
public sealed class BooksFeatureAudioData : FeatureAudioData {
  /// <summary>The book turns to another symbol.</summary>
  public SoundId BookSymbolRoll = new();

  /// <summary>The chosen symbol takes another cell.</summary>
  public SoundId FeatSymbolCink = new();

  public SoundId FeatureGameStart = new();
}
