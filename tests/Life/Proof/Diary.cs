/*
 * Counts how often each thing happened, grouped by chapter: Note adds one at a time, while the
 * indexer and Sum only read. A chapter or thing never noted reads as 0, which Goal takes as still
 * missing.
 */
namespace Morvane.Life.Proof;

/// <summary>How often each thing has happened, by chapters.</summary>
public sealed class Diary {
  public const string Spins = "spins", Visits = "visits", Features = "features", Popups = "popups", Deeds = "deeds";
  public const string Coins = "coins", Gems = "gems";

  /// <summary>
  /// Sorted at both levels, so ToString prints the same order whatever order things were noted in.
  /// </summary>
  public SortedDictionary<string, SortedDictionary<string, long>> Chapters { get; init; } = [];

  public long this[string chapter, string thing] => Chapters.GetValueOrDefault(chapter)?.GetValueOrDefault(thing) ?? 0;

  public void Note(string chapter, string thing) {
    Chapters.TryAdd(chapter, []);
    Chapters[chapter][thing] = this[chapter, thing] + 1;
  }

  public long Sum(string chapter) => Chapters.GetValueOrDefault(chapter)?.Values.Sum() ?? 0;

  public override string ToString() => string.Join('\n', Chapters.Select(chapter =>
    $"{chapter.Key} ({Sum(chapter.Key):#,0}): {string.Join(", ", chapter.Value.Select(line => $"{line.Key} {line.Value:#,0}"))}"));
}
