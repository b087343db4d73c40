/*
 * Turns the pointer's place along a track into a whole number from Least to Most. The input events
 * only raise or lower _isHeld; OnFrame does the work, reading the pointer while held and then
 * setting the knob from Value, so it jumps from step to step. Owners may change the limits at any
 * time.
 */
using Morvane.Engine.Input;

namespace Morvane.Game.City.Cards;

/// <summary>A knob that is pulled along its object to a whole number.</summary>
public sealed class Slider : Pressable {
  private int _value;
  private bool _isHeld;

  public SceneObject Knob;
  public int Least = 1, Most = 10;

  public int Value {
    // Held within the limits on reading, not on setting, so that limits and value can be set in
    // any order. The inner Max is needed because Math.Clamp throws when its upper limit is below
    // its lower one.
    get => Math.Clamp(_value, Least, Math.Max(Least, Most));
    set => _value = value;
  }

  protected override void OnPress(Vector2 world) => _isHeld = true;

  protected override void OnRelease(Vector2 world, bool inside) => _isHeld = false;

  protected override void OnCancel() => _isHeld = false;

  /// <summary>
  /// A slider that is hidden while held must not go on following the pointer when it comes back.
  /// </summary>
  protected override void OnDisable() => _isHeld = false;

  protected override void OnFrame() {
    var track = Object.Area;
    // At least one step, so that equal limits don't divide by zero when the knob is placed.
    int steps = Math.Max(1, Most - Least);
    // On a track 180 wide from 1 to 10 there are 9 steps of 20: a pointer 65 from the left edge
    // gives 3.25, rounded to 3, so the value is 4 and the knob stands at 60. A pointer beyond the
    // ends gives a number out of range, which Value corrects. When not held, the corrected value
    // is stored, so a number cut by a lower limit doesn't return when the limit rises.
    _value = _isHeld ? Least + (int)MathF.Round((Object.ToLocal(Pointer.Position).X - track.X) / track.Width * steps) : Value;
    Knob.At = Knob.At with { X = track.X + track.Width * (Value - Least) / steps };
  }
}
