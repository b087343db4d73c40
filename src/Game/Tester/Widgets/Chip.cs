using Morvane.Game.Foundation.Inspection;

namespace Morvane.Game.Tester.Widgets;

/// <summary>On a button: hands its value to a method that the layout names.</summary>
public sealed class Chip : Component {
  public string Value = "";
  public StringCallback Pressed = new();

  protected override void OnCreate() => Get<Button>()!.Click.Add(() => Pressed.Invoke(Value));
}
