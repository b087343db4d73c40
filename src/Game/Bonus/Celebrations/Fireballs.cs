namespace Morvane.Game.Bonus.Celebrations;

/// <summary>Fireballs that race from beyond the window's edge into the middle.</summary>
public sealed class Fireballs : Graphic {
  private const float NearestStart = 550, FarthestStart = 600;

  private readonly List<Flight> _flights = [];

  /// <summary>A fireball that flies to the right.</summary>
  public Picture Sprite;

  /// <summary>Where its head is, from the middle of the picture.</summary>
  public Vector2 Head;

  /// <summary>Where they meet.</summary>
  public Vector2 Goal;

  public readonly Signal Arrived = new();

  public override bool IsReady => Sprite.IsReady;

  public void Launch(float seconds) =>
    _flights.Add(new(Randomizer.OutsideCirclePos(NearestStart, FarthestStart), Clock.Now, seconds));

  public void Clear() => _flights.Clear();

  protected override void OnFrame() {
    for (int i = _flights.Count - 1; i >= 0; i--) {
      if (_flights[i].Progress < 1) continue;
      _flights.RemoveAt(i);
      Arrived.Dispatch();
    }
  }

  protected override void OnDisable() => Clear();

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    foreach (var flight in _flights) {
      var way = Goal - flight.Start;
      var at = flight.Start + way * flight.Progress;
      var turned = Matrix3x2.CreateTranslation(-Head) * Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(at);
      painter.Draw(Sprite, turned * placement, Rect.Centered(Vector2.Zero, Sprite.Size), Rect.Unit, grade);
    }
  }

  private readonly record struct Flight(Vector2 Start, double Launched, float Seconds) {
    public float Progress => (float)(Clock.Now - Launched) / Seconds;
  }
}
