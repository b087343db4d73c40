using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Machines.Devil;

/// <summary>Lets a die that is rolled hop over the table, ever lower and faster, with its shadow beneath it.</summary>
public sealed class BouncingDie : Component {
  private const float Height = 130, HopsASecond = 1.7f, Wander = 34;

  public DiceMicroEngine Die;
  public SceneObject Shadow;

  public void Throw(int face, float seconds) {
    Stop();
    Die.RotateNow(face, seconds);
    float hops = MathF.Round(seconds * HopsASecond), side = Randomizer.Range(-1f, 1f), lies = Randomizer.Range(-9f, 9f);
    Tweens.Value(0, 1, seconds, time => {
      float left = 1 - time, height = left * left * MathF.Abs(MathF.Sin(MathF.PI * hops * (time + time * time) / 2));
      Die.Object.At = new(Wander * side * left * MathF.Sin(time * 7), Height * height);
      Die.Object.LocalTurn = lies + 540 * side * left * left;
      Shadow.At = Shadow.At with { X = Die.Object.At.X };
      Shadow.Opacity = 1 - .7f * height;
    }, this).Ease(Eases.Linear);
  }

  public void Stop() {
    Tweens.Kill(this);
    Tweens.Kill(Die);
    Die.SetToDefault();
  }
}
