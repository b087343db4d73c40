namespace Morvane.Game.Hud.Components;

/// <summary>The player's level, as it is when the label appears.</summary>
public sealed class PlayerLevelView : Component {
  public Label PlayerLevel;

  protected override void OnEnable() => PlayerLevel.Text = $"{ProfileHelper.GetPlayerLevel()}";
}
