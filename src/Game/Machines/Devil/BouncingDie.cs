using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Machines.Devil;

/// <summary>A die that is thrown onto the table: it bounces ever lower, rolls out, and lies.</summary>
public sealed class BouncingDie : Component {
  private const float ThrowSeconds = .6f, ThrowHeight = 170, FirstBounceSeconds = .56f, FirstBounceHeight = 105, Springiness = .62f,
    SlideSeconds = 2.3f;
  private const int Turns = 5;

  public DiceMicroEngine Die;
  public SceneObject Shadow;

  /// <summary>On which it lands.</summary>
  public int Face = 1;

  /// <param name="from">Where the hand is, seen from where the die will lie.</param>
  /// <param name="fromScale">A hand near the player makes it large.</param>
  /// <param name="isLast">It balances on an edge before it tips over.</param>
  public void Throw(float seconds, Vector2 from, float fromScale, bool isLast) {
    Stop();
    Die.RotateNow(Face, seconds, Turns, isLast ? Balance : Eases.OutCubic);
    float lies = Randomizer.Range(-9f, 9f);
    Tweens.Value(0, seconds, seconds, time => {
      float way = Eases.OutQuint(Math.Min(time / SlideSeconds, 1)), height = HeightAt(time);
      float scale = fromScale + (1 - fromScale) * Eases.OutQuad(Math.Min(time / ThrowSeconds, 1));
      Vector2 ground = from * (1 - way);
      (Die.Object.At, Die.Object.LocalScale) = (ground + new Vector2(0, height * scale), new(scale, scale, 1));
      Die.Object.LocalTurn = lies + 200 * (1 - way) * MathF.Sign(lies);
      Shadow.At = ground + new Vector2(0, -56);
      // Far below the die it is wide and faint; it closes as the die comes down.
      float spread = 1 + height / ThrowHeight;
      (Shadow.LocalScale, Shadow.Opacity) = (new(spread * scale, spread * scale, 1), 1 / (spread * spread));
    }, this).Ease(Eases.Linear);
  }

  /// <summary>Lies there at once.</summary>
  public void Show() {
    Stop();
    Die.Show(Face);
  }

  public void Stop() {
    Tweens.Kill(this);
    Tweens.Kill(Die);
    Die.SetToDefault();
    (Die.Object.At, Die.Object.LocalScale, Shadow.At, Shadow.LocalScale, Shadow.Opacity) = (default, Vector3.One, new(0, -56), Vector3.One, 1);
  }

  private static float HeightAt(float time) {
    if (time < ThrowSeconds) return Arc(time / ThrowSeconds, ThrowHeight);
    time -= ThrowSeconds;
    for (float length = FirstBounceSeconds, height = FirstBounceHeight; height > 2; length *= Springiness, height *= Springiness * Springiness) {
      if (time < length) return Arc(time / length, height);
      time -= length;
    }
    return 0;

    static float Arc(float share, float height) => height * 4 * share * (1 - share);
  }

  private static float Balance(float time) {
    const float Edge = .963f, Comes = .72f, Tips = .86f;
    return time < Comes ? Edge * Eases.OutCubic(time / Comes) : time < Tips ? Edge : Edge + (1 - Edge) * Eases.InQuad((time - Tips) / (1 - Tips));
  }
}
