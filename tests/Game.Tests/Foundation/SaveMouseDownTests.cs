using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Tests.Game.Foundation;

public class SaveMouseDownTests {
  private readonly List<string> _heard = [];

  [Theory]
  [InlineData(.1, 0, true, "down up click")]
  [InlineData(.5, 0, true, "down hold up click")]
  [InlineData(.8, 0, true, "down hold up")]
  [InlineData(.1, 50, true, "down up")]
  [InlineData(0, 0, true, "down up click")]
  [InlineData(0, 0, true, "down up click", true)]
  [InlineData(.1, 0, false, "")]
  [InlineData(.1, 50, true, "down up click", true)]
  [InlineData(.8, 50, true, "down hold up", true)]
  public void A_press_is_a_click_a_hold_or_a_drag(double seconds, float way, bool interactable, string expected, bool byKey = false) {
    Spin().interactable = interactable;
    var middle = Pointer.ToPixel(Vector2.Zero);
    Pointer.Enqueue(byKey ? new(InputKind.Key, Key: "Space") : new(InputKind.Press, middle));
    for (int i = 0; i < seconds / Clock.Step; i++) World.Update();
    Pointer.Enqueue(new(InputKind.Move, middle + new Vector2(way, 0)));
    Pointer.Enqueue(byKey ? new(InputKind.KeyRelease, Key: "Space") : new(InputKind.Release, middle + new Vector2(way, 0)));
    World.Update();
    Assert.Equal(expected, string.Join(' ', _heard));
  }

  [Theory, MemberData(nameof(Hindrances))]
  public void A_press_comes_to_nothing_when_the_button_is_taken_away_and_none_begins_then(string hindrance, bool byKey) {
    var spin = Spin();
    var middle = Pointer.ToPixel(Vector2.Zero);
    InputEvent press = byKey ? new(InputKind.Key, Key: "Space") : new(InputKind.Press, middle);
    Pointer.Enqueue(press);
    World.Update();
    if (hindrance == "hidden") spin.Object.Active = false;
    else if (hindrance == "blocked") Pointer.IsBlocked = true;
    else new SceneObject("Cover") { Size = new(500, 500) }.Add<Blocker>();
    Frames.Wait(.3);
    Pointer.Enqueue(press with { Kind = byKey ? InputKind.KeyRelease : InputKind.Release });
    Pointer.Enqueue(press);
    Frames.Wait(1);
    Assert.Equal("down up", string.Join(' ', _heard));
  }

  [Theory]
  [InlineData(InputKind.KeyRelease, false, "down")]
  [InlineData(InputKind.FocusLost, true, "down up")]
  [InlineData(InputKind.FocusLost, true, "down up", false)]
  public void A_press_that_is_let_go_unheard_becomes_no_hold(InputKind end, bool interactable, string expected, bool byKey = true) {
    var spin = Spin();
    Pointer.Enqueue(new(InputKind.Move, Pointer.ToPixel(Vector2.One)));
    Pointer.Enqueue(byKey ? new(InputKind.Key, Key: "Space") : new(InputKind.Press, Pointer.ToPixel(Vector2.One)));
    World.Update();
    spin.interactable = interactable;
    Pointer.Enqueue(new(end, Key: "Space"));
    World.Update();
    Assert.Equal(interactable, Pointer.IsInvited);
    spin.interactable = true;
    Frames.Wait(1);
    Assert.Equal(expected, string.Join(' ', _heard));
  }

  [Fact]
  public void Whoever_presses_a_key_twice_to_close_a_window_presses_nothing_beneath_it() {
    Spin();
    var window = new SceneObject("Window") { Size = new(500, 500) }.Add<SaveMouseDown>();
    window.Key = "Space";
    window.CLICK.Add(() => window.Object.Active = false);
    PressKey();
    Frames.Wait(.1);
    PressKey();
    Assert.Empty(_heard);
    Frames.Wait(.3);
    PressKey();
    Assert.Equal("down up click", string.Join(' ', _heard));

    static void PressKey() {
      Pointer.Enqueue(new(InputKind.Key, Key: "Space"));
      Pointer.Enqueue(new(InputKind.KeyRelease, Key: "Space"));
      World.Update();
    }
  }

  public static MatrixTheoryData<string, bool> Hindrances => new(["hidden", "blocked", "covered"], [false, true]);

  private SaveMouseDown Spin() {
    World.Start(DateTime.UnixEpoch);
    var thing = new SceneObject("Spin") { Size = new(200, 200) };
    var presses = thing.Add<SaveMouseDown>();
    presses.Key = "Space";
    presses.DOWN.Add(() => _heard.Add("down"));
    presses.HOLD.Add(() => _heard.Add("hold"));
    presses.UP.Add(() => _heard.Add("up"));
    presses.CLICK.Add(() => _heard.Add("click"));
    return presses;
  }
}
