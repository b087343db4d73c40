namespace Morvane.Game.Slots.PayTables;

/// <summary>What makes a paytable its machine's own: the machine's frame and reels, and its colours on the cards.</summary>
public sealed class PayTableSkin {
  /// <summary>Where machines of different looks share a paytable: the id of the one that this is for.</summary>
  public string? Machine;
  public Picture Frame, Reel;
  public Color Cards, BestCards;
}
