/*
 * Ties one member of an object to a caption and a control. Bind picks the control and hooks up the
 * events, and has to come before Refresh. Refresh reads the member anew; Press, Enter and the
 * toggle write through Set, which then calls the callback given to Bind.
 */
using System.Globalization;
using System.Reflection;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Screens.Canvas;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Widgets;

/// <summary>One value or method of an inspected object, with the control that fits it.</summary>
public sealed class InspectorRow : Component {
  private const float Edge = 12;

  private object _target;
  private MemberInfo _member;
  private Action _changed;

  public Label Caption, Reading, KeyText;
  public SceneObject Controls;
  public TextField Field;
  public Switch Toggle;
  public Button Key;

  /// <summary>
  /// Meant for one call per copy, as each call adds its handlers to the controls.
  /// </summary>
  public void Bind(object target, MemberInfo member, float width, Action changed) {
    (_target, _member, _changed, Object.Name) = (target, member, changed, member.Name);
    var button = member.GetCustomAttribute<ShowAsButtonAttribute>();
    Caption.Text = button?.Description ?? member.GetCustomAttribute<DescriptionAttribute>()?.Description ?? member.Name;
    KeyText.Text = button?.BtnTitle ?? "";
    Object.SetWidth(width);
    Caption.Object.SetWidth(width - Controls.Size.X - 2 * Edge);
    Caption.Object.SetAnchor(AnchorPresets.MiddleLeft, Edge / 2);
    Controls.SetAnchor(AnchorPresets.MiddleRight, -Edge);
    // All off first, then the one that Control picks is switched on.
    Controls.DisableChildern();
    Control().Object.Activate();
    Key.Click.Add(Press);
    Toggle.Changed.Add(isOn => Set(isOn));
    Field.Left.Add(_ => Enter());
  }

  public void Refresh() {
    // A row counts without a condition, or if the source's value being among CompareValues differs
    // from Inverse. With true in the list and Inverse false, it counts while the source is true.
    bool counts = _member.GetCustomAttribute<ConditionalHideAttribute>() is not { } condition
      || condition.CompareValues.Contains(Read(_target.GetType().GetMember(condition.SourceField)[0])) != condition.Inverse;
    // A row that doesn't count vanishes, or stays dimmed if its attribute has HideInInspector off.
    Object.Active = counts || _member.GetCustomAttribute<ConditionalHideAttribute>() is { HideInInspector: false };
    Object.Opacity = counts ? 1 : .4f;
    // A method has no value, and Read would fail to cast it.
    if (_member is MethodInfo) return;
    object value = Read(_member);
    Toggle.IsOn = value is true;
    Reading.Text = KeyText.Text = value is long or int ? $"{value:#,0}" : string.Create(CultureInfo.InvariantCulture, $"{value}");
    // Leaves alone what is being typed.
    if (!Field.HasCursor) Field.Text = Reading.Text;
  }

  /// <summary>
  /// The order matters: methods can't be read, and a member closed to editing gets plain text even
  /// if it is a bool.
  /// </summary>
  private Component Control() =>
    _member is MethodInfo ? Key
    : _member.IsDefined(typeof(DisableInInspectorAttribute)) ? Reading
    : Read(_member) switch { bool => Toggle, Enum => Key, _ => Field };

  /// <summary>
  /// Null becomes an empty string, so callers can ask the result for its type.
  /// </summary>
  private object Read(MemberInfo member) =>
    (member is FieldInfo field ? field.GetValue(_target) : ((PropertyInfo)member).GetValue(_target)) ?? "";

  private void Set(object value) {
    if (_member is FieldInfo field) field.SetValue(_target, value);
    else ((PropertyInfo)_member).SetValue(_target, value);
    _changed();
  }

  private void Press() {
    if (_member is MethodInfo method) {
      // Lets an exception from the method come through as itself, not inside a
      // TargetInvocationException.
      method.Invoke(_target, BindingFlags.DoNotWrapExceptions, binder: null, parameters: null, culture: null);
      _changed();
      return;
    }
    // A press moves an enum to its next value and from the last to the first: of three, index 2
    // gives (2 + 1) % 3 = 0.
    Array choices = Enum.GetValues(Read(_member).GetType());
    Set(choices.GetValue((Array.IndexOf(choices, Read(_member)) + 1) % choices.Length)!);
  }

  private void Enter() {
    if (Field.Text == Reading.Text) return;
    Type type = Read(_member).GetType();
    // Whole numbers lose the group separators that Refresh put in. Other numbers may use a comma
    // as decimal sign: 0,9 becomes 0.9.
    string text = type == typeof(long) || type == typeof(int) ? Field.Text.Replace(NumberFormatInfo.CurrentInfo.NumberGroupSeparator, "")
      : type == typeof(string) ? Field.Text : Field.Text.Replace(',', '.');
    try {
      object value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
      // Parsing can yield NaN or infinity without an exception, so these are thrown into the same
      // catch as unreadable text.
      Set(value is float or double && !double.IsFinite(Convert.ToDouble(value)) ? throw new OverflowException() : value);
    } catch (Exception error) when (error is FormatException or OverflowException) {
      Field.Object.Refuse();
      Refresh();
    }
  }
}
