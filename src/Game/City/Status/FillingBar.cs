namespace Morvane.Game.City.Status;

/// <summary>How the city's bars grow: a flash, a light that runs ahead, and the bar after it.</summary>
public static class FillingBar {
  private const double FlashSeconds = .4, FillSeconds = .3;

  public static void Flash(SceneObject flare, float scale) {
    Tweens.Kill(flare);
    (flare.Active, flare.LocalScale) = (true, new(0, 0, 1));
    flare.ScaleTo(scale, FlashSeconds).Loops(2, yoyo: true);
  }

  /// <summary>Returns the motion that ends last. Both belong to the owner.</summary>
  public static Tween Fill(Component owner, Image light, Image bar, float to, double delay) {
    light.Object.Active = true;
    Tweens.To(() => light.FillAmount, fill => light.FillAmount = fill, to, FillSeconds, owner).Delay(delay);
    return Tweens.To(() => bar.FillAmount, fill => bar.FillAmount = fill, to, FillSeconds, owner).Delay(delay + FillSeconds);
  }
}
