using System.Numerics;
using Morvane.Engine;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;

namespace Morvane.Tests.Engine.Graphics;

public sealed class PicturesTests : IDisposable {
  private readonly string _oldRoot = ContentFolder.Root;
  private readonly List<string> _faults = [];

  public PicturesTests() {
    ContentFolder.Root = Directory.CreateTempSubdirectory("pictures").FullName;
    Directory.CreateDirectory(ContentFolder.Path("art"));
    Faults.Sink = (error, where) => _faults.Add($"{where}: {error.Message}");
  }

  public void Dispose() {
    Directory.Delete(ContentFolder.Root, recursive: true);
    ContentFolder.Root = _oldRoot;
    Faults.Sink = null;
  }

  [Fact]
  public void Two_units_of_the_file_are_one_on_the_canvas() {
    File.WriteAllText(ContentFolder.Path("art/cell.svg"),
      "<!-- note --><svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 312 260'><path d=''/></svg>");
    File.WriteAllBytes(ContentFolder.Path("art/dot.png"),
      Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAQAAAACCAYAAAB/qH1jAAAADklEQVR4nGNgIAAAAAoAAf8D/QkAAAAASUVORK5CYII="));
    Assert.Equal(new Vector2(156, 130), Pictures.Get("cell").Size);
    Assert.Equal(new Vector2(2, 1), Pictures.Get("dot").Size);
    Assert.Equal(new Vector2(156, 130 + 4 * 9), Pictures.Get("cell~9").Size);   // it rushes past, and is smeared up and down
    Assert.Equal(new Vector2(156, 130), Pictures.Get("cell@2").Size);
    Assert.Empty(_faults);
  }

  [Theory]
  [InlineData("absent", null)]
  [InlineData("cut off", "<svg viewBox='0 0 3")]
  [InlineData("boxless", "<svg xmlns='http://www.w3.org/2000/svg'/>")]
  public void A_broken_file_is_reported_once_and_has_no_size(string name, string? text) {
    if (text != null) File.WriteAllText(ContentFolder.Path($"art/{name}.svg"), text);
    Assert.Equal(Vector2.Zero, Pictures.Get(name).Size);
    Assert.Same(Pictures.Get(name), Pictures.Get(name));
    Assert.Contains(name, Assert.Single(_faults));
  }
}
