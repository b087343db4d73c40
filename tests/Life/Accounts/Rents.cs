using Morvane.Game.City.Catalogue;

namespace Morvane.Life.Accounts;

/// <summary>What the city owes: each house the income that was promised for it and for its upgrades, when its wait is over.</summary>
public sealed class Rents {
  /// <summary>The game looks at its timers once a second, so this close to its time a house may be ready or not.</summary>
  private static readonly TimeSpan Doubt = TimeSpan.FromSeconds(2);

  public sealed record House(long Income, DateTime ReadyAt);

  /// <summary>By their titles.</summary>
  public Dictionary<string, House> Houses { get; init; } = [];

  public void Build(string title, long income, DateTime now) {
    if (TermsOf(title) is { } terms) Houses.Add(title, new(income, terms._ReadyOnBuild ? DateTime.MinValue : now.AddSeconds(terms._Time)));
  }

  public void Promise(string title, long income) => Houses[title] = Houses[title] with { Income = income };

  public void Raise(string title, long gain) => Houses[title] = Houses[title] with { Income = Houses[title].Income + gain };

  /// <summary>All that are ready pay together, and begin to wait again.</summary>
  public void Collect(long paid, DateTime now) {
    var ready = Houses.Where(house => house.Value.ReadyAt <= now + Doubt).OrderBy(house => house.Value.ReadyAt).ToList();
    long Due() => ready.Sum(house => house.Value.Income);
    while (Due() > paid && ready[^1].Value.ReadyAt > now - Doubt) ready.RemoveAt(ready.Count - 1);
    if (Due() != paid) throw new Finding($"the city has paid {paid:#,0}, and owed {Due():#,0} for {ready.Count} houses");
    foreach (var (title, house) in ready) Houses[title] = house with { ReadyAt = now.AddSeconds(TermsOf(title)!._Time) };
  }

  /// <summary>None for a decoration.</summary>
  private static InComeBuildingDefinition? TermsOf(string title) {
    string id = BuildingCatalogue.Buildings.First(row => row._Tittle == title)._BuildingDefinitionId;
    return Array.Find(BuildingCatalogue.Incomes, terms => terms._BuildingDefinitionId == id);
  }
}
