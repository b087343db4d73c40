/*
 * Checks how a drawing is split into parts and layers, using one temporary file written before
 * each test. Its markup has traps for a careless reader: a group within a comment, a ">" within an
 * attribute, both kinds of quotes, and a part that uses a shape from outside itself.
 */
namespace Morvane.Tests.Engine.Graphics;

public sealed class LayerTests : IDisposable {
  private readonly string _file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.svg");

  public LayerTests() => File.WriteAllText(_file, """
    <?xml version="1.0"?>
    <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100">
      <!-- <g id="Ghost" data-pivot="0 0"> -->
      <defs>
        <linearGradient id="slanted" y2="1"><stop offset="0" stop-color="#F00"/><stop offset="1" stop-color="#00F"/></linearGradient>
      </defs>
      <rect id="tile" data-note="a > b" width="50" height="50" fill="url(#slanted)"/>
      <g data-id="x" id='Twin' data-pivot="150 25" display="none"><use href="#tile" x="100"/></g>
      <g><g id="Empty" data-pivot="0 0"><path d=""/></g></g>
    </svg>
    """);

  public void Dispose() => File.Delete(_file);

  [Fact]
  public void Parts_are_found_whatever_stands_between_them() {
    var puppet = Pictures.Get(_file).Puppet;
    // What belongs to no named part comes first, under an empty name. The commented "Ghost" is
    // absent.
    Assert.Equal([("", false), ("Twin", true), ("Empty", false)], puppet.Parts.Select(part => (part.Name, part.IsHidden)));
    // Pivots are fractions counted from the bottom: 150 / 200 = .75, and 1 - 25 / 100 = .75.
    Assert.Equal(new(.75f, .75f), puppet.Parts[1].Pivot);
    Assert.Equal([0, 1, 2], puppet.Layers.Select(layer => layer.Part));
  }

  [Theory]
  [InlineData(0, null)]
  [InlineData(1, null)]
  [InlineData(2, "it shows nothing")]
  public void A_layer_keeps_what_it_uses_of_the_others_and_shows_none_of_them(int layer, string? mistake) =>
    Assert.Equal(mistake, Pictures.MistakeIn($"{_file}|{layer}"));
}
