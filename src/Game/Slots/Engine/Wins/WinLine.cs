using Morvane.Game.Effects;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>One pay line on show, as its machine draws it: strokes on top of each other, which grow from the left behind their sparks.</summary>
public sealed class WinLine : Lingering {
  public float GrowSeconds = .3f;

  /// <summary>What takes the colour of the line.</summary>
  public List<Graphic> Tinted = [];

  /// <summary>They come from its tip while it grows.</summary>
  public ParticleEmitter? Sparks;

  /// <summary>Travels on its tip.</summary>
  public SceneObject? Rider;

  private List<Polyline> _strokes = [];
  private float _age;

  /// <param name="width">What a stroke's own width is multiplied by.</param>
  public void Draw(ReadOnlySpan<Vector2> points, Color color, float width) {
    _strokes = Object.AllInChildren<Polyline>();
    foreach (var stroke in _strokes) {
      stroke.SetPoints(points);
      (stroke.Width, stroke.Shown) = (stroke.Width * width, 0);
    }
    foreach (var graphic in Tinted) graphic.Color = color;
    if (Sparks != null) Sparks.Origin = points[0];
    if (Rider != null) Rider.At = points[0];
    Show();
  }

  protected override void OnFrame() {
    _age += (float)Clock.Delta;
    foreach (var stroke in _strokes) stroke.Shown = Eases.OutQuad(Math.Min(_age / GrowSeconds, 1));
    if (Rider != null && _strokes.Count > 0) Rider.At = _strokes[0].Tip;
    if (Sparks != null && _strokes.Count > 0) {
      Sparks.Origin = _strokes[0].Tip;
      if (_age > GrowSeconds) Sparks.Stop();
    }
    base.OnFrame();
  }

  protected override void OnGone() => Object.Destroy();
}
