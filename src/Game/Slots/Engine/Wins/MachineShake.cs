using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>A short jolt of the whole machine before a big win. It always ends at rest.</summary>
public static class MachineShake {
  private const float Strength = 9, Jolts = 9;
  private const double Seconds = .6;

  public static void Play(SceneObject machine) {
    var rest = machine.At;
    Tweens.Value(1, 0, Seconds, left => {
      float angle = left * Jolts * MathF.Tau;
      machine.At = rest + new Vector2(MathF.Sin(angle), .6f * MathF.Sin(angle * 1.3f)) * (Strength * left * left);
    }, machine).Ease(Eases.Linear).Named(MasterEngine.TweensId).OnComplete(() => machine.At = rest);
  }
}
