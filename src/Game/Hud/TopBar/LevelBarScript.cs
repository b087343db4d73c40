using Morvane.Game.Hud.Components;

namespace Morvane.Game.Hud.TopBar;

/// <summary>The player's level and his way to the next. The bar stays full until a new level is rewarded.</summary>
public sealed class LevelBarScript() : ExperienceBar(fullWidth: 135) {
  public Label LevelText;

  public void Refresh(bool animateFromZero) =>
    Refresh(ProfileHelper.LastLevelUpInfo.IsLevelUp ? 1 : ProfileHelper.GetLevelProgress(), animateFromZero);
}
