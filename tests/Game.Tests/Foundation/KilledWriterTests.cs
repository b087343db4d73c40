/*
 * Starts this program again as a child that saves numbered ledgers through two stores, kills it
 * and checks that both hold a whole record. The child prints a number only after the flush, so the
 * last number read is a lower bound for what is on disk.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Game.Foundation;

/// <summary>Kills a process that does nothing but write, again and again, and reads what it left behind.</summary>
public sealed class KilledWriterTests {
  private const string Folder = "MORVANE_TEST_WRITE_INTO";

  private sealed class Ledger {
    public long Number;
    public List<long> Entries = [];

    /// <summary>
    /// With the number repeated 20,000 times, a record cut short or mixed from two writes shows in
    /// its entries.
    /// </summary>
    public static Ledger Filled(long number) => new() { Number = number, Entries = [.. Enumerable.Repeat(number, 20_000)] };
  }

  /// <summary>This same program, started with the folder named, writes until it is killed.</summary>
  [ModuleInitializer]
  internal static void WriteWhenAsked() {
    // Runs when the assembly is loaded, ahead of its tests. Without the variable it returns at
    // once; in the child the loop below never ends.
    if (ChildProcess.FolderFor(Folder) is not { } folder) return;
    Application.DataFolder = folder;
    for (long number = (LocalStorage.Load<Ledger>("ledger")?.Number ?? 0) + 1; ; number++) {
      LocalStorage.Save(Ledger.Filled(number), "ledger");
      SimpleLocalStorage.Set("ledger", Ledger.Filled(number));
      DiskWriter.Flush();
      Console.WriteLine(number.ToString(CultureInfo.InvariantCulture));
    }
  }

  [Fact]
  public void What_is_read_is_the_old_record_or_the_new_one_whole() {
    using var data = new DataFolder();
    var reports = new List<string>();
    Faults.Sink = (_, where) => reports.Add(where);
    for (int kill = 0; kill < 8; kill++) {
      using var writer = ChildProcess.Start(Folder, data.Path);
      long written = writer.KillAfter(numbers: 3 + kill, kill * 2 % 7);

      data.Restart();
      foreach (var ledger in new[] { LocalStorage.Load<Ledger>("ledger"), SimpleLocalStorage.Get<Ledger>("ledger") }) {
        // The kill may fall between saving a number and printing it, so one more than was read is
        // right too.
        Assert.InRange(ledger!.Number, written, written + 1);
        Assert.Equal(Ledger.Filled(ledger.Number).Entries, ledger.Entries);
      }
    }
    Faults.Sink = null;
    Assert.Empty(reports);
  }
}
