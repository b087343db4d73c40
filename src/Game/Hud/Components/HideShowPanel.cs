namespace Morvane.Game.Hud.Components;

/// <summary>A button that remembers whether its panel is wanted.</summary>
public sealed class HideShowPanel : Component {
  public Button _ShowHideButton;
  public bool _Showed;

  public void Click() => _Showed = !_Showed;

  protected override void OnCreate() => _ShowHideButton.Click.Add(Click);
}
