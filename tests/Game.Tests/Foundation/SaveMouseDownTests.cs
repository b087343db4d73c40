using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Tests.Game.Foundation;

public class SaveMouseDownTests {
  [Theory]
  [InlineData(.1, 0, true, "down up click")]
  [InlineData(.5, 0, true, "down hold up click")]
  [InlineData(.8, 0, true, "down hold up")]
  [InlineData(.1, 50, true, "down up")]
  [InlineData(.1, 0, false, "")]
  [InlineData(.1, 50, true, "down up click", true)]
  [InlineData(.8, 50, true, "down hold up", true)]
  public void A_press_is_a_click_a_hold_or_a_drag(double seconds, float way, bool interactable, string expected, bool byKey = false) {
    World.Start(DateTime.UnixEpoch);
    var thing = new SceneObject("Spin") { Size = new(200, 200) };
    var presses = thing.Add<SaveMouseDown>();
    presses.interactable = interactable;
    presses.Key = "Space";
    var heard = new List<string>();
    presses.DOWN.Add(() => heard.Add("down"));
    presses.HOLD.Add(() => heard.Add("hold"));
    presses.UP.Add(() => heard.Add("up"));
    presses.CLICK.Add(() => heard.Add("click"));

    var middle = Pointer.ToPixel(Vector2.Zero);
    Pointer.Enqueue(byKey ? new(InputKind.Key, Key: "Space") : new(InputKind.Press, middle));
    for (int i = 0; i < seconds / Clock.Step; i++) World.Update();
    Pointer.Enqueue(new(InputKind.Move, middle + new Vector2(way, 0)));
    Pointer.Enqueue(byKey ? new(InputKind.KeyRelease, Key: "Space") : new(InputKind.Release, middle + new Vector2(way, 0)));
    World.Update();
    Assert.Equal(expected, string.Join(' ', heard));
  }
}
