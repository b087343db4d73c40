namespace Morvane.Life.Proof;

/// <summary>
/// At home and at rest, no place may hold more than the fewest that it has ever held there, unless <see cref="Bounds"/> say so. So a
/// view may come with all that is in it, but gain nothing later. One object or listener too many is a finding; of the other kinds,
/// which stand in fields that may be empty, the second is.
/// </summary>
public sealed class Growth {
  /// <summary>What is only passing by, such as a banner, is gone in one of so many looks.</summary>
  private const int Looks = 4;

  private readonly Dictionary<Place, int> _fewest = [];

  /// <summary>As a list, to be kept with a morning.</summary>
  public List<KeyValuePair<Place, int>> Fewest { get => [.. _fewest]; init => _fewest = new(value); }

  public HashSet<string> KnownOwners { get; init; } = [];

  /// <param name="rest">Brings the player home, and waits there.</param>
  public Census Check(Action rest) {
    List<Place>? grown = null;
    for (int look = 1;; look++) {
      rest();
      var census = new Census();
      Learn(census);
      grown = [.. (grown ?? [.. census.Counts.Keys]).Where(place => census.Counts.GetValueOrDefault(place) is int count
        && count > _fewest[place] && count > Bounds.Of(place))];
      if (grown.Count == 0) return census;
      if (look < Looks) continue;
      throw new Finding("more is kept than before; mend the leak, or give the place a bound:\n"
        + string.Join('\n', grown.Select(place => $"{place}, from {_fewest[place]:#,0} to {census.Counts[place]:#,0}")));
    }
  }

  private void Learn(Census census) {
    foreach (var place in _fewest.Keys.Where(place => CountsFromNone(place, census.Owners) && !census.Counts.ContainsKey(place)))
      _fewest[place] = 0;
    foreach (var (place, count) in census.Counts)
      _fewest[place] = Math.Min(count, _fewest.GetValueOrDefault(place, CountsFromNone(place, KnownOwners) ? 0 : count));
    KnownOwners.UnionWith(census.Owners);
  }

  private static bool CountsFromNone(Place place, HashSet<string> owners) =>
    place.Kind is Kind.Object or Kind.Listener && owners.Contains(place.Owner) && owners.Contains(place.Target);
}
