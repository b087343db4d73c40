/*
 * Checks that XML layouts turn into objects whose components have their fields filled. The nested
 * components and Stop are the targets: their fields take child objects by id, references with "#",
 * plain attributes or records written as child elements. The tests hand XML straight to Make, or
 * write look and layout files first and then build them by name. What the creation hooks note down
 * in Woken and Home shows what was already in place when they ran.
 */
using Morvane.Engine.Motion;

namespace Morvane.Tests.Engine;

public sealed class LayoutTests : Stage {
  public sealed class Shelf : Component {
    public Label TitleText;
    public List<SceneObject> Jars;
    public Jar JarTemplate;
    public Image? Picture;
    public List<Stop> Stops = [];
    public Button Other;
    /// <summary>
    /// How many jars OnCreate has found. The layout test expects 2, so the list must be filled
    /// before the hook runs.
    /// </summary>
    public int Woken;
    protected override void OnCreate() => Woken = Jars.Count;
  }

  public sealed class Jar : Component {
    public Label Text;
    public float Weight;
    public SceneObject? Home;
    protected override void OnCreate() => Home = Object.Parent;
  }

  public sealed class Stop {
    public Vector2 At;
    public Color Color;
    public Curve? Way;
    public Ease? Pace;
    public Gradient? Shade;

    /// <summary>
    /// Shares its simple name with the Twin outside of Stop, which makes a tag named Twin
    /// ambiguous.
    /// </summary>
    public sealed class Twin : Component;
  }

  public sealed class Twin : Component;

  public sealed class Basket : Component {
    public Button[] Eggs;
    public Stop[] Stops;
  }

  [Fact]
  public void Lists_are_filled_by_references_and_by_records() {
    var basket = Make("""
      <Basket Eggs="#White #Brown">
        <Stops At="1 2"/><Stops At="3 4"/>
        <Group><Group><Button id="White"/></Group><Button id="Brown"/></Group>
      </Basket>
      """).Get<Basket>()!;
    Assert.Equal(["White", "Brown"], basket.Eggs.Select(egg => egg.Object.Name));
    Assert.Equal([1, 3], basket.Stops.Select(stop => stop.At.X));
  }

  [Fact]
  public void A_layout_fills_the_fields_of_its_components() {
    // The layout below gives a title but nothing for {none}, so the text Left must be left out,
    // not built with an empty text.
    Write("looks/a.xml", """<looks><plate picture="box"><Text id="TitleText" text="{title}"/><Text id="Left" text="{none}"/></plate></looks>""");
    Write("layouts/Shelf.xml", """
      <Shelf Other="#Deep/Last">
        <Stops At="1 2" Color="#F00" Shade="#000, #F00 1"/><Stops At="3 4" Way="0 0, .5 8, 1 0" Pace="InQuad"/>
        <Panel look="plate" title="JARS" at="5 6"/>
        <Group id="Jars[]"/><Group id="Jars[]"/>
        <Group id="JarTemplate" template="yes" is="Jar" Weight="2.5"><Text id="Text" text="one"/></Group>
        <Group id="Deep"><Button id="Last" size="10 10"/></Group>
      </Shelf>
      """);
    var shelf = Layouts.Create("Shelf").Get<Shelf>()!;
    Assert.Equal(("JARS", 2, 2), (shelf.TitleText.Text, shelf.Jars.Count, shelf.Woken));
    // The brackets in the id mark an entry of a list and don't stay in the object's name.
    Assert.Equal("Jars", shelf.Jars[1].Name);
    // Way has its top of 8 at .5, and InQuad squares the time: .5 × .5 = .25.
    Assert.Equal((new Vector2(3, 4), 8f, .25f), (shelf.Stops[1].At, shelf.Stops[1].Way!.At(.5f), shelf.Stops[1].Pace!(.5f)));
    Assert.Equal((0, new Color(.5f, 0, 0)), (shelf.Stops[1].Way!.At(0), shelf.Stops[0].Shade!.Evaluate(.5f)));
    Assert.Equal(("Last", new Vector2(20, 10)), (shelf.Other.Object.Name, shelf.TitleText.Object.Parent!.Size));
    Assert.Null(shelf.TitleText.Object.Parent!.Find("Left"));
    Assert.False(shelf.JarTemplate.Object.ActiveInTree);

    // A copy follows the layout, not the template's present state: it still reads "one" after this
    // change, and it is active though the template is not.
    shelf.JarTemplate.Text.Text = "changed";
    var copy = Layouts.Copy(shelf.JarTemplate);
    Assert.Equal(("one", 2.5f, true), (copy.Text.Text, copy.Weight, copy.Object.ActiveInTree));
    Assert.Equal((shelf.Object, shelf.Object), (copy.Object.Parent, copy.Home));   // it stands there before its hooks run
    Assert.Same(copy.Object, Layouts.Copy(shelf.JarTemplate, copy.Object).Object.Parent);
  }

  [Fact]
  public void Of_several_things_with_one_name_the_nearest_is_meant() {
    // The third jar asks for Line, which exists twice. The far one comes first in the document,
    // but the near one shares the jar's group and wins.
    var jars = Make("""
      <Jar>
        <Text id="Text" text="outer"/>
        <Group is="Jar"><Text id="Text" text="inner"/></Group>
        <Group><Text id="Line" text="far"/></Group>
        <Group><Group is="Jar" Text="#Line"/><Text id="Line" text="near"/></Group>
      </Jar>
      """).AllInChildren<Jar>();
    Assert.Equal(["outer", "inner", "near"], jars.Select(jar => jar.Text.Text));
  }

  [Theory]
  [InlineData("<Group>\n<Group is='Nobody'/></Group>", "layouts/Bad.xml(2): there is no component 'Nobody'")]
  [InlineData("<Twin/>", "layouts/Bad.xml(1): several components are named 'Twin'")]
  [InlineData("<Group>\n<Image colour='#FFF'/></Group>", "layouts/Bad.xml(2): nothing here has a field 'colour'")]
  [InlineData("<Group><Group\nat='1 b'/></Group>", "layouts/Bad.xml(2): '1 b' should be")]
  [InlineData("<Jar Weight='1'/>", "layouts/Bad.xml(1): Jar.Text is left empty")]
  [InlineData("<Group>\n<Group is='Jar' Text='#Gone'/></Group>", "layouts/Bad.xml(2): there is no object 'Gone'")]
  [InlineData("<Group>\n<Group></Group", "layouts/Bad.xml(2): ")]
  [InlineData("<Panel look='plate' title='JARS' top='5'/>", "layouts/Bad.xml(1): 'title' also needs width")]
  public void A_mistake_names_its_file_and_line(string xml, string message) {
    Write("looks/a.xml", """<looks><plate picture="box"><Image at="0 {top}" size="{width} 20"><Text text="{title}"/></Image></plate></looks>""");
    Write("layouts/Bad.xml", xml);
    Assert.StartsWith(message, Assert.Throws<ContentException>(() => Layouts.Build("Bad")).Message);
  }
}
