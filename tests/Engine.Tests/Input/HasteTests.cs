/*
 * Two main buttons lie on the same spot, and the upper one hides itself when clicked, so a hasty
 * second press would fall through to the lower one. Stories of presses, keys and pauses are
 * played, and _pressed records which button's handlers ran. The tests thereby fix when a press
 * counts as the second of a pair and what may change that.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Time;

namespace Morvane.Tests.Engine.Input;

/// <summary>A question that its answer closes, and beneath it a door.</summary>
public sealed class HasteTests : Stage {
  private readonly List<string> _pressed = [];
  private readonly Button _door, _yes;

  public HasteTests() {
    // With the two clocks apart, a wait measured on the wrong one would show in the results.
    Clock.Scale = 3;
    Pass(1);   // game time has run ahead
    Clock.Scale = 1;
    _door = Make("<Button size='100 100' IsMain='yes'/>").Get<Button>()!;
    // Made after the door, it lies above it and takes the press as long as it is active.
    _yes = Make("<Button size='100 100' IsMain='yes'/>").Get<Button>()!;
    _door.Click.Add(() => _pressed.Add("door"));
    _yes.Click.Add(() => {
      _pressed.Add("yes");
      _yes.Object.Active = false;
    });
  }

  /// <summary>
  /// A pause of 0.4, a move of 30, or a change from key to mouse makes the next press a first one
  /// again. Quick presses on the same thing count, hence three doors in a row.
  /// </summary>
  [Theory]
  [InlineData("press, release, press, release", "yes")]
  [InlineData("press, release, pass 0.4, press, release", "yes door")]
  [InlineData("press, release, at 30 0, press, release", "yes door")]
  [InlineData("press, release, pass 0.4, press, release, press, release, press, release", "yes door door door")]
  [InlineData("key Enter, key Enter", "yes")]
  [InlineData("key Enter, pass 0.4, key Enter, key Enter", "yes door door")]
  [InlineData("key Enter, press, release", "yes door")]
  public void The_second_press_of_a_double_click_reaches_only_what_the_first_one_met(string story, string pressed) {
    Play(story);
    Assert.Equal(pressed, string.Join(' ', _pressed));
  }

  [Theory]
  [InlineData(true, "yes door")]
  [InlineData(false, "yes")]   // what another thing was pressed for
  public void What_a_thing_was_pressed_for_may_move_to_another_one(bool isIts, string pressed) {
    // This runs after the handler that hides the button. Naming the door as the old owner changes
    // nothing, since the first press was for the other button.
    _yes.Click.Add(() => Haste.Replace(isIts ? _yes : _door, _door));
    Play("press, release, press, release");
    Assert.Equal(pressed, string.Join(' ', _pressed));
  }

  /// <summary>
  /// The third press comes only 0.2 after the second, yet counts as a first, because a refused
  /// press starts no new pair.
  /// </summary>
  [Fact]
  public void A_second_press_that_is_refused_keeps_no_other_back() {
    _yes.Object.Active = false;
    _door.Down.Add(() => {
      _pressed.Add(Haste.IsSecond ? "second" : "first");
      if (Haste.IsSecond) Haste.Refuse();
    });
    Play("press, pass 0.2, press, pass 0.2, press");
    Assert.Equal(["first", "second", "first"], _pressed);
  }

  [Fact]
  public void What_comes_by_itself_takes_no_press_at_once_but_what_the_player_calls_does() {
    Pass(.1);
    Haste.Surprise();
    Play("press, release, key Enter");
    Assert.Empty(_pressed);
    Play("pass 0.3, press, release");
    // Called while the player's own press is being handled, Surprise must hold nothing back, so
    // both of the quick presses below arrive.
    _door.Down.AddOnce(Haste.Surprise);
    _door.Click.AddOnce(Haste.Surprise);
    Play("pass 0.4, press, release, press, release");
    Assert.Equal(["yes", "door", "door"], _pressed);
  }
}
