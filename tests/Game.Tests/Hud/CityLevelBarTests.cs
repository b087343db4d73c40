/*
 * Fills the level bar beyond its end and checks that the header unrolls, then that hiding the
 * header leaves the bar empty.
 */
using Morvane.Game.Hud.Components;
using Morvane.Tests.Game.City;

namespace Morvane.Tests.Game.Hud;

public sealed class CityLevelBarTests : CityTest {
  [Fact]
  public void A_full_bar_unrolls_its_header_and_is_empty_when_that_has_gone() {
    Game.ToMenu();
    var bar = Layouts.Create("Gallery/SmallParts").GetInChildren<CityLevelBarScript>()!;
    Game.Run(.1);
    // 1.7 is more than full, so text and mask must stop at 100%.
    bar.Refresh(1.7f, animateFromZero: false);
    bar.ShowLevelUpHeaderAnimation();
    Game.Run(1.4);
    Assert.Equal(("100%", 168, 40, true), (bar.ExperienceText.Text, bar.Mask.Size.X, bar.LevelUpHeader.At.X, bar.LevelUpHeader.Active));
    bar.HideLevelUpHeaderAnimation();
    Game.Run(.6);
    Assert.Equal(("0%", 0, false), (bar.ExperienceText.Text, bar.ProgressBar.FillAmount, bar.LevelUpHeader.Active));
  }
}
