namespace Morvane.Game.Tester.Widgets;

internal static class Refusal {
  private static readonly Color Red = new(2.2f, .5f, .5f);

  /// <summary>Flashes red: what was typed can't be used.</summary>
  public static void Refuse(this SceneObject field) =>
    Tweens.Value(0, 1, .7 * Clock.Scale, back => field.Tint = Color.Lerp(Red, Color.White, back), field).Ease(Eases.InOutQuad);
}
