namespace Morvane.Game.Effects.Materials;

internal static class ColorTween {
  /// <summary>Ends the owner's running tween, and goes from the colour that it has after the delay.</summary>
  public static Tween Start(Component owner, Func<Color> get, Action<Color> set, Color to, float duration, float delay) {
    Tweens.Kill(owner);
    var from = to;
    return Tweens.To(Begin, t => set(Color.Lerp(from, to, t)), 1, duration, owner).Delay(delay);

    float Begin() {
      from = get();
      return 0;
    }
  }
}
