namespace Morvane.Game.Outside.Cloud;

/// <summary>How far a player has come. Wherever two profiles of his meet, the greater progress counts.</summary>
/// <param name="Experience">All that he has ever earned: it counts first, so that no purchase outdoes a longer game.</param>
/// <param name="IsPayer">He has bought something.</param>
/// <param name="LastDeed">The counter when he last did something: what time and starts have added since is no progress.</param>
/// <param name="Counter">Rises with every change.</param>
public readonly record struct Progress(long Experience, bool IsPayer, long LastDeed, long Counter) {
  // Profiles of earlier versions don't tell it. And a copy that was laid ready by hand may have set the counter back.
  public long LastDeed { get; init; } = LastDeed == 0 ? Counter : Math.Min(LastDeed, Counter);

  public static bool operator >(Progress one, Progress other) => one.CompareTo(other) > 0;

  public static bool operator <(Progress one, Progress other) => one.CompareTo(other) < 0;

  /// <summary>Nothing was done in the one that wasn't in the other: they are one game, perhaps of two moments.</summary>
  public bool HasSameDeeds(Progress other) => this with { Counter = 0 } == other with { Counter = 0 };

  private int CompareTo(Progress other) =>
    (Experience, IsPayer, LastDeed, Counter).CompareTo((other.Experience, other.IsPayer, other.LastDeed, other.Counter));
}
