using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Time;
using Morvane.Engine.UI;

namespace Morvane.Game.Effects;

/// <summary>A pile that grows coin by coin, each with a flash.</summary>
public sealed class CoinShowAnimation : Graphic {
  private const float Flash = 1.5f, Drop = 14, DropSeconds = .12f;

  private double _start = double.PositiveInfinity;

  public Picture Sprite;

  /// <summary>Where the coins lie, in the order in which they come.</summary>
  public Vector2[] Places = [];
  public float CoinScale = 1;

  /// <summary>Sixtieths of a second between two coins.</summary>
  public int speed = 5;

  public override bool IsReady => Sprite.IsReady;

  public void Show() => _start = Clock.Now;

  public void Hide() => _start = double.PositiveInfinity;

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    Shape(ref place, default);
    var lit = grade;
    for (int i = 0; i < Places.Length; i++) {
      float age = (float)(Clock.Now - _start - (i + 1) * (speed + 1) * Clock.Step);
      if (age < 0) return;
      lit.Brightness = grade.Brightness * (1 + Flash * MathF.Pow(.5f, age * 60));
      float above = Math.Max(0, 1 - age / DropSeconds);
      var at = Places[i] + new Vector2(0, Drop * above * above);
      painter.Draw(Sprite, place, Rect.Centered(at, Sprite.Size * CoinScale), Rect.Unit, lit);
    }
  }
}
