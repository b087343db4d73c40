/*
 * Turns each winner's position into three scattered starting points in local space, from which
 * streaks fly to the local origin. Rush stamps the clock and replaces the points, so calling it
 * again restarts the flight, and OnFrame empties the list once Seconds have passed. Draw keeps no
 * progress of its own but works out each streak from the clock.
 */
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Just before a great win is celebrated, light rushes from all winners to the middle of the reels.</summary>
public sealed class RushingLights : Graphic {
  public const double Seconds = .4;

  private const int EachSends = 3;
  private const float Gap = .12f, Scatter = 50, FirstLength = .25f, LastLength = 1.3f;

  private readonly List<Vector2> _starts = [];
  private double _begun;

  /// <summary>A streak whose head is at the right.</summary>
  public Picture Streak;

  public override bool IsReady => Streak.IsReady;

  public void Rush(IEnumerable<DefaultCylinderItem> winners) {
    _begun = Clock.Now;
    _starts.Clear();
    foreach (var winner in winners) {
      var place = winner.Object.Position;
      for (int i = 0; i < EachSends; i++)
        _starts.Add(Object.ToLocal(new(place.X, place.Y)) + Scatter * MathHelper.VectorFromAngle(Randomizer.Range(0f, 360)));
    }
  }

  protected override void OnFrame() {
    if (Clock.Now > _begun + Seconds) _starts.Clear();
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    float time = (float)((Clock.Now - _begun) / Seconds);
    for (int i = 0; i < _starts.Count; i++) {
      // A winner's three lights leave .12 apart and each flies for .76 of the time, so the third
      // runs from .24 to 1.
      float flown = (time - i % EachSends * Gap) / (1 - (EachSends - 1) * Gap);
      if (flown is <= 0 or >= 1) continue;
      Vector2 at = _starts[i] * (1 - flown * flown), way = -_starts[i];
      var flying = Matrix3x2.CreateScale(float.Lerp(FirstLength, LastLength, flown), .5f) * Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X))
        * Matrix3x2.CreateTranslation(at);
      painter.Draw(Streak, flying * placement, Rect.Centered(Vector2.Zero, Streak.Size), Rect.Unit, grade);
    }
  }
}
