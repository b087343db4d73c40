/*
 * Lists are built from markup, moved by wheel, hand, tween or code, and asked where their content
 * stands. Positions are measured from the middle, so content of 2000 in a window of 400 can go
 * (2000 - 400) / 2 = 800 either way. The content holds a button as large as itself, which shows
 * whether a press still counts as a click. After most stories Pass lets the motion run out before
 * the place is compared.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Motion;

namespace Morvane.Tests.Engine.Input;

/// <summary>A window of 400 by 400 onto content of 2000, which can move by 800 either way.</summary>
public sealed class ScrollViewTests : Stage {
  private static ScrollView List(string attributes) {
    // The direction is taken from the attributes' text, so that the content is long on the axis
    // along which the list scrolls.
    bool isVertical = attributes.Contains("Vertical");
    return Make($"""
      <Group is="ScrollView" size="400 400" clip="yes" {attributes}>
        <Group id="Content" size="{(isVertical ? "400 2000" : "2000 400")}"><Button size="parent"/></Group>
      </Group>
      """).Get<ScrollView>()!;
  }

  private const string Column = "Vertical='yes' Horizontal='no'", Row = "";

  /// <summary>
  /// A turn of the wheel moves a column by 90, a row by 130 and a stepped list by one step; twenty
  /// turns stop at 800. A drag counts from where it is noticed: from 20 to 70 is 50, while 8 is too
  /// little to start one. A step of 100 rounds a drag of 60 up and one of 40 down. At scale 2, a
  /// hand's way of 100 moves the content by 50. The pause before a release takes the speed away, so
  /// nothing runs on.
  /// </summary>
  [Theory]
  [InlineData(Column, "wheel -1", 0, 90)]   // towards the player: what lies further down comes up
  [InlineData(Column, "wheel 1", 0, -90)]
  [InlineData(Row, "wheel -1", -130, 0)]
  [InlineData(Row, "wheel -1, wheel -1", -260, 0)]
  [InlineData(Column, "wheel -20", 0, 800)]
  [InlineData(Row, "wheel 20", 800, 0)]
  [InlineData("Step='100'", "wheel -1", -100, 0)]
  [InlineData(Column, "press, at 0 8, release", 0, 0)]
  [InlineData(Column, "press, at 0 20, at 0 70, pass 1, release", 0, 50)]
  [InlineData(Row, "press, at 20 0, at 70 30, pass 1, release", 50, 0)]
  [InlineData(Row, "press, at 0 20, at 0 70, pass 1, release", 0, 0)]
  [InlineData("Step='100'", "press, at 20 0, at 80 0, pass 1, release", 100, 0)]
  [InlineData("Step='100'", "press, at 20 0, at 60 0, pass 1, release", 0, 0)]
  [InlineData(Row, "wheel 20, pass 1, press, at 20 0, at 300 0, pass 1, release", 800, 0)]
  [InlineData(Row, "wheel -20, pass 1, press, at -20 0, at -300 0, pass 1, release", -800, 0)]
  [InlineData("scale='2'", "press, at 20 0, at 120 0, pass 1, release", 50, 0)]
  [InlineData(Row, "at 300 0, wheel -1", 0, 0)]
  [InlineData("Enabled='no'", "press, at 20 0, at 70 0, release, wheel -1", 0, 0)]
  public void A_list_comes_to_rest(string attributes, string story, float x, float y) {
    var list = List(attributes);
    // The pointer must first be over the list, or the wheel wouldn't reach it.
    Play("at 0 0, " + story);
    Pass(3);
    Assert.Equal(new(x, y), list.Content.At);
    Assert.False(list.IsMoving);
  }

  /// <summary>
  /// A stepped list caught between two places goes to the nearer one, at most half of its step of
  /// 100, hence 50.
  /// </summary>
  [Theory]
  [InlineData(Row, 1)]
  [InlineData("Step='100'", 50)]   // it rests where none of its things is cut off
  public void It_follows_the_hand_runs_on_and_can_be_caught(string attributes, float wayToRest) {
    var list = List(attributes);
    int clicks = 0;
    list.Content.GetInChildren<Button>()!.Click.Add(() => clicks++);
    Play("at 0 0, press, at -20 0, at -60 0, at -100 0, at -140 0");
    // The hand went from -20 to -140 after the drag was noticed, which makes 120.
    Assert.Equal(-120, list.Content.At.X, .01f);
    Assert.True(list.IsDragged);
    Play("release");
    Pass(.2);
    float caught = list.Content.At.X;
    Assert.InRange(caught, -700, -200);
    // Pressing alone must stop the list, and it stays put as long as the press is held.
    Play("press");
    Pass(.5);
    Assert.Equal(caught, list.Content.At.X);
    Play("release");
    Pass(1);
    Assert.Equal(0, clicks);   // that press only stopped it
    Assert.InRange(list.Content.At.X, caught - wayToRest, caught + wayToRest);
    Play("press, release");
    Assert.Equal(1, clicks);
  }

  /// <summary>
  /// Movement across the list's direction doesn't scroll it, so the button still gets its click.
  /// After 1.5 seconds a list that was sent off is slow enough for a press to count instead of
  /// merely stopping it.
  /// </summary>
  [Theory]
  [InlineData(Row, "press, at 0 20, release", true)]
  [InlineData(Row, "press, at 20 0, release", false)]
  [InlineData(Column, "press, at 20 0, release", true)]
  [InlineData(Column, "press, at 0 20, release", false)]
  [InlineData(Row, "press, at -20 0, at -60 0, at -100 0, at -140 0, release, pass 1.5, press, release", true)]   // it hardly moves any more
  [InlineData(Row, "press, at -20 0, at -30 0, at -40 0, release, pass 1.5, press, release", true)]
  public void A_press_on_what_it_holds_counts_unless_it_moves_or_stops_the_list(string attributes, string story, bool counts) {
    bool isClicked = false;
    List(attributes).Content.GetInChildren<Button>()!.Click.Add(() => isClicked = true);
    Play("at 0 0, " + story);
    Assert.Equal(counts, isClicked);
  }

  [Fact]
  public void The_pointer_shows_a_hand_over_what_it_holds_but_not_beside_that() {
    // While it filled the content, no place beside it was left inside the window.
    List(Row).Content.GetInChildren<Button>()!.Object.FillsParent = false;
    Play("at 1 1");
    Assert.True(Pointer.IsInvited);
    Play("at 100 0");
    Assert.False(Pointer.IsInvited);
  }

  [Fact]
  public void A_hand_on_it_ends_the_way_on_which_it_was_sent() {
    var list = List(Column);
    // Left alone, the tween would go on setting the place for 0.7 seconds after the press.
    Tweens.Value(0, 1, 1, y => list.NormalizedY = y, list);
    Play("at 0 0, pass 0.3, press");
    float held = list.Content.At.Y;
    Pass(1);
    Assert.Equal(held, list.Content.At.Y);
  }

  [Fact]
  public void One_that_was_hidden_stands_still_when_it_comes_back() {
    var list = List(Row);
    Play("at 0 0, wheel -1, pass 0.05");
    float left = list.Content.At.X;
    // The goal is -130, so after 0.05 seconds at least half of the way is done, but not all of it.
    Assert.InRange(left, -129, -65);   // most of the way at once
    Assert.True(list.IsMoving);
    // Hiding drops the rest of the way, so the list doesn't go on to -130 when it is shown again.
    list.Object.Active = false;
    list.Object.Active = true;
    Pass(1);
    Assert.Equal(left, list.Content.At.X);
  }

  [Theory]
  [InlineData(Row, 20, 1, 0)]
  [InlineData(Column, -20, 0, 1)]
  public void Beyond_its_end_it_follows_ever_less(string attributes, int turns, int x, int y) {
    var list = List(attributes);
    Play($"wheel {turns}, pass 0.2");
    Assert.InRange(list.Content.At.Length(), 1, 800);   // the wheel never turns it so far
    // The drag is noticed at 20, so the hand pulls 100 beyond the end here and another 100 in the
    // next step. Each time only the part above 800 is measured, and the second must be the
    // smaller.
    Play($"pass 2, at 0 0, press, at {20 * x} {20 * y}, at {120 * x} {120 * y}");
    float first = list.Content.At.Length() - 800;
    Play($"at {220 * x} {220 * y}");
    float second = list.Content.At.Length() - 800 - first;
    Assert.True(first is > 20 and < 60 && second > 5 && second < first);
    // At the end itself the share is 0, so beyond it the value turns negative.
    Assert.True(list.Normalized.X < 0 || list.Normalized.Y < 0);
  }

  [Fact]
  public void Its_place_is_told_from_the_left_and_from_the_bottom() {
    var list = List(Column);
    list.NormalizedY = 1;
    Assert.Equal((-800, 1), (list.Content.At.Y, list.NormalizedY));
    // A quarter from the bottom is 800 - .25 * 1600 = 400.
    list.NormalizedY = .25f;
    Assert.Equal(400, list.Content.At.Y);
    // Across its direction a column has no room, so 50 becomes 0, and -900 is held at -800.
    Assert.Equal(new(0, -800), list.Inside(new(50, -900)));
    list.Content.LocalScale = new(2, 2, 1);
    // Doubled, the content is 800 by 4000, which leaves (800 - 400) / 2 = 200 and (4000 - 400) / 2
    // = 1800 either way.
    Assert.Equal((new(-200, -1800), new(200, 1800)), (list.Inside(new(-9000)), list.Inside(new(9000))));
    list.Content.LocalScale = Vector3.One;
    float told = 0;
    // Listeners get the content's place, not its share of the way, and they get it during the next
    // update.
    list.ValueChanged.Add(at => told = at.Y);
    World.Update();
    Assert.Equal(400, told);
    // Once something listens to the wheel, the turn goes there and the list stays where it is.
    list.Wheel.Add(turn => told = turn);
    Play("wheel -1");
    Pass(1);
    Assert.Equal((-1, 400), (told, list.Content.At.Y));

    // Content smaller than the window can't scroll and rests at the start: (400 - 100) / 2 = 150
    // up. At double scale it is 200 high, which leaves 100.
    list.Content.Size = new(400, 100);   // few things stand at the top
    Pass(3);
    Assert.Equal((150, 0), (list.Content.At.Y, list.NormalizedY));
    list.Content.LocalScale = new(2, 2, 1);
    Pass(3);
    Assert.Equal(100, list.Content.At.Y);

    var row = List(Row);
    row.Content.At = new(800, 0);
    Assert.Equal(0, row.Normalized.X);
    row.Content.Size = new(100, 400);   // or at the left
    // With nothing to scroll, the wheel can't move the row away from its left edge, at -(400 -
    // 100) / 2 = -150.
    Play("wheel -1");
    Pass(3);
    Assert.Equal(-150, row.Content.At.X);
    row.Content.LocalScale = new(2, 2, 1);
    Pass(3);
    Assert.Equal(-100, row.Content.At.X);
  }
}
