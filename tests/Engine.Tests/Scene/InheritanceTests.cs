/*
 * Checks how place, turn, scale, tint, opacity and size pass from an object to those below it.
 * Most expectations are the text of Drawn, which gives a picture's name, two opposite corners and,
 * where it isn't plain white, the tint; the world's places are read from the objects themselves.
 */
namespace Morvane.Tests.Engine.Scene;

public sealed class InheritanceTests : Stage {
  [Fact]
  public void What_happens_to_an_object_happens_to_all_below_it() {
    Assert.Equal("box 10 0 30 10", After(_ => { }));
    Assert.Equal("box 110 50 130 60", After(top => top.At = new(100, 50)));
    Assert.Equal("box 20 0 60 30", After(top => top.LocalScale = new(2, 3, 1)));
    // A quarter turn takes (x, y) to (-y, x), so the corners (10, 0) and (30, 10) come to (0, 10)
    // and (-10, 30).
    Assert.Equal("box 0 10 -10 30", After(top => top.LocalTurn = 90));
    Assert.Equal("box 5 0 15 10", After(top => top.LocalAngles = new(0, 60, 0)));   // as a coin turns
    Assert.Equal("box 10 0 30 5", After(top => top.LocalAngles = new(60, 0, 0)));
    Assert.Equal("box 10 0 30 10 tint 1 1 1 0.5", After(top => top.Opacity = .5f));
    Assert.Equal("box 10 0 30 10 tint 0.5 0 1 1", After(top => top.Tint = new(.5f, 0, 1)));
    Assert.Equal("box 10 0 30 10 tint 0.5 0 1 0.4", After(top => (top.Tint, top.Opacity) = (new(.5f, 0, 1), .4f)));
    // The coin's turn comes first and halves x, as the cosine of 60 degrees is .5; then (5, 0) and
    // (15, 10) are turned to (0, 5) and (-10, 15). The other way round it would give other
    // corners.
    Assert.Equal("box 0 5 -10 15", After(top => (top.LocalAngles, top.LocalTurn) = (new(0, 60, 0), 90)));
    Assert.Equal("", After(top => top.Opacity = 0));
    Assert.Equal("", After(top => top.Active = false));

    static string After(Action<SceneObject> change) {
      var top = Make("""<Group><Group at="10 0"><Image picture="box" pivot="0 0"/></Group></Group>""");
      Drawn();   // what was seen before must not stay
      change(top);
      string drawn = Drawn();
      top.Destroy();
      World.Update();
      return drawn;
    }
  }

  [Fact]
  public void Tints_meet_on_the_way_down_and_leave_those_beside_alone() {
    // Opacities multiply: .5 * .4 * .8 is .16, where .8 is the C of the colour. The image with
    // order 1 is drawn after the one outside, which must keep its .5 in between.
    Make("""
      <Group opacity=".5"><Group opacity=".4"><Image color="#F0FC"/><Image order="1"/></Group><Image/></Group>
      """);
    Assert.Equal("plain 0 0 0 0 tint 1 0 1 0.16, plain 0 0 0 0 tint 1 1 1 0.5, plain 0 0 0 0 tint 1 1 1 0.2", Drawn());
  }

  [Fact]
  public void A_place_in_the_world_is_found_again_from_wherever_the_object_hangs() {
    var room = new SceneObject("Room") { LocalPosition = new(100, 0, 3), LocalScale = new(2, 4, 1), LocalTurn = 90 };
    var thing = new SceneObject("Thing", room) { Position = new(60, 10, 5), Turn = 30, WorldScale = new(1, 1, 1) };
    // From the room the thing is (-40, 10, 2) away; turned back by 90 degrees that is (10, 40),
    // and divided by the scale (5, 10).
    Assert.Equal((new(5, 10, 2), -60, new(.5f, .25f, 1)), (Round(thing.LocalPosition), thing.LocalTurn, thing.LocalScale));
    Assert.Equal((new(60, 10, 5), 30, Vector3.One), (Round(thing.Position), thing.Turn, thing.WorldScale));
    Assert.Equal(new(7, 8, 0), Round(new(thing.ToLocal(thing.ToWorldPoint(new(7, 8))), 0)));
    thing.At = new(1, 1);
    // At sets x and y and leaves the depth alone.
    Assert.Equal(2, thing.LocalPosition.Z);

    static Vector3 Round(Vector3 place) => Vector3.Round(place * 100) / 100;
  }

  [Fact]
  public void What_fills_its_parent_grows_with_it() {
    // Neither the inner group nor the image has a size, so the 100 by 50 must come down through
    // both.
    var top = Make("""<Group size="100 50"><Group><Image pivot="0 1"/></Group></Group>""");
    Assert.Equal("plain 0 -50 100 0", Drawn());
    top.Size = new(30, 20);
    Assert.Equal("plain 0 -20 30 0", Drawn());
  }
}
