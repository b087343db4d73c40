/*
 * Numbers the reel symbols of the machines, one table for each, so that code can name a symbol
 * instead of writing its number. The tables hold nothing but constants; what they share comes from
 * SymbolTable. Within a table the positive numbers run from 1 without a gap or a repeat, and 0
 * belongs to no symbol. A number means something only together with its machine: 8 is a plain
 * symbol in AngelSymbols, but the Scatter in JokerStrongSymbols, the Bonus in JewellerySymbols and
 * the Wild in SizzlingJackpotSymbols.
 */
namespace Morvane.Game.Machines;

public sealed class AngelSymbols : SymbolTable<AngelSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
}

public sealed class BooksSymbols : SymbolTable<BooksSymbols> {
  public const int Acko = 1, Kacko = 2, Qcko = 3, Jecko = 4, Desina = 5;
  public const int Vtak = 6, Scarabeus = 7, Typek = 8, Sfinga = 9, Kniha = 10;
}

public sealed class ChipRunnerSymbols : SymbolTable<ChipRunnerSymbols> {
  public const int Ceresna = 1, Slivka = 2, Hruska = 3, Zvonec = 4, Melon = 5, Bar = 6, Sedma = 7;
  public const int BlueChip = 8, RedChip = 9;
}

public sealed class DeepSeaSymbols : SymbolTable<DeepSeaSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8, Symbol9 = 9;
  public const int Scatter = 10;
}

public sealed class DevilSymbols : SymbolTable<DevilSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
  public const int Devil = 9;
}

public sealed class GoldRoyalSymbols : SymbolTable<GoldRoyalSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
  public const int Wild = 9;
}

public class HuntersSymbols : SymbolTable<HuntersSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6;
  public const int Vtak = 7, Byvol = 8, Pes = 9, Pistolnik = 10, Wild = 11, Scatter = 12;
}

/// <summary>
/// Adds no numbers of its own: it inherits those of HuntersSymbols, so a change there changes both
/// tables. Its base stays SymbolTable&lt;HuntersSymbols&gt;, not a table of its own type.
/// </summary>
public sealed class HuntersV2Symbols : HuntersSymbols;

public sealed class JewellerySymbols : SymbolTable<JewellerySymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7;
  public const int Bonus = 8;
}

public sealed class JokerPlus2Symbols : SymbolTable<JokerPlus2Symbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
  public const int Joker = 9;
}

public sealed class JokerStrongSymbols : SymbolTable<JokerStrongSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7;
  public const int Scatter = 8, Joker = 9;
}

public sealed class LuckySymbols : SymbolTable<LuckySymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
  public const int Wild = 9, Scatter = 10;
}

public sealed class RezaRuzezSymbols : SymbolTable<RezaRuzezSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8, Symbol9 = 9;
  public const int Symbol10 = 10, Wild = 11, Scatter = 12;
}

public sealed class SizzlingJackpotSymbols : SymbolTable<SizzlingJackpotSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7;
  /// <summary>
  /// The jackpot symbols count down from -1, apart from the symbols that count up from 1.
  /// SizzlingJackpotRules doesn't read these three: it takes its symbols from the machine's
  /// collecting data, so a number changed here has to be changed there too.
  /// </summary>
  public const int Wild = 8, JackpotSymbol1 = -1, JackpotSymbol2 = -2, JackpotSymbol3 = -3;
}

public sealed class TigersSymbols : SymbolTable<TigersSymbols> {
  public const int Symbol1 = 1, Symbol2 = 2, Symbol3 = 3, Symbol4 = 4, Symbol5 = 5, Symbol6 = 6, Symbol7 = 7, Symbol8 = 8;
  public const int Wild = 9, Bonus = 10, Tiger1 = 11, Tiger2 = 12, Tiger3 = 13;
}
