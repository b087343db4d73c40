/*
 * Loads a sound catalogue of two pages, a sound one and one with a mistake, and checks that the
 * mistake costs a single report, which begins with its page's path.
 */
using Morvane.Engine;
using Morvane.Game.App.Sound;

namespace Morvane.Tests.Game.Sound;

public sealed class DamagedCatalogueTests : SmallWorld {
  [Theory]
  [InlineData("""{ "sounds": [{ "id": "horn", """, "b.json(1): ")]
  [InlineData("""{ "sounds": [{ "id": "horn", "name": "horn", "file": "fx/horn", "kind": "noise" }] }""", "b.json: the sound 'horn' needs a kind, such as effect")]
  [InlineData("""{ "sounds": [{ "id": "bell", "name": "horn", "file": "fx/horn", "kind": "effect" }] }""", "b.json: a second sound bell")]
  public void A_mistake_is_told_in_one_line_and_silences_no_other_file(string page, string told) {
    Write("sounds/catalogue/a.json", """
      { "kinds": [{ "name": "effect" }], "sounds": [{ "id": "bell", "name": "bell", "file": "fx/bell", "kind": "effect" }] }
      """);
    Write("sounds/catalogue/b.json", page);
    // The sink is set before Load, so what goes wrong while reading lands in Heard.
    Faults.Sink = (error, _) => Heard.Enqueue($"{error}");
    // In the third case both pages name a bell, and fx/bell shows that the one of a.json is kept.
    Assert.Equal("fx/bell", Assert.Single(SoundDefinitionsSo.Load().AudioGroups.SelectMany(group => group.Audios)).AudioUrl);
    Assert.StartsWith($"sounds/catalogue/{told}", Assert.Single(Heard));
  }
}
