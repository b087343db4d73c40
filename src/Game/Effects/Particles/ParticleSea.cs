namespace Morvane.Game.Effects.Particles;

/// <summary>
/// A square field of dots that heaves like a sea, seen from above at a slant. It begins at the object's place and reaches right and back.
/// </summary>
public sealed class ParticleSea : Graphic {
  private const float DriftAFrame = .01f;

  public Picture Sprite = Pictures.Get("fx/spark");
  public int seaResolution = 25;
  public float spacing = .25f, noiseScale = .2f, heightScale = 3;

  /// <summary>From the troughs to the crests.</summary>
  public Gradient colorGradient = new();
  public float perlinNoiseAnimX = .01f, perlinNoiseAnimY = .01f;

  /// <summary>Where a step to the back leads on the screen, the canvas units of one of the sea's, and the size of a dot in them.</summary>
  public Vector2 Depth = new(0, .4f);
  public float Unit = 24, DotSize = 8;

  private (Vector3 Position, Color Color)[] _particles = [];

  public ReadOnlySpan<(Vector3 Position, Color Color)> particlesArray => _particles;

  public override bool IsReady => Sprite.IsReady;

  public void Setup() => _particles = new (Vector3, Color)[seaResolution * seaResolution];

  /// <summary>Lays the dots out as the sea was before it moved.</summary>
  public void CreateParticles() => Heave(Vector2.Zero);

  /// <summary>Raises the waves to these values, or flattens them.</summary>
  public Tween DOPlay(bool start, float noise, float height, float duration) {
    Tweens.To(() => heightScale, value => heightScale = value, start ? height : 0, duration, this);
    return Tweens.To(() => noiseScale, value => noiseScale = value, start ? noise : 0, duration, this);
  }

  protected override void OnFrame() {
    Heave(new(perlinNoiseAnimX, perlinNoiseAnimY));
    float drift = DriftAFrame * (float)(Clock.Delta / Clock.Step);
    (perlinNoiseAnimX, perlinNoiseAnimY) = (perlinNoiseAnimX + drift, perlinNoiseAnimY + drift);
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var (place, graded) = (placement, grade);
    Shape(ref place, default);
    for (int i = _particles.Length - 1; i >= 0; i--) {
      var (position, color) = _particles[i];
      graded.Tint = grade.Tint * color;
      painter.Draw(Sprite, place, Rect.Centered((new Vector2(position.X, position.Y) + Depth * position.Z) * Unit, new(DotSize)), Rect.Unit,
        graded);
    }
  }

  private void Heave(Vector2 origin) {
    if (_particles.Length != seaResolution * seaResolution) Setup();
    for (int i = 0; i < seaResolution; i++)
      for (int j = 0; j < seaResolution; j++) {
        float noise = Noise.Perlin(origin + noiseScale * new Vector2(i, j));
        _particles[i * seaResolution + j] = (new(spacing * i, noise * heightScale, spacing * j), colorGradient.Evaluate(noise));
      }
  }
}
