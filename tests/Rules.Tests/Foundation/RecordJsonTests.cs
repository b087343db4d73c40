/*
 * Fixes the stored JSON form of a record, then reads it back, also from text with unknown, missing
 * or null entries. Player and its base class gather the kinds of field that need a rule.
 */
using System.Text.Json;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Tests.Rules.Foundation;

public class RecordJsonTests {
  private enum Mood { Calm, Wild = 4 }

  private class Base {
    public long First = 1;
  }

  /// <summary>
  /// The expected text below follows the order of declaration, base class first, so moving or
  /// renaming a field here changes it.
  /// </summary>
  private sealed class Player : Base {
    public string Name;
    public Mood Mood = Mood.Wild;
    public float Share = .1f;
    public double Rate = double.NaN;
    public List<int> Spins;
    public long[] Wins = null!;
    public Purse Purse;
    public SerializableDateTime Seen = new(new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));
    public DateTime Plain = DateTime.MaxValue;
    [NotStored] public int Scratch = 5;
    public int Level { get; set; } = 9;
    private readonly int _hidden = 3;
    public int Hidden() => _hidden;
  }

  private sealed class Purse {
    public long Coins = 50;
  }

  [Fact]
  public void A_record_is_its_public_fields_in_their_order() {
    // Nulls are written as empty values, and a null Purse as one with its defaults. Enums become
    // numbers and NaN a string; properties, private fields and NotStored fields are left out,
    // which is why a plain DateTime ends up as {}.
    Assert.Equal(
      """{"First":1,"Name":"","Mood":4,"Share":0.1,"Rate":"NaN","Spins":[],"Wins":[],"Purse":{"Coins":50},"Seen":{"_ticks":639029198450000000},"Plain":{}}""",
      RecordJson.Write(new Player()));
  }

  [Fact]
  public void What_is_read_equals_what_was_written_and_gaps_keep_their_defaults() {
    var written = new Player { Name = "Zoë \"Z\"", Rate = 1 / 3d, Share = 1 / 3f, Spins = [3, 1], Purse = new() { Coins = long.MaxValue } };
    var read = RecordJson.Read<Player>(RecordJson.Write(written));
    Assert.Equal((written.Name, written.Rate, written.Share, long.MaxValue), (read.Name, read.Rate, read.Share, read.Purse.Coins));
    Assert.Equal([3, 1], read.Spins);
    Assert.Equal(written.Seen.DateTime, read.Seen.DateTime);

    // Unknown names are skipped, missing ones keep their initial values, and a null list is read
    // as empty. Level stays 9 because it is a property.
    var older = RecordJson.Read<Player>("""{"Unknown":{"a":[1]},"First":7,"Spins":null,"Level":1,"Purse":{}}""");
    Assert.Equal((7, Mood.Wild, 50, 9), (older.First, older.Mood, older.Purse.Coins, older.Level));
    Assert.Empty(older.Spins);
    // Text that is cut off throws rather than giving a half-filled record.
    Assert.Throws<JsonException>(() => RecordJson.Read<Player>("""{"First":7,"Na"""));
  }

  [Fact]
  public void Lists_and_bare_numbers_are_records_too() {
    Assert.Equal(12, RecordJson.Read<int>(RecordJson.Write(12)));
    Assert.Equal(50, Assert.Single(RecordJson.Read<List<Purse>>(RecordJson.Write(new List<Purse> { new() }))).Coins);
  }
}
