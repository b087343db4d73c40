using Morvane.Engine.Scene;
using Morvane.Game.Effects;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Fills round a button while it is held, and bursts when the hold counts. A mere click doesn't show it.</summary>
public sealed class HoldRing : Lingering {
  private const float Unseen = .14f;

  public SaveMouseDown Press;
  public Arc[] Rings = [];

  /// <summary>Runs ahead of the ring.</summary>
  public SceneObject Spark;
  public ParticleEmitter Burst;

  protected override void OnCreate() {
    base.OnCreate();
    Press.HOLD.Add(Close);
  }

  protected override void OnFrame() {
    float share = (Press.HeldShare - Unseen) / (1 - Unseen);
    if (share > 0) {
      Show();
      Fill(share);
    } else Hide();
    base.OnFrame();
  }

  protected override void OnGone() { }

  private void Close() {
    Fill(1);
    Burst.Play();
  }

  private void Fill(float share) {
    foreach (var ring in Rings) ring.Share = share;
    Spark.At = Rings[0].PointAt(share);
  }
}
