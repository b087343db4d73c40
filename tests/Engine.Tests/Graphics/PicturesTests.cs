/*
 * Small files are written into a content folder of the test's own, and the tests check the size
 * that Pictures.Get reads from them. The constructor turns reported faults into a list, so a test
 * can demand none or exactly one.
 */
using Morvane.Engine;

namespace Morvane.Tests.Engine.Graphics;

public sealed class PicturesTests : OwnContent {
  private readonly List<string> _faults = [];

  public PicturesTests() => Faults.Sink = (error, where) => _faults.Add($"{where}: {error.Message}");

  [Fact]
  public void Two_units_of_the_file_are_one_on_the_canvas() {
    Write("art/cell.svg", "<!-- note --><svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 312 260'><path d=''/></svg>");
    File.WriteAllBytes(ContentFolder.Path("art/dot.png"),
      Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAQAAAACCAYAAAB/qH1jAAAADklEQVR4nGNgIAAAAAoAAf8D/QkAAAAASUVORK5CYII="));
    Assert.Equal(new Vector2(156, 130), Pictures.Get("cell").Size);
    Assert.Equal(new Vector2(2, 1), Pictures.Get("dot").Size);
    // The smear adds four times the number after the tilde to the height alone: 130 + 36 = 166.
    Assert.Equal(new Vector2(156, 130 + 4 * 9), Pictures.Get("cell~9").Size);   // it rushes past, and is smeared up and down
    Assert.Equal(new Vector2(156, 130), Pictures.Get("cell@2").Size);
    Assert.Empty(_faults);
  }

  [Theory]
  [InlineData("absent", null)]
  [InlineData("cut off", "<svg viewBox='0 0 3")]
  [InlineData("boxless", "<svg xmlns='http://www.w3.org/2000/svg'/>")]
  public void A_broken_file_is_reported_once_and_has_no_size(string name, string? text) {
    // With null nothing is written, so the name leads to no file.
    if (text != null) Write($"art/{name}.svg", text);
    Assert.Equal(Vector2.Zero, Pictures.Get(name).Size);
    Assert.Same(Pictures.Get(name), Pictures.Get(name));
    // Get has run three times by now, yet Single demands one fault; a failure must therefore be
    // remembered along with its picture.
    Assert.Contains(name, Assert.Single(_faults));
  }
}
