/*
 * Collects the rays reported through Log.RayListener, which it holds from creation to destruction.
 * Add takes a Ray from the pool, OnFrame gives expired ones back, and Draw paints what is in
 * _rays.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Objects;

namespace Morvane.Game.Tester.Widgets;

/// <summary>Draws what <see cref="Log.DrawRay"/> is given.</summary>
public sealed class DebugRays : Graphic {
  private readonly PoolFactory<Ray> _stock = new(size: 0, addSize: 64);
  private readonly List<Ray> _rays = [];

  protected override void OnCreate() => Log.RayListener = Add;

  protected override void OnDestroy() => Log.RayListener = null;

  protected override void OnFrame() {
    // Backwards, since RemoveAt shifts the later entries.
    for (int i = _rays.Count - 1; i >= 0; i--) {
      // The extra step gives a ray of zero seconds a chance to be drawn.
      if (_rays[i].Until >= Clock.UnscaledNow - Clock.Step) continue;
      _stock.SetToPool(_rays[i]);
      _rays.RemoveAt(i);
    }
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    foreach (Ray ray in _rays) painter.Line(ray.From, ray.To, placement, width: 2.5f, ray.Color, grade);
  }

  private void Add(Vector2 from, Vector2 to, Color color, float seconds) {
    // Ends are stored in this object's space, which is what Draw's placement expects.
    Ray ray = _stock.GetInstance();
    (ray.From, ray.To, ray.Color, ray.Until) = (Object.ToLocal(from), Object.ToLocal(to), color, Clock.UnscaledNow + seconds);
    _rays.Add(ray);
  }

  private sealed class Ray : PoolableItem {
    public Vector2 From, To;
    public Color Color;
    public double Until;
  }
}
