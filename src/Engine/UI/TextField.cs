using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Engine.Time;

namespace Morvane.Engine.UI;

/// <summary>A line to type in. While it has the cursor it takes all keys; the first one replaces what it held.</summary>
public sealed class TextField : Pressable {
  private const int LongestText = 24;
  private const double BlinkSeconds = .5;

  private bool _isUntouched;

  public Label Label;
  public SceneObject Cursor;

  /// <summary>Shown while it is empty.</summary>
  public SceneObject? Hint;

  /// <summary>Told after each key that changed it.</summary>
  public readonly Signal<string> Changed = new();

  /// <summary>The cursor has left; true when that was by Enter.</summary>
  public readonly Signal<bool> Left = new();

  public string Text {
    get => Label.Text;
    set {
      Label.Text = value;
      if (Hint != null) Hint.Active = value == "";
    }
  }

  public bool HasCursor => ReferenceEquals(Keys.Typist, this);

  internal void Press(string key) {
    if (key is "Enter" or "Escape" or "Tab") Leave(byEnter: key == "Enter");
    else if (key is "Backspace" or "Delete") Change(Kept[..Math.Max(0, Kept.Length - 1)]);
  }

  internal void Type(string characters) {
    if (Kept.Length < LongestText) Change(Kept + characters);
  }

  internal void Leave(bool byEnter = false) {
    if (!HasCursor) return;
    Keys.Typist = null;
    Cursor.Active = false;
    ShowTouched(isUntouched: false);
    Left.Dispatch(byEnter);
  }

  protected internal override void OnCreate() => (Cursor.Active, Text) = (false, Text);

  protected internal override void OnPress(Vector2 world) {
    ShowTouched(isUntouched: !HasCursor);
    Keys.Typist = this;
  }

  protected internal override void OnDisable() => Leave();

  protected internal override void OnFrame() {
    if (!HasCursor) return;
    Cursor.Active = Clock.UnscaledNow % (2 * BlinkSeconds) < 1.3 * BlinkSeconds;
    Cursor.At = Cursor.At with { X = Label.Object.At.X + Label.Object.Area.X + Label.TextSize.X + 1 };
  }

  private string Kept => _isUntouched ? "" : Text;

  private void Change(string text) {
    Text = text;
    ShowTouched(isUntouched: false);
    Changed.Dispatch(text);
  }

  private void ShowTouched(bool isUntouched) => (_isUntouched, Label.Alpha) = (isUntouched, isUntouched ? .5f : 1);
}
