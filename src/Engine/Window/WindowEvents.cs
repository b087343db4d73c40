using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using Morvane.Engine.Audio;
using Morvane.Engine.Input;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Morvane.Engine.Window;

/// <summary>Hands what the system reports to the scene, event by event and in their order: no press is too short.</summary>
internal sealed unsafe class WindowEvents {
  private static readonly Vector2 Outside = new(-1e5f);

  /// <summary>What is pressed together with one of these is meant for the desktop.</summary>
  private const SDL_Keymod DesktopKeys = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI;

  /// <summary>Set only while the system has the say: so it never begins a frame within another one.</summary>
  private static Action? _whileHeld;
  private static ExceptionDispatchInfo? _fault;

  private readonly SystemWindow _window;

  public WindowEvents(SystemWindow window) {
    _window = window;
    SDL_AddEventWatch(&Watch, userdata: 0);
  }

  /// <summary>The player wants the window closed.</summary>
  public bool WantsToClose { get; private set; }

  /// <param name="whileHeld">
  /// Does all for a frame. Windows doesn't return as long as the player holds the title bar or an edge, and asks for pictures meanwhile.
  /// </param>
  public void Collect(Action whileHeld) {
    for (SDL_Event next; Poll(&next, whileHeld);) Pass(next);
  }

  private static bool Poll(SDL_Event* next, Action whileHeld) {
    _whileHeld = whileHeld;
    bool isOne = SDL_PollEvent(next);
    _whileHeld = null;
    _fault?.Throw();
    return isOne;
  }

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static SDLBool Watch(nint _, SDL_Event* what) {
    if (what->Type != SDL_EVENT_WINDOW_EXPOSED || what->window.data1 == 0 || _whileHeld is not { } advance) return true;
    _whileHeld = null;
    try {
      advance();
      _whileHeld = advance;
    } catch (Exception error) {
      _fault = ExceptionDispatchInfo.Capture(error);   // it can't pass through the system's code
    }
    return true;
  }

  private void Pass(in SDL_Event what) {
    switch (what.Type) {
      case SDL_EVENT_QUIT:
        WantsToClose = true;
        break;
      case SDL_EVENT_MOUSE_MOTION:
        Pointer.Enqueue(new(InputKind.Move, Pixel(what.motion.x, what.motion.y)));
        break;
      case SDL_EVENT_WINDOW_MOUSE_LEAVE when SDL_GetMouseState(null, null) == 0:
        Pointer.Enqueue(new(InputKind.Move, Outside));
        break;
      case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
        Pointer.Enqueue(new(what.button.down ? InputKind.Press : InputKind.Release, Pixel(what.button.x, what.button.y)));
        break;
      case SDL_EVENT_MOUSE_WHEEL:
        Pointer.Enqueue(new(InputKind.Wheel, Amount: Math.Abs(what.wheel.x) > Math.Abs(what.wheel.y) ? -what.wheel.x : what.wheel.y));
        break;
      case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION:
        Touches.Set((ulong)what.tfinger.fingerID, Pointer.ToWorld(new Vector2(what.tfinger.x, what.tfinger.y) * Scene.World.ScreenSize));
        break;
      case SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
        Touches.Lift((ulong)what.tfinger.fingerID);
        break;
      case SDL_EVENT_KEY_DOWN when !what.key.repeat:
        if (IsFullScreenKey(what.key)) _window.ToggleFullScreen();
        else if ((what.key.mod & DesktopKeys) == 0) Pointer.Enqueue(new(InputKind.Key, Key: NameOf(what.key.key)));
        break;
      // The system lets go of all keys when another program gets them; that is no release that should press anything.
      case SDL_EVENT_KEY_UP:
        Pointer.Enqueue(new(SDL_GetKeyboardFocus() == null ? InputKind.FocusLost : InputKind.KeyRelease, Key: NameOf(what.key.key)));
        break;
      case SDL_EVENT_TEXT_INPUT:
        Pointer.Enqueue(new(InputKind.Text, Key: what.text.GetText() ?? ""));
        break;
      case SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EVENT_WINDOW_FOCUS_LOST:
        Desktop.HasFocus = what.Type == SDL_EVENT_WINDOW_FOCUS_GAINED;
        if (!Desktop.HasFocus) Pointer.Enqueue(new(InputKind.FocusLost));
        break;
      case SDL_EVENT_AUDIO_DEVICE_ADDED when !what.adevice.recording:
        AudioDevice.FindNewDevice();
        break;
    }
  }

  private Vector2 Pixel(float x, float y) => new Vector2(x, y) * _window.Density;

  private static bool IsFullScreenKey(in SDL_KeyboardEvent press) =>
    press.key == SDL_Keycode.SDLK_F11 || NameOf(press.key) == "Enter" && (press.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

  private static string NameOf(SDL_Keycode key) =>
    key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER ? "Enter" : SDL_GetKeyName(key) ?? "";
}
