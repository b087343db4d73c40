/*
 * Drives a real window with SDL events and checks what reaches the engine's input, the scene and
 * the window itself. Tell pushes one event and lets the window run for a single update, so a test
 * can look at the result after each. Other tests give Run their own update and draw actions to
 * count steps and pictures. Each test has its own window from the field below, closed by Dispose.
 */
using System.Diagnostics;
using Morvane.Engine;
using Morvane.Engine.Input;
using Morvane.Engine.Time;
using Morvane.Engine.Window;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Morvane.Tests.Engine;

public sealed unsafe class WindowTests : IDisposable {
  private readonly UnseenWindow _scene = new();

  public void Dispose() => _scene.Dispose();

  /// <summary>The system tells of something, and the game takes its next step.</summary>
  private void Tell(SDL_Event what) {
    // SDL copies the event into its queue, so a pointer to the parameter is enough.
    SDL_PushEvent(&what);
    // The update comes before Close, so the scene has seen the event when the run ends after this
    // one step.
    _scene.Window.Run(() => {
      World.Update();
      _scene.Window.Close();
    }, World.Draw);
  }

  /// <summary>
  /// SDL gives the state of the key beside the type of the event, so down is derived from it.
  /// </summary>
  private static SDL_Event Key(SDL_EventType type, SDL_Keycode key, bool repeats = false, SDL_Keymod with = 0) =>
    new() { key = new() { type = type, key = key, repeat = repeats, mod = with, down = type == SDL_EVENT_KEY_DOWN } };

  /// <summary>
  /// x and y count from the window's upper left corner, while the scene counts from its middle with
  /// y going up: 440, 240 becomes 40, 0.
  /// </summary>
  private static SDL_Event Mouse(SDL_EventType type, SDLButton button, float x, float y) =>
    new() { button = new() { type = type, button = (byte)button, x = x, y = y, down = type == SDL_EVENT_MOUSE_BUTTON_DOWN } };

  [Fact]
  public void What_the_system_tells_reaches_the_scene() {
    var list = new SceneObject("List") { Size = new(400, 400) };
    // Wider than the list but no higher, so the content can only scroll sideways, and both
    // directions of the wheel move it in x.
    var content = new SceneObject("Content", list) { Size = new(2000, 400) };
    list.Add(new ScrollView { Content = content, Step = 100 });
    var turns = new List<bool>();
    Desktop.HasFocus = true;   // whatever the window of another test has left
    Desktop.FocusChanged.Add(turns.Add);
    (string What, SDL_Event Event, Func<object> Look, object Seen)[] reports = [
      ("move", new() { motion = new() { type = SDL_EVENT_MOUSE_MOTION, x = 450, y = 140 } }, () => Pointer.Position, new Vector2(50, 100)),
      ("press", Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, SDLButton.SDL_BUTTON_LEFT, 440, 240),
        () => (Pointer.WasPressed, Pointer.Position), (true, new Vector2(40, 0))),
      ("release", Mouse(SDL_EVENT_MOUSE_BUTTON_UP, SDLButton.SDL_BUTTON_LEFT, 441, 240),
        () => (Pointer.WasPressed, Pointer.Position), (false, new Vector2(41, 0))),
      ("right button", Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, SDLButton.SDL_BUTTON_RIGHT, 440, 240), () => Pointer.WasPressed, false),
      ("enter among the numbers", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_KP_ENTER), () => Keys.WasPressed("Enter"), true),
      ("wheel", new() { wheel = new() { type = SDL_EVENT_MOUSE_WHEEL, y = -1 } }, () => Rest(content), -100f),
      ("wheel to the right", new() { wheel = new() { type = SDL_EVENT_MOUSE_WHEEL, x = 1 } }, () => Rest(content), -200f),
      ("key", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_F), () => Keys.WasPressed("F"), true),
      ("key that is held", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_H, repeats: true), () => Keys.WasPressed("H"), false),
      ("key of the desktop", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_G, with: SDL_Keymod.SDL_KMOD_LCTRL), () => Keys.WasPressed("G"), false),
      ("enter", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_RETURN), () => Keys.WasPressed("Enter"), true),
      ("full screen", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_F11), () => _scene.Window.Place.IsFullScreen, true),
      ("and back", Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_RETURN, with: SDL_Keymod.SDL_KMOD_LALT), () => _scene.Window.Place.IsFullScreen, false),
      ("finger", new() { tfinger = new() { type = SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)7, x = .5f, y = .25f } },
        () => Touches.Points.Single(), new Vector2(0, 120)),
      ("finger that leaves", new() { tfinger = new() { type = SDL_EVENT_FINGER_UP, fingerID = (SDL_FingerID)7 } }, () => Touches.Points.Count, 0),
      ("finger again", new() { tfinger = new() { type = SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)7 } }, () => Touches.Points.Count, 1),
      ("finger that the system takes", new() { tfinger = new() { type = SDL_EVENT_FINGER_CANCELED, fingerID = (SDL_FingerID)7 } },
        () => Touches.Points.Count, 0),
      ("pointer that leaves", new() { window = new() { type = SDL_EVENT_WINDOW_MOUSE_LEAVE } }, () => Pointer.Position.X < -1000, true),
      ("another program", new() { window = new() { type = SDL_EVENT_WINDOW_FOCUS_LOST } }, () => Desktop.HasFocus, false),
      ("still there", new() { window = new() { type = SDL_EVENT_WINDOW_FOCUS_LOST } }, () => Desktop.HasFocus, false),
      ("back from it", new() { window = new() { type = SDL_EVENT_WINDOW_FOCUS_GAINED } }, () => Desktop.HasFocus, true),
    ];
    // The order matters, as each report builds on what the earlier ones left: the second wheel
    // goes on from -100 to -200, Alt+Enter leaves the full screen that F11 began, and a finger
    // must be down before it can leave.
    foreach (var (what, report, look, seen) in reports) {
      Tell(report);
      // The name is compared along with the value, so that a failure tells which report it was.
      Assert.Equal((what, seen), (what, look()));
    }
    // Losing the focus twice is one change, so the listener hears two turns from three events.
    Assert.Equal([false, true], turns);

    static object Rest(SceneObject content) {
      // Scrolling takes a while; these updates let it come to rest before the position is read.
      for (int i = 0; i < 150; i++) World.Update();
      return content.At.X;
    }
  }

  [Fact]
  public void Time_goes_no_faster_than_the_player_s_and_catches_up_after_a_hold_up() {
    // since counts the updates after the last picture, and most keeps the highest such count.
    int updates = 0, since = 0, most = 0;
    var watch = Stopwatch.StartNew();
    _scene.Window.Run(() => {
      since++;
      // The hold-up leaves many updates due at once. They must come several in a row without a
      // picture, yet no more than 17.
      if (++updates == 10) Thread.Sleep(400);
      if (updates == 60) _scene.Window.Close();
    }, _ => (most, since) = (Math.Max(most, since), 0));
    // Sixty updates may not be done in less than the time of 58 steps, so catching up never runs
    // ahead of the player's clock.
    Assert.True(watch.Elapsed.TotalSeconds > 58 * Clock.Step, $"{updates} updates in {watch.Elapsed}");
    Assert.InRange(most, 5, 17);

    updates = 0;
    _scene.Window.Run(() => {
      // The hold-up leaves further updates due, but the second one closes the window and must be
      // the last.
      if (++updates == 1) Thread.Sleep(100);
      else _scene.Window.Close();
    }, _ => { });
    Assert.Equal(2, updates);   // what is over catches up no more
  }

  [Fact]
  public void What_is_held_presses_when_it_is_let_go_but_not_when_another_program_takes_over() {
    int presses = 0;
    // As the main button it also answers the space bar, without the pointer being over it.
    var button = new Button { IsMain = true };
    new SceneObject("Spin") { Size = new(80, 80) }.Add(button);
    button.Click.Add(() => presses++);
    Tell(Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_SPACE));
    Tell(Key(SDL_EVENT_KEY_UP, SDL_Keycode.SDLK_SPACE));
    Assert.Equal(1, presses);
    Tell(Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, SDLButton.SDL_BUTTON_LEFT, 400, 240));
    // Comes between press and release, so the release that follows must not count as a click.
    Tell(new() { window = new() { type = SDL_EVENT_WINDOW_FOCUS_LOST } });
    Tell(Mouse(SDL_EVENT_MOUSE_BUTTON_UP, SDLButton.SDL_BUTTON_LEFT, 400, 240));
    Assert.Equal(1, presses);
    Tell(Key(SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_SPACE));
    // Hiding the window while the key is held drops the press just as the loss of focus did.
    SDL_HideWindow(SDL_GetKeyboardFocus());
    Tell(Key(SDL_EVENT_KEY_UP, SDL_Keycode.SDLK_SPACE));
    Assert.Equal(1, presses);
  }

  [Fact]
  public void The_system_makes_texts_of_keys_only_while_a_field_has_the_cursor() {
    var room = new SceneObject("Room");
    var field = new TextField { Label = new(), Cursor = new("Cursor", room) };
    // Label and field share one object of 200 by 40 in the middle, which covers 300 to 500 of the
    // window's width. A click at 400 thus enters the field, and one at 10 misses or leaves it.
    new SceneObject("Name", room) { Size = new(200, 40) }.Add(field.Label).Object.Add(field);
    List<bool> accepts = [];
    foreach (int x in new[] { 10, 400, 10 }) {
      Tell(Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, SDLButton.SDL_BUTTON_LEFT, x, 240));
      Tell(Mouse(SDL_EVENT_MOUSE_BUTTON_UP, SDLButton.SDL_BUTTON_LEFT, x, 240));
      // Read after each whole click: off before the field is entered, on while it has the cursor,
      // off again after it is left.
      accepts.Add(SDL_TextInputActive(SDL_GetKeyboardFocus()));
    }
    Assert.Equal([false, true, false], accepts);
  }

  [Fact]
  public void A_pointer_at_rest_is_over_what_comes_beneath_it() {
    // The pointer is put in place before the button exists and does not move again.
    Tell(new() { motion = new() { type = SDL_EVENT_MOUSE_MOTION, x = 400, y = 240 } });
    new SceneObject("Spin") { Size = new(80, 80) }.Add<Button>();
    // An empty event brings no news; it only lets the world take a step and look again at what
    // lies under the pointer.
    Tell(default);
    Assert.True(Pointer.IsInvited);
  }

  [Fact]
  public void Beside_another_program_every_second_picture_is_shown() {
    SDL_HideWindow(SDL_GetKeyboardFocus());
    int updates = 0, pictures = 0;
    _scene.Window.Run(() => {
      if (++updates == 20) _scene.Window.Close();
    }, _ => pictures++);
    // One picture per update would give about 20. The range leaves room for timing but still rules
    // that out.
    Assert.InRange(pictures, 1, 15);
  }

  [Fact]
  public void The_player_closes_the_window() {
    var quit = new SDL_Event { quit = new() { type = SDL_EVENT_QUIT } };
    // Waits in the queue before the run begins, so the loop has to end by itself.
    SDL_PushEvent(&quit);
    int updates = 0;
    _scene.Window.Run(() => {
      // A way out in case the event is ignored: the test then fails with 50 updates instead of
      // running on for ever.
      if (++updates == 50) _scene.Window.Close();
    }, World.Draw);
    Assert.InRange(updates, 0, 49);
  }

  [Fact]
  public void Only_pages_of_the_web_are_opened() {
    var faults = new List<string>();
    // Refused addresses are reported here rather than thrown, so the loop gets through all four.
    Faults.Sink = (error, _) => faults.Add(error.Message);
    foreach (string address in new[] { "", "https://example.com", "file:///bin/sh", "calc.exe" }) Desktop.OpenPage(address);
    // The sink is shared by all tests, so it is taken away again.
    Faults.Sink = null;
    Assert.Equal(2, faults.Count);
  }

  /// <summary>The desktop has 1024 × 768 units, of which title bar and lower edge may take 20 each.</summary>
  [Fact]
  public void A_window_of_an_earlier_day_finds_its_place_on_today_s_desktop() {
    (WindowPlace Before, WindowPlace Today)[] places = [
      (new(900, 500), new(900, 500)),
      (new(900, 500, X: 50, Y: 60), new(900, 500, X: 50, Y: 60)),
      (new(900, 500, X: -500, Y: 9000), new(900, 500, X: 0, Y: 248)),
      (new(900, 500, X: 600, Y: 0), new(900, 500, X: 124, Y: 20)),
      (new(3000, 2000, X: 30, Y: 30, IsMaximized: true), new(1024, 728, X: 0, Y: 20, IsMaximized: true)),
      (new(100, 100, IsFullScreen: true), new(800, 480, IsFullScreen: true)),
    ];
    // With 20 taken at the top and at the bottom, 728 of the 768 units remain. A window 500 high
    // can stand no lower than 748 - 500 = 248, and one 900 wide no further right than 1024 - 900 =
    // 124. Sizes are held between 800 by 480 and 1024 by 728, and a position that was not given
    // stays open.
    foreach (var (before, today) in places) Assert.Equal(today, GameWindow.Fitting(before));
  }
}
