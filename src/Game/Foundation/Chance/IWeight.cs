namespace Morvane.Game.Foundation.Chance;

/// <summary>Something that <see cref="Randomizer.RandomWithWeight{T}"/> draws the more often the heavier it is.</summary>
public interface IWeight {
  int GetWeight { get; }
}
