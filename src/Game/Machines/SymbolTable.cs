using System.Reflection;

namespace Morvane.Game.Machines;

/// <summary>Names the numbers by which a machine's grids, pays and pictures know its symbols: each constant of the class is one.</summary>
public abstract class SymbolTable<TSelf> {
  private static readonly SortedList<int, string> Names = new(
    typeof(TSelf).GetFields(BindingFlags.Public | BindingFlags.Static).ToDictionary(field => (int)field.GetValue(null)!, field => field.Name));

  public static string GetSymbolString(int symbol) => Names.GetValueOrDefault(symbol, "invalid symbol");

  /// <summary>The one with the next higher number; after the last the first.</summary>
  public static int GetNextSymbol(int symbol) => Names.Keys.FirstOrDefault(other => other > symbol, Names.Keys[0]);
}
