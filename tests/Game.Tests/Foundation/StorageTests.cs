/*
 * Runs the local stores, the log file, the text packing and the disk writer on a folder of their
 * own, and checks what is left after a restart, a wipe, a full disk or damage. DataFolder.Restart
 * stands for closing and reopening the program, so values read after it must have reached the
 * disk. Stores write through the queue of DiskWriter, which is why a test flushes or restarts
 * before it reads or spoils a stored file itself.
 */
using Morvane.Engine;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Game.Foundation;

public sealed class StorageTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly List<string> _reports = [];

  /// <summary>
  /// The sink is static and outlives the test, so Dispose has to take it away again. Only the place
  /// of a fault is kept, which is enough to count reports.
  /// </summary>
  public StorageTests() => Faults.Sink = (_, where) => _reports.Add(where);

  public void Dispose() {
    Faults.Sink = null;
    _data.Dispose();
  }

  private sealed class Purse {
    public long Coins;
  }

  private string FileOf(string id) => Path.Combine(_data.Path, "storage", "LocalStorage", id + ".json");

  [Fact]
  public void Records_outlive_a_restart() {
    Assert.Null(LocalStorage.Load<Purse>("purse"));
    Assert.True(Directory.Exists(LocalStorage.PATH));
    LocalStorage.Save(new Purse { Coins = 7 }, "purse");
    LocalStorage.Save(42, "level");
    // The greatest long has no exact double, so it comes back whole only if the number is never
    // turned into a floating one on its way.
    SimpleLocalStorage.Set("state", new Purse { Coins = long.MaxValue });
    SimpleLocalStorage.Set("gone", 1);
    SimpleLocalStorage.Delete("gone");
    _data.Restart();

    Assert.Equal(7, LocalStorage.Load<Purse>("purse")!.Coins);
    Assert.Equal(42, LocalStorage.Load<int>("level"));
    Assert.Equal(long.MaxValue, SimpleLocalStorage.Get<Purse>("state")!.Coins);
    Assert.False(SimpleLocalStorage.Exists("gone"));
    LocalStorage.Clear("level");
    // A cleared record reads as the default of its type: 0 for an int, as null for the class
    // above.
    Assert.Equal(0, LocalStorage.Load<int>("level"));
  }

  [Fact]
  public void Many_changes_need_little_room_on_the_disk() {
    // All values together come to 2,000,000 characters. The upper limit of 500,000 covers the
    // database with its side files, so replaced values must not pile up; the lower one shows that
    // the last value was really written.
    for (int change = 0; change < 100; change++) SimpleLocalStorage.Set("state", new string('7', 20_000));
    DiskWriter.Flush();
    Assert.InRange(new DirectoryInfo(_data.Path).GetFiles("preferences.db*").Sum(file => file.Length), 20_000, 500_000);
  }

  [Fact]
  public void A_full_disk_still_has_the_room_that_was_reserved_and_gets_it_back() {
    const int noSpace = 28;
    SimpleLocalStorage.Open();
    DiskWriter.Flush();
    string reserve = Path.Combine(_data.Path, "reserve");
    Assert.InRange(new FileInfo(reserve).Length, 200_000, 500_000);
    // The job fails for as long as the reserve file exists. This error carries no code for a full
    // disk, so the writer keeps the reserve and goes on failing.
    DiskWriter.Post("held", () => {
      if (File.Exists(reserve)) throw new IOException("another program reads it");
    });
    DiskWriter.Flush();
    Assert.True(DiskWriter.IsFailing);

    // With the code for a full disk the writer gives up the reserve and tries again, all within
    // one flush, so the job now finds the file gone and passes.
    DiskWriter.Post("held", () => {
      if (File.Exists(reserve)) throw new IOException("No space left on device", noSpace);
    });
    DiskWriter.Flush();
    Assert.False(DiskWriter.IsFailing);
    DiskWriter.Flush();   // the writer had it made anew
    Assert.True(File.Exists(reserve));
  }

  /// <summary>
  /// A negative amount is stored as 0 and then counts as nothing owed, although the record exists
  /// and c keeps its 1000.
  /// </summary>
  [Theory]
  [InlineData(250, true, """{"c":1000,"v":250}""")]
  [InlineData(-5, false, """{"c":1000,"v":0}""")]
  public void An_amount_that_is_owed_outlives_a_restart(long amount, bool isOwed, string text) {
    Assert.False(CrashProtection.Check("owed", out _));
    CrashProtection.Save("owed", 1000, amount);
    _data.Restart();
    Assert.Equal((isOwed, 1000), (CrashProtection.Check("owed", out var data), data.c));
    Assert.Equal(text, File.ReadAllText(FileOf("owed")));
  }

  [Fact]
  public void A_log_replaces_the_one_before() {
    string file = Path.Combine(_data.Path, "new", "log.txt");
    FileSaveHelper.Save(file, ["one", "two"]);
    FileSaveHelper.Save(file, "three");
    Assert.Equal("three" + Environment.NewLine, File.ReadAllText(file));
  }

  [Fact]
  public void A_wipe_empties_the_storage_folder_and_nothing_else() {
    string treasure = Path.Combine(_data.Path, "shots", "best.png");
    Directory.CreateDirectory(Path.GetDirectoryName(treasure)!);
    File.WriteAllText(treasure, "picture");
    LocalStorage.Save(1, "a");
    DiskWriter.Flush();
    // A wipe that followed this link would delete the picture outside the storage folder; only the
    // link itself may go.
    Directory.CreateSymbolicLink(Path.Combine(_data.Path, "storage", "link"), Path.GetDirectoryName(treasure)!);
    SimpleLocalStorage.Set("state", 5);

    LocalStorage.ClearAllREFACTORING();
    Assert.Empty(Directory.EnumerateFileSystemEntries(Path.Combine(_data.Path, "storage")));
    Assert.True(File.Exists(treasure));
    Assert.Equal(5, SimpleLocalStorage.Get<int>("state"));
    // The wipe removed the LocalStorage folder too, so saving has to make it again.
    LocalStorage.Save(2, "a");
    Assert.Equal(2, LocalStorage.Load<int>("a"));
  }

  [Fact]
  public void A_damaged_record_is_put_aside_and_reported() {
    LocalStorage.Save(new Purse { Coins = 7 }, "purse");
    DiskWriter.Flush();
    File.WriteAllText(FileOf("purse"), """{"Coins":7""");
    Assert.Null(LocalStorage.Load<Purse>("purse"));
    Assert.Equal("""{"Coins":7""", File.ReadAllText(FileOf("purse") + ".damaged"));
    Assert.Single(_reports);
  }

  [Fact]
  public void After_a_damage_the_preferences_of_the_last_start_come_back() {
    SimpleLocalStorage.Set("profile", new Purse { Coins = 7 });
    SimpleLocalStorage.Store.KeepCopy();
    // The copy was taken at 7, so 7 and not 8 is what must come back after the damage.
    SimpleLocalStorage.Set("profile", new Purse { Coins = 8 });
    _data.Restart();

    string file = Path.Combine(_data.Path, "preferences.db");
    // Pooled connections can keep the database file open, so they are closed before it is
    // overwritten.
    Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
    File.WriteAllText(file, "no database at all, but long enough to look like one");
    Assert.Equal(7, SimpleLocalStorage.Get<Purse>("profile")!.Coins);
    Assert.Equal(2, _reports.Count);
    Assert.True(File.Exists(file + ".damaged"));
    // The second restart shows that the recovered value was written to a sound database and not
    // just held in memory.
    _data.Restart();
    Assert.Equal(7, SimpleLocalStorage.Get<Purse>("profile")!.Coins);
  }

  [Fact]
  public void A_text_that_was_cut_is_replaced_by_its_copy() {
    SimpleLocalStorage.Set("profile", new Purse { Coins = 7 });
    SimpleLocalStorage.Store.KeepCopy();
    DiskWriter.Flush();
    // A second store on the same file leaves the database valid and spoils one text only. The
    // flush before it keeps a waiting write from replacing the cut text.
    new PreferencesStore(Path.Combine(_data.Path, "preferences.db")).Set("profile", """{"Coi""");
    _data.Restart();
    Assert.Equal(7, SimpleLocalStorage.Get<Purse>("profile")!.Coins);
    Assert.Single(_reports);
  }

  [Theory]
  [InlineData("")]
  [InlineData("žltý kôň 🎰")]
  public void Texts_come_back_from_their_packed_form(string text) {
    for (int level = 0; level <= 9; level++) Assert.Equal(text, ZipHelper.UncompressString(ZipHelper.Compress(text, level)));
  }

  [Fact]
  public void A_packed_text_that_was_cut_is_refused() {
    byte[] packed = Convert.FromBase64String(ZipHelper.Compress(string.Join(' ', Enumerable.Range(0, 500)), 6));
    // The packed form must be longer than 300 bytes, or the slice itself would throw. The last
    // length lacks a single byte, so even an almost whole text must be refused.
    foreach (int length in new[] { 0, 5, 300, packed.Length - 1 })
      Assert.Throws<InvalidDataException>(() => ZipHelper.UncompressString(Convert.ToBase64String(packed.AsSpan(0, length))));
  }
}
