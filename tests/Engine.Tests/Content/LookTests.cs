/*
 * Writes small layout files, builds objects from them and compares what is drawn, as the text that
 * Drawn gives. Looks supply attributes and children by name, and a layout can use another layout
 * file by its name.
 */
namespace Morvane.Tests.Engine.Content;

public sealed class LookTests : Stage {
  /// <summary>
  /// The four numbers are two opposite corners that turn with the picture: turned by 90 degrees and
  /// moved by 5, the corner -10 -10 lands at 15 -10, right of the other one.
  /// </summary>
  [Theory]
  [InlineData("<Image at='10 20'/>", "plain 0 10 20 30")]
  [InlineData("<Image scale='2'/>", "plain -20 -20 20 20")]
  [InlineData("<Image scale='2 1'/>", "plain -20 -10 20 10")]
  [InlineData("<Image turn='90' at='5 0'/>", "plain 15 -10 -5 10")]
  [InlineData("<Image pivot='0 1'/>", "plain 0 -20 20 0")]
  [InlineData("<Image size='4 2'/>", "plain -2 -1 2 1")]
  [InlineData("<Image picture='box'/>", "box -10 -5 10 5")]
  [InlineData("<Image picture='box' size='parent'/>", "box -10 -10 10 10")]
  [InlineData("<Image opacity='.5'/>", "plain -10 -10 10 10 tint 1 1 1 0.5")]
  [InlineData("<Image active='no'/>", "")]
  [InlineData("<Group picture='box' color='#0F0'/>", "box -10 -5 10 5 tint 0 1 0 1")]
  [InlineData("<Image size='2 2' order='1'/><Image size='4 4'/>", "plain -2 -2 2 2, plain -1 -1 1 1")]
  [InlineData("<Image look='red'/>", "plain -5 -5 5 5 tint 1 0 0 1")]
  [InlineData("<Image look='red' size='2 2'/>", "plain -1 -1 1 1 tint 1 0 0 1")]
  [InlineData("<Image look='flat'/>", "plain -5 -1 5 1 tint 1 0 0 1")]
  [InlineData("<Group look='framed' room='4'><Image size='2 2'/></Group>", "plain -2 -2 2 2 tint 1 0 0 1, plain -1 -1 1 1")]
  [InlineData("<Group><add is='Image' Color='#F00'/></Group>", "plain -10 -10 10 10 tint 1 0 0 1")]
  [InlineData("<Group use='Lamp' light='#0F0' at='10 0'/>", "plain 8 -2 12 2 tint 0 1 0 1")]
  [InlineData("<Group use='Pane' is='ClipArea' size='2 2'/>", "plain -1 -1 1 1 tint 1 0 0 1, clip -1 -1 1 1, end")]
  public void What_a_layout_says_is_seen(string layout, string drawn) {
    // A look may build on another and override it: flat has the colour of red and its own size.
    // The second image in framed needs {never}, which no case supplies, and it is not drawn.
    Write("looks/all.xml", """
      <looks>
        <red color="#F00" size="10 10"/>
        <flat look="red" size="10 2"/>
        <small size="4 4"/>
        <framed><Image look="red" size="{room} {room}"/><Image color="{never}"/></framed>
      </looks>
      """);
    Write("layouts/deep/Lamp.xml", """<Group look="small"><Image color="{light}"/></Group>""");
    Write("layouts/deep/Pane.xml", "<Image color='#F00'/>");
    // An image without picture, size or look fills its parent, hence the 20 by 20 in many of the
    // cases.
    Make($"<Group size='20 20'>{layout}</Group>");
    Assert.Equal(drawn, Drawn());
  }

  [Fact]
  public void A_layout_is_found_in_any_folder_but_only_one_of_a_name() {
    Write("layouts/shop/Tile.xml", "<Group id='Shop'/>");
    Assert.True(Layouts.Exists("Tile"));
    Assert.Equal("Shop", Layouts.Create("Tile").Name);
    Assert.False(Layouts.Exists("Tiles"));
    // The second file of that name appears after the first lookup. The bare name then throws,
    // while the name with its folder still finds one.
    Write("layouts/city/Tile.xml", "<Group id='City'/>");
    Assert.Equal("City", Layouts.Create("city/Tile").Name);
    Assert.Equal("layouts/shop/Tile.xml(1): layouts/city/Tile.xml has the same name",
      Assert.Throws<ContentException>(() => Layouts.Create("Tile")).Message);
  }
}
