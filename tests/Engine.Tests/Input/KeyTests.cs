/*
 * Checks what the game itself can ask about input: keys that nothing in the scene has taken,
 * whether the pointer was pressed, and where the fingers are. Keys and presses are told until the
 * next World.Update, so the order of playing, asking and updating matters.
 */
using Morvane.Engine.Input;

namespace Morvane.Tests.Engine.Input;

public sealed class KeyTests : Stage {
  /// <summary>
  /// Two main buttons leave it open which is meant, so neither takes the key and the game gets it,
  /// as it does when the only button is switched off.
  /// </summary>
  [Theory]
  [InlineData("<Group/>", true)]
  [InlineData("<Button IsMain='yes' size='40 40'/>", false)]
  [InlineData("<Button IsMain='yes' size='40 40' Interactable='no'/>", true)]
  [InlineData("<Group><Button IsMain='yes' size='40 40'/><Button IsMain='yes' size='40 40' at='100 0'/></Group>", true)]   // which one?
  [InlineData("<Group is='TextField' size='40 40'><Text id='Label'/><Group id='Cursor'/></Group>", false)]
  public void A_key_that_presses_nothing_is_the_games_own_for_an_update(string scene, bool isItsOwn) {
    var field = Make(scene).Get<TextField>();
    // The field takes keys only once it has been pressed.
    if (field != null) Play("press, release");
    Play("key Enter");
    Assert.Equal((isItsOwn, false), (Keys.WasPressed("Enter"), Keys.WasPressed("Escape")));
    World.Update();
    Assert.False(Keys.WasPressed("Enter"));
    // Blocking the pointer silences keys too, even in a scene where the game would have got them.
    Pointer.IsBlocked = true;
    Play("key Enter");
    Assert.False(Keys.WasPressed("Enter"));
  }

  [Fact]
  public void A_press_is_told_for_an_update_and_fingers_in_their_order() {
    Play("press");
    Assert.True(Pointer.WasPressed);
    World.Update();
    Assert.False(Pointer.WasPressed);
    Play("release, press");   // the second of a double click
    Assert.False(Pointer.WasPressed);
    foreach (uint finger in new uint[] { 7, 3, 5 }) Touches.Set(finger, new(finger));
    // A finger that moves keeps its place in the order, so 7 stays ahead of 5 though its number is
    // higher.
    Touches.Set(7, new(70));
    Touches.Lift(3);
    Assert.Equal([new Vector2(70), new Vector2(5)], Touches.Points);
  }
}
