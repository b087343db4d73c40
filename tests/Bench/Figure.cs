/*
 * Writes one figure per line in aligned columns, whatever the PC's culture.
 */
using System.Globalization;

namespace Morvane.Bench;

internal static class Figure {
  public static void Print(string name, double value, string unit) =>
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-44} {value,10:0.###} {unit}"));
}
