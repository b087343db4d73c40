namespace Morvane.Game.Hud.Components;

/// <summary>A bar like that of the player's level, for any progress that it is given.</summary>
public sealed class CityLevelBarScript() : ExperienceBar(fullWidth: 168) {
  public SceneObject LevelUpHeader;

  /// <summary>What <see cref="RefreshView"/> shows.</summary>
  public float _ProgressZmaz = .5f;
  public bool _FromZero;

  public void RefreshView() => Refresh(_ProgressZmaz, _FromZero);

  public void ShowLevelUpHeaderAnimation() => BarHeader.Unroll(LevelUpHeader, new(40, 0));

  public void HideLevelUpHeaderAnimation() => BarHeader.RollUp(LevelUpHeader, this, gone: () => Refresh(0, animateFromZero: true));

  protected override void OnFirstFrame() => RefreshView();
}
