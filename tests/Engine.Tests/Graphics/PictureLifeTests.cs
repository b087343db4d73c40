/*
 * Pictures drawn from SVG snippets are put into the cells of a row, and the letters read back tell
 * which of them have been painted. A reading with atOnce takes the screen as it is, while one
 * without it leaves time for painting. xUnit makes a new instance for each test, so each has its
 * own window and disposes of it.
 */
namespace Morvane.Tests.Engine.Graphics;

/// <summary>When pictures are painted, and for how long they are kept.</summary>
public sealed class PictureLifeTests : IDisposable {
  private readonly UnseenWindow _scene = new();

  public void Dispose() => _scene.Dispose();

  [Fact]
  public void What_is_asked_for_ahead_is_there_at_once() {
    var red = _scene.Draw(40, 40, "<rect width='40' height='40' fill='#F00'/>");
    // An inactive object isn't on the screen, so its green can only be ready because LoadPictures
    // asked for it.
    var hidden = UnseenWindow.Put(new Image { Picture = _scene.Draw(40, 40, "<rect width='40' height='40' fill='#0F0'/>") }, 1).Object;
    hidden.Active = false;
    hidden.LoadPictures();
    Pictures.Load([red.Name]);
    _scene.Window.AwaitPictures();
    Assert.True(Pictures.AllReady);
    UnseenWindow.Put(new Image { Picture = red }, 0);
    hidden.Active = true;
    Assert.Equal("RG......", _scene.LookAtRow(atOnce: true));
  }

  [Fact]
  public void What_the_screen_lacks_is_painted_first() {
    Picture red = _scene.Draw(40, 40, "<rect width='40' height='40' fill='#F00'/>"), wall = _scene.Draw(800, 480, "<circle r='400' fill='#FFF'/>");
    // The second argument of Range is a count: the names end in @.100 to @.299, which makes 200
    // different pictures of one drawing.
    Picture[] later = [.. Enumerable.Range(100, 200).Select(i => Pictures.Get($"{wall.Name}@.{i}"))];
    UnseenWindow.Put(new Image { Picture = red }, 0);
    Pictures.Load(later.Select(picture => picture.Name));
    Assert.False(Pictures.AllSeenReady);
    while (_scene.LookAtRow(atOnce: true) != "R.......") Assert.False(Pictures.AllSeenReady);
    Assert.True(Pictures.AllSeenReady);
    // Had red waited its turn behind the queue, nearly all 200 would be ready by now.
    Assert.InRange(later.Count(picture => picture.IsReady), 0, 100);
  }

  /// <summary>Ten screens with a picture of 15 MB each, which are more than may stay.</summary>
  [Fact]
  public void Pictures_of_the_earliest_screens_make_room_and_come_back() {
    Picture[] pictures = [.. Enumerable.Range(0, 10).Select(_ => _scene.Draw(950, 4000, "<rect width='950' height='4000' fill='#F00'/>"))];
    // What is loaded inside Keep outlives the end of the screen's lease, which is why the first
    // picture is still ready below.
    Pictures.Keep(() => Pictures.Load([pictures[0].Name]));
    foreach (var picture in pictures) {
      World.Stop();
      Pictures.End(Lease.Screen);
      new SceneObject("Wall") { Size = picture.Size }.Add(new Image { Picture = picture });
      Assert.Equal("RRRRRRRR", _scene.LookAtRow());
    }
    // The second picture had no such hold and gave way, while the last is still on the screen.
    Assert.Equal((true, false, true), (pictures[0].IsReady, pictures[1].IsReady, pictures[^1].IsReady));
    World.Stop();
    new SceneObject("Wall") { Size = pictures[1].Size }.Add(new Image { Picture = pictures[1] });
    Assert.Equal("RRRRRRRR", _scene.LookAtRow());
  }
}
