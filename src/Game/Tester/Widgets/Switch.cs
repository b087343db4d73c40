namespace Morvane.Game.Tester.Widgets;

/// <summary>On a button: on or off.</summary>
public sealed class Switch : Component {
  public Picture On, Off;

  /// <summary>Told when the tester has switched it.</summary>
  public Signal<bool> Changed { get; } = new();

  public bool IsOn {
    get;
    set => Get<Image>()!.Picture = (field = value) ? On : Off;
  }

  protected override void OnCreate() => Get<Button>()!.Click.Add(() => Changed.Dispatch(IsOn = !IsOn));
}
