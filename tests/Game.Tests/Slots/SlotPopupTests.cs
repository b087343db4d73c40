/*
 * Checks how a slot popup rises above the screens, holds back presses, closes and goes with its
 * machine, in a small scene without the whole game. The constructor starts the world and builds
 * the holder, a machine and a hidden popup in it. Show is a routine, run here by a host outside
 * the machine, so that destroying the machine does not take the host along. Frames.Wait moves the
 * routine on between the checks.
 */
using Morvane.Engine.Input;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

public sealed class SlotPopupTests : IDisposable {
  private readonly SceneObject _screens, _machine, _host;
  private readonly FreeSpinsPopup _popup;

  public SlotPopupTests() {
    World.Start(DateTime.UnixEpoch);
    _screens = new SceneObject("ScreenHolder");
    _screens.Add<ScreenHolder>();
    _host = new SceneObject("Routines");
    _host.Add<Host>();
    _machine = new SceneObject("Machine", _screens);
    var popup = new SceneObject("Popup", _machine);
    // Stands after the popup, so ending as the last child of the machine shows that the popup
    // really came back from elsewhere.
    _ = new SceneObject("Bar", _machine);
    _popup = (FreeSpinsPopup)popup.Add(new FreeSpinsPopup { PopupPanel = new SceneObject("Panel", popup) { At = new(10, 20) } });
    popup.Active = false;
  }

  public void Dispose() => World.Stop();

  [Fact]
  public void It_stands_above_everything_until_it_is_closed_and_can_come_again() {
    for (int showing = 1; showing <= 2; showing++) {
      // Moves the panel away, so that Show has to bring it back to (10, 20).
      _popup.PopupPanel.At = Vector2.Zero;
      var show = _host.Get<Host>()!.StartRoutine(_popup.Show());
      Assert.Same(_popup.Object, _screens.Children[^1]);
      Assert.Equal((new Vector2(10, 20), Vector3.Zero), (_popup.PopupPanel.At, _popup.PopupPanel.LocalScale));
      Frames.Wait(1);
      Assert.Equal((showing, 1f), (_popup.Shown, _popup.PopupPanel.LocalScale.X));
      // The count is the same at the second showing, so nothing is added to the popup twice.
      Assert.Equal(2, _popup.Object.Children.Count);
      Assert.False(show.IsDone);

      _popup.ClosePopup();
      Frames.Wait(.1);
      Assert.True(show.IsDone && !_popup.IsOpenned && !_popup.Object.Active);
      Assert.Same(_popup.Object, _machine.Children[^1]);
    }
  }

  [Fact]
  public void No_press_gets_past_it_or_reaches_it_at_once_and_the_automatic_test_closes_it() {
    _machine.At = new(0, 10);
    var spin = new SceneObject("Spin", _machine) { At = new(400, -200) }.Add<Button>();
    var go = new SceneObject("Go", _popup.PopupPanel).Add<Button>();
    go.IsMain = true;
    go.Click.Add(_popup.ClosePopup);
    _host.Get<Host>()!.StartRoutine(_popup.Show());
    Frames.Wait(.2);
    foreach (var kind in new[] { InputKind.Key, InputKind.KeyRelease }) Pointer.Enqueue(new(kind, Key: "Space"));
    Frames.Wait(3);
    // The key came 0.2 seconds after the start, too early for the main button, which would have
    // closed the popup.
    Assert.Equal((true, false), (_popup.IsOpenned, HitTest.Reaches(spin)));
    LevelEngineBoss.Instance.IS_AUTO_TEST_MODE = true;
    Frames.Wait(1);
    LevelEngineBoss.Instance.IS_AUTO_TEST_MODE = false;
    Assert.Equal((true, Vector2.Zero), (HitTest.Reaches(spin), _popup.Object.At));
  }

  [Fact]
  public void It_goes_with_its_machine() {
    _host.Get<Host>()!.StartRoutine(_popup.Show());
    Frames.Wait(1);
    // While it is shown the popup is a child of the holder and not of the machine, yet it has to
    // go too.
    _machine.Destroy();
    Frames.Wait(.1);
    Assert.True(_popup == null);
  }

  private sealed class Host : Component;

  private sealed class FreeSpinsPopup : SlotPopup {
    public int Shown { get; private set; }

    /// <summary>
    /// Being no iterator itself, it counts as soon as it is called and not at the first step of the
    /// routine.
    /// </summary>
    protected override System.Collections.IEnumerator OnShow() {
      Shown++;
      return base.OnShow();
    }
  }
}
