namespace Morvane.Game.Data.Machines;

/// <summary>The numbers of the angel machine.</summary>
public class AngelSlot : Table<AngelSlot> {
  /// <summary>So many completed symbols release the jackpot.</summary>
  public readonly int ANGEL_SYMBOLS_MAX = 8;
  /// <summary>The share of each bet that goes into the jackpot.</summary>
  public readonly float ANGEL_SLOT_KOEF_Z_BETU_DO_JACKPOTU = 0.08f;
  /// <summary>The offer's bonus is drawn between these two.</summary>
  public readonly float ANGEL_BOX_OFFER_RANDOM_MIN_MULTIPLIER = 1.1f;
  public readonly float ANGEL_BOX_OFFER_RANDOM_MAX_MULTIPLIER = 1.4f;
}
