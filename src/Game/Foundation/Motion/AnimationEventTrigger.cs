/*
 * Receive picks a signal by the runtime type of the value that an event carries, by way of the
 * OnAnimationEvent overloads. Those can also be called directly, and all end in Tell, which logs
 * the value before it dispatches it.
 */
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Motion;

/// <summary>Passes on the events of the clips that an <see cref="AnimationBasic"/> plays on the same object.</summary>
public sealed class AnimationEventTrigger : Component {
  public readonly Signal<int> _IntCallback = new();
  public readonly Signal<string> _StringCallback = new();
  public readonly Signal<float> _FloatCallback = new();

  /// <summary>For the events that carry no value.</summary>
  public readonly Signal<ClipEvent> _AnEventCallback = new();

  public void OnAnimationEvent(int value) => Tell("int", _IntCallback, value);

  public void OnAnimationEvent(string value) => Tell("string", _StringCallback, value);

  public void OnAnimationEvent(float value) => Tell("float", _FloatCallback, value);

  public void OnAnimationEvent(ClipEvent value) => Tell("event", _AnEventCallback, value);

  /// <summary>
  /// A boxed 3 goes to the int listeners and 3f to the float ones, with no conversion between them.
  /// Null or a value of another type, such as a bool, falls through to the last branch, which
  /// passes the whole event.
  /// </summary>
  internal void Receive(ClipEvent passed) {
    if (passed.Value is int whole) OnAnimationEvent(whole);
    else if (passed.Value is float number) OnAnimationEvent(number);
    else if (passed.Value is string text) OnAnimationEvent(text);
    else OnAnimationEvent(passed);
  }

  private static void Tell<T>(string kind, Signal<T> listeners, T value) {
    Log.Debug($"{kind} {value}");
    listeners.Dispatch(value);
  }
}
