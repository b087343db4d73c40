using Morvane.Game.Effects;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Fills round a button while it is held, and bursts when the hold counts. A mere click doesn't show it.</summary>
public sealed class HoldRing : Lingering {
  private const float Unseen = .14f;

  private int _notesHeard;

  public SaveMouseDown Press;
  public Arc[] Rings = [];

  /// <summary>Runs ahead of the ring.</summary>
  public SceneObject Spark;
  public ParticleEmitter Burst;

  /// <summary>Sounds that climb while it fills, so that they end the moment the player lets go; and the sound of the full ring.</summary>
  public string[] Notes = [];
  public string Closed = "";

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
    Climb(Math.Clamp((int)MathF.Ceiling(share * Notes.Length), 0, Notes.Length));
    base.OnFrame();
  }

  protected override void OnGone() { }

  private void Close() {
    Fill(1);
    Burst.Play();
    SoundModelNew.Instance.Play(Closed);
  }

  private void Climb(int notes) {
    if (notes > _notesHeard) SoundModelNew.Instance.Play(Notes[notes - 1]);
    _notesHeard = notes;
  }

  private void Fill(float share) {
    foreach (var ring in Rings) ring.Share = share;
    Spark.At = Rings[0].PointAt(share);
  }
}
