/*
 * Checks that drawing and pressing follow one order: of things that overlap, the one drawn last is
 * the one HitTest.Find gives. The tests build small trees with Make, change orders, places or
 * components, and read back the names that Sign has noted on the Sketch. Sign makes an object show
 * up in that record and Blocker makes it a target for presses, so an object that is tested for
 * both carries both.
 */
using Morvane.Engine.Input;

namespace Morvane.Tests.Engine.Scene;

public sealed class DrawingOrderTests : Stage {
  /// <summary>Is seen by its name.</summary>
  public sealed class Sign : Graphic {
    protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) =>
      ((Sketch)painter).Note(Object.Name, placement, Object.Area, grade);
  }

  /// <summary>
  /// Without a root an order reaches across the tree: c=1 puts c behind d, although c hangs below
  /// b. Once b is a root, c=1 counts within b, and d stays last. With b=3 as well, b moves behind d
  /// and takes c along.
  /// </summary>
  [Theory]
  [InlineData("a b c d", "")]
  [InlineData("a d b c", "b=1")]
  [InlineData("b c d a", "a=1")]
  [InlineData("d b c a", "a=2 b=1")]
  [InlineData("d a b c", "a=1 b=1")]
  [InlineData("a b d c", "c=1")]
  [InlineData("a b c d", "c=1 b=root")]
  [InlineData("b c d a", "a=1 b=root")]
  [InlineData("a d b c", "c=1 b=root b=3")]
  public void What_is_drawn_last_takes_the_press(string order, string wishes) {
    var top = Make("""
      <Group size="10 10">
        <Group id="a" is="Sign Blocker"/>
        <Group id="b" is="Sign Blocker"><Group id="c" is="Sign Blocker"/></Group>
        <Group id="d" is="Sign Blocker"/>
      </Group>
      """);
    foreach (string[] wish in wishes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(wish => wish.Split('='))) {
      // c is no direct child of top, so its bare name finds nothing and the path through b is
      // tried.
      var thing = top.Find(wish[0]) ?? top.Find($"b/{wish[0]}")!;
      if (wish[1] == "root") thing.Add<OrderRoot>();
      else thing.Order = int.Parse(wish[1]);
    }
    Assert.Equal(order, string.Join(' ', Marks().Select(mark => mark.What)));
    Assert.Equal(order[^1..], HitTest.Find(Vector2.Zero)!.Object.Name);
  }

  [Fact]
  public void Of_one_object_the_latest_component_takes_the_press_and_all_show_the_pointer() {
    var thing = Make("""<Group size="10 10" is="Blocker"/>""");
    Assert.Same(thing.Add<Button>(), HitTest.Find(Vector2.Zero));
    Assert.True(HitTest.Reaches(thing.Get<Blocker>()!));   // the object is reached, whichever of the two is asked for
    // This Blocker comes after the button and so takes the press from it, yet the button must
    // still light up.
    thing.Add<Blocker>();
    Play("at 1 1");
    Assert.True(thing.Tint.R > 1);   // the button is lit
    Make("""<Panel size="10 10"/>""");
    Assert.False(HitTest.Reaches(thing.Get<Blocker>()!));
  }

  [Fact]
  public void Siblings_change_their_places_and_only_who_is_on_is_seen() {
    var top = Make("""<Group size="10 10"><Group id="a" is="Sign"/><Group id="b" is="Sign"/><Group id="c" is="Sign"/></Group>""");
    var (a, b, c) = (top.Children[0], top.Children[1], top.Children[2]);
    a.MoveToLast();
    Assert.Equal("b c a", Seen());
    a.SiblingIndex = 1;
    Assert.Equal("b a c", Seen());
    c.MoveToFirst();
    c.SetParent(top);   // where it stands already
    Assert.Equal("c b a", Seen());
    b.Get<Sign>()!.Enabled = false;
    Assert.Equal("c a", Seen());
    b.Get<Sign>()!.Enabled = true;
    // Here the component goes and its object stays, whereas c goes as a whole: it is still seen
    // after .4 seconds and gone after .6.
    a.Get<Sign>()!.Destroy();
    c.Destroy(seconds: .5);
    Pass(.4);
    Assert.Equal("c b", Seen());
    Pass(.2);
    Assert.Equal("b", Seen());

    static string Seen() => string.Join(' ', Marks().Select(mark => mark.What));
  }

  [Fact]
  public void What_a_list_cuts_off_is_neither_seen_nor_pressed() {
    Make("""
      <Group size="20 20" clip="yes"><Group id="row" is="Sign Blocker" size="100 10"/></Group>
      """);
    // The row is noted at its full width, from -50 to 50; the cut is made by the marks around it.
    Assert.Equal("clip -10 -10 10 10, row -50 -5 50 5, end", Drawn());
    // The point 11 lies on the row but beyond the clip's edge at 10.
    Assert.Equal(["row", "row", null], Pressed());
    var row = HitTest.Find(Vector2.Zero)!;
    row.Shape = point => point.X > 5;
    Assert.Equal([null, "row", null], Pressed());
    row.Enabled = false;
    Assert.Equal([null, null, null], Pressed());

    static IEnumerable<string?> Pressed() => new[] { 4, 9, 11 }.Select(x => HitTest.Find(new(x, 0))?.Object.Name);
  }
}
