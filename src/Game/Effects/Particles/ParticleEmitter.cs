namespace Morvane.Game.Effects.Particles;

/// <summary>
/// Many short-lived sprites at once: sparks, flames, coins. Ranges are written "least most"; all values are canvas units,
/// seconds and degrees. Emitters that are switched on only to be ready have PlayOnEnable off.
/// </summary>
public sealed class ParticleEmitter : Graphic {
  /// <summary>One is drawn by lot for each particle, or all in turn when there is a frame time.</summary>
  public Picture[] Sprites = [];

  /// <summary>Seconds for which each sprite of a turning thing is shown; 0 keeps the same one.</summary>
  public float FrameTime;

  public bool PlayOnEnable = true;

  /// <summary>Particles that come at once, each time it plays.</summary>
  public int Burst;

  /// <summary>Particles a second after that.</summary>
  public float Rate;

  /// <summary>For how long they go on coming; below 0 for ever.</summary>
  public float Duration = -1;

  /// <summary>Plays anew after so many seconds; 0 doesn't.</summary>
  public float Every;

  /// <summary>As if it had played for this long already.</summary>
  public float Prewarm;

  /// <summary>The rectangle in which they appear; none: the object's own.</summary>
  public Vector2? Room;

  public Vector2 Life = new(.5f, .8f);
  public Vector2 Speed = new(60, 120);

  /// <summary>0 flies to the right, 90 upwards.</summary>
  public Vector2 Direction = new(0, 360);

  public Vector2 Gravity;

  /// <summary>For all emitters: what a <see cref="Gravity"/> of 1 downwards does.</summary>
  public static Vector2 Down { get; set; } = -Vector2.UnitY;

  /// <summary>The share of its speed that a particle loses in a second.</summary>
  public float Drag;

  public Vector2 Scale = new(.5f, 1);

  /// <summary>Factors on the scale at the start and at the end of a life.</summary>
  public Vector2 Growth = Vector2.One;

  public Vector2 Turn;
  public Vector2 Spin;
  public Color StartColor = Color.White;
  public Color EndColor = Color.White.WithAlpha(0);

  /// <summary>The share of its life in which a particle appears.</summary>
  public float FadeIn = .1f;

  /// <summary>The share in which it goes, so that none vanishes in mid-air.</summary>
  public float FadeOut = .15f;

  /// <summary>The middle of the room in which they appear; those in the air don't follow it.</summary>
  public Vector2 Origin;

  /// <summary>Without it only the colours' alpha counts.</summary>
  public bool IsColored = true;

  /// <summary>They live on, unseen.</summary>
  public bool IsHidden;

  private struct Particle {
    public Vector2 At, Velocity;
    public float Age, Life, Scale, Turn, Spin;
    public int Sprite;
  }

  private Particle[] _particles = [];
  private int _count;
  private float _due, _playedFor;
  private bool _emitting;

  public bool IsAlive => _emitting || _count > 0;

  public override bool IsReady => AreReady(Sprites);

  public void Play() {
    _emitting = true;
    (_due, _playedFor) = (0, 0);
    int most = Burst + (int)MathF.Ceiling(Rate * Life.Y);
    if (_particles.Length < most) Array.Resize(ref _particles, most);
    for (int i = 0; i < Burst; i++) Emit();
    for (float time = 0; time < Prewarm; time += .1f) Step(.1f);
  }

  /// <summary>No more particles come; those in the air go on.</summary>
  public void Stop() => _emitting = false;

  public void Clear() => (_emitting, _count) = (false, 0);

  protected override void OnEnable() {
    if (PlayOnEnable) Play();
  }

  protected override void OnDisable() => Clear();

  protected override void OnFrame() {
    if (IsAlive) Step((float)Clock.Delta);
  }

  private void Step(float delta) {
    float kept = MathF.Max(0, 1 - Drag * delta);
    Vector2 pull = Gravity with { Y = 0 } - Gravity.Y * Down;
    for (int i = 0; i < _count; i++) {
      ref var particle = ref _particles[i];
      particle.Age += delta;
      if (particle.Age >= particle.Life) {
        particle = _particles[--_count];
        i--;
        continue;
      }
      particle.Velocity = (particle.Velocity + pull * delta) * kept;
      particle.At += particle.Velocity * delta;
      particle.Turn += particle.Spin * delta;
    }
    if (!_emitting) return;
    _playedFor += delta;
    if (Duration >= 0 && _playedFor >= Duration) _emitting = false;
    for (_due += Rate * delta; _due >= 1; _due--) Emit();
    if (Every > 0 && _playedFor >= Every) Play();
  }

  private void Emit() {
    if (_count == _particles.Length) Array.Resize(ref _particles, Math.Max(16, _count * 2));
    var room = Room ?? Object.Size;
    float direction = Between(Direction) * (MathF.PI / 180), speed = Between(Speed);
    _particles[_count++] = new() {
      At = Origin + new Vector2((Randomizer.Value() - .5f) * room.X, (Randomizer.Value() - .5f) * room.Y),
      Velocity = new(MathF.Cos(direction) * speed, MathF.Sin(direction) * speed),
      Life = Between(Life), Scale = Between(Scale), Turn = Between(Turn), Spin = Between(Spin),
      Sprite = Randomizer.Range(0, Sprites.Length),
    };
  }

  private static float Between(Vector2 range) => range.X + (range.Y - range.X) * Randomizer.Value();

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (_count == 0 || IsHidden || Sprites.Length == 0) return;
    var place = placement;
    Shape(ref place, default);
    var graded = grade;
    for (int i = 0; i < _count; i++) {
      ref readonly var particle = ref _particles[i];
      float t = particle.Age / particle.Life;
      var tint = Color.Lerp(StartColor, EndColor, t);
      if (!IsColored) tint = Color.White.WithAlpha(tint.A);
      if (t < FadeIn) tint.A *= t / FadeIn;
      if (1 - t < FadeOut) tint.A *= (1 - t) / FadeOut;
      graded.Tint = grade.Tint * tint;
      int sprite = FrameTime > 0 ? particle.Sprite + (int)(particle.Age / FrameTime) : particle.Sprite;
      var picture = Sprites[sprite % Sprites.Length];
      var (sine, cosine) = MathF.SinCos(particle.Turn * (MathF.PI / 180));
      float scale = particle.Scale * (Growth.X + (Growth.Y - Growth.X) * t);
      var own = new Matrix3x2(cosine * scale, sine * scale, -sine * scale, cosine * scale, particle.At.X, particle.At.Y);
      painter.Draw(picture, own * place, Rect.Centered(Vector2.Zero, picture.Size), Rect.Unit, graded);
    }
  }
}
