namespace Morvane.Game.Bonus.Celebrations;

/// <summary>Fireballs that chase each other round an ellipse, larger on its near side.</summary>
public sealed class FireRing : Graphic {
  private const float Depth = .25f, Flicker = .1f, FlickerSpeed = 23;

  /// <summary>A fireball that flies to the right.</summary>
  public Picture Sprite;
  public int Count = 13;
  public Vector2 Radii = new(400, 165);

  /// <summary>Of one round; below 0 it goes with the clock.</summary>
  public float Seconds = 5;
  public float BallScale = 1;

  public override bool IsReady => Sprite.IsReady;

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    Shape(ref place, default);
    for (int ball = 0; ball < Count; ball++) {
      var (sine, cosine) = MathF.SinCos((float)(Clock.Now / Seconds % 1 + (double)ball / Count) * MathF.Tau);
      Vector2 heading = new Vector2(-sine, cosine) * Radii * Math.Sign(Seconds);
      float scale = BallScale * (1 - Depth * sine), stretch = 1 + Flicker * (float)Math.Sin(Clock.Now * FlickerSpeed + ball * 2);
      var flying = Matrix3x2.CreateScale(scale * stretch, scale / stretch) * Matrix3x2.CreateRotation(MathF.Atan2(heading.Y, heading.X))
        * Matrix3x2.CreateTranslation(new Vector2(cosine, sine) * Radii);
      painter.Draw(Sprite, flying * place, Rect.Centered(Vector2.Zero, Sprite.Size), Rect.Unit, grade);
    }
  }
}
