/*
 * Checks how objects and components are found in the tree, and in which order their hooks run as
 * they come, go and move. The finding tests compare names in tree order. The others let Kin write
 * its hooks into the static Heard, which outlives a single test and is therefore cleared at the
 * start of each test that reads it.
 */
namespace Morvane.Tests.Engine.Scene;

public sealed class TreeTests : Stage {
  [Fact]
  public void Components_are_found_above_and_below() {
    var top = Make("""
      <Group id="a" is="OrderRoot">
        <Group id="b" active="no"><Group id="c" is="OrderRoot"/></Group>
        <Group id="d"><Group id="e" is="OrderRoot"/><Group id="e"/></Group>
        <Group id="f" is="OrderRoot"/>
      </Group>
      """);
    SceneObject b = top.Find("b")!, d = top.Find("d")!, e = top.Find("d/e")!;
    // The search begins with the object itself and goes down in tree order; c is left out as its
    // parent b is inactive.
    Assert.Equal("a e f", Names(top.AllInChildren<OrderRoot>()));
    Assert.Equal("a c e f", Names(top.AllInChildren<OrderRoot>(inactive: true)));
    Assert.Equal(("a", "e"), (NameOf(top.GetInChildren<OrderRoot>()), NameOf(d.GetInChildren<OrderRoot>())));
    Assert.Equal("c", NameOf(b.GetInChildren<OrderRoot>(inactive: true)));
    Assert.Null(b.GetInChildren<OrderRoot>());
    // Upwards, too, the object itself comes first: e finds its own component, while d has none and
    // finds that of a.
    Assert.Equal(("e", "a"), (NameOf(e.GetInParents<OrderRoot>()), NameOf(d.GetInParents<OrderRoot>())));
    Assert.Equal((top, null, d), (e.Top, top.Parent, e.Parent));
    Assert.Null(World.Find(thing => thing.Name == "c"));
    Assert.Same(e, World.Find(thing => thing.Name == "e"));

    e.Destroy();
    // A destroyed object is passed over at once, without waiting for an update.
    Assert.NotSame(e, d.Find("e"));   // the next of its name
    Assert.Equal("a f", Names(World.FindAll<OrderRoot>()));
    // d hangs below top, so this would close a ring.
    Assert.Throws<InvalidOperationException>(() => top.SetParent(d));

    static string NameOf(Component? found) => found!.Object.Name;
    static string Names(IEnumerable<Component> found) => string.Join(' ', found.Select(NameOf));
  }

  /// <summary>
  /// Make creates the components from their names, so they can't be handed a list of the test's
  /// own.
  /// </summary>
  private static readonly List<string> Heard = [];

  public sealed class Kin : Component {
    protected override void OnCreate() => Heard.Add($"{Object.Name} comes");
    protected override void OnEnable() => Heard.Add($"{Object.Name} on");
    protected override void OnDisable() => Heard.Add($"{Object.Name} off");
    protected override void OnDestroy() => Heard.Add($"{Object.Name} goes");
  }

  public sealed class Founder : Component {
    protected override void OnCreate() => Object.Add<Kin>();
  }

  [Fact]
  public void Who_stands_above_comes_and_goes_before_who_stands_below() {
    Heard.Clear();
    var above = Make("""<Group id="a" is="Founder"><Group id="b" is="Kin"/><Group id="c"/></Group>""");
    above.Find("c")!.Destroy();
    World.Update();
    Assert.Equal("b", Assert.Single(above.Children).Name);
    above.Destroy();
    // Destroyed objects equal null right away, children included, but their hooks wait for the
    // update.
    Assert.True(above.Children[0] == null);
    World.Update();
    // Each stage goes through the whole tree before the next begins: b is created before a is
    // switched on, and switched off before a is destroyed.
    Assert.Equal(["a comes", "b comes", "a on", "b on", "a off", "b off", "a goes", "b goes"], Heard);
  }

  public sealed class Inviter : Component {
    protected override void OnEnable() => new SceneObject("guest", Object.Parent).Add<Kin>();
  }

  [Fact]
  public void Who_comes_on_may_bring_others() {
    Heard.Clear();
    var house = Make("<Group active='no'><Group id='host' is='Inviter'/><Group id='child' is='Kin'/></Group>");
    house.Active = true;
    // The guest joins the children of the house while these are being switched on. It must be
    // switched on once, neither missed nor met a second time on the way.
    Assert.Equal(["child comes", "guest comes", "guest on", "child on"], Heard);
  }

  [Fact]
  public void Who_moves_below_a_hidden_object_is_hidden_with_it() {
    var hidden = new SceneObject("Hidden") { Active = false };
    var thing = new SceneObject("Thing") { Size = new(2, 2) };
    thing.Add<Image>();
    thing.SetParent(hidden);
    Assert.Equal("", Drawn());
    hidden.Active = true;
    Assert.Equal("plain -1 -1 1 1", Drawn());
    hidden.Active = false;
    thing.SetParent(null);
    Assert.Equal("plain -1 -1 1 1", Drawn());
  }
}
