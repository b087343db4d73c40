using Morvane.Game.Effects.Particles;

namespace Morvane.Game.City.Buildings;

// A building is a toy: it stretches when it is lifted, leans when it is swung, and squashes when it lands.
public sealed partial class Building {
  private const double DropSeconds = .16, CrouchSeconds = .1, LeapSeconds = .14;
  private const float DropHeight = 40, LiftHeight = 30, LeapHeight = 34, MostLean = 10, LeanSpeed = 15, HopShare = .3f, Veiled = .16f, TintShare = .2f;

  private float m_LocalTarget;

  /// <summary>Holds all that leaves the ground.</summary>
  public SceneObject _MainContainer;

  /// <summary>Lags behind when the building changes streets, so that it is seen to hop.</summary>
  public SceneObject Trail;

  public ParticleEmitter Sparkles;

  public bool m_IsDraging { get; private set; }

  /// <summary>How far above its street it is seen.</summary>
  public float Lift => _MainContainer.At.Y + Trail.At.Y;

  public void AnimationBuildingStartDrag() {
    if (!m_IsDraging) AnimateStartDrag();
    m_IsDraging = true;
  }

  public void AnimationBuildingStopDrag() {
    if (m_IsDraging) AnimateStopDrag();
    m_IsDraging = false;
  }

  public void AnimateStartDrag() {
    Halt(new(1.05f, 1.1f, 1));
    SetActiveBase(false);
    Object.ScaleXTo(1, .3).Ease(Eases.OutSine);
    Object.ScaleYTo(1, .5).Ease(Eases.OutSine);
    _MainContainer.MoveYTo(LiftHeight, .2).Ease(Eases.OutSine);
    m_LocalTarget = Object.At.X;
  }

  public void AnimateStopDrag() {
    Halt(Vector3.One);
    SetActiveBase(true);
    Object.ScaleTo(new Vector2(1.05f, .9f), .15).Ease(Eases.OutSine).Loops(2, yoyo: true).Delay(.05);
    _MainContainer.MoveYTo(0, .075).Ease(Eases.InCubic);
    Object.TurnTo(0, .1);
  }

  /// <summary>Goes on at the same spot of the screen in another street.</summary>
  public void HopTo(SceneObject street) {
    var (seen, size, lean) = (Trail.Position, Trail.WorldScale, Object.At.X - m_LocalTarget);
    Object.SetParent(street, keepPlace: false);
    Object.At = new(street.ToLocal(new(seen.X, seen.Y)).X, 0);
    (Trail.Position, Trail.WorldScale, m_LocalTarget) = (seen, size, Object.At.X - lean);
  }

  /// <summary>Springs out of the ground.</summary>
  public void AnimateBuilding() => Spring(new(.7f, .1f), .8);

  public void AnimateNewDeploy(Action onLanded) {
    Halt(Vector3.One);
    _MainContainer.At = new(0, DropHeight);
    _MainContainer.MoveYTo(0, DropSeconds).Ease(Eases.InQuad).OnComplete(() => {
      AnimateUpgrade();
      onLanded();
    });
  }

  public void AnimateUpgrade() {
    Spring(new(1.14f, .8f), .8);
    Sparkles.Play();
  }

  /// <summary>Jumps for joy when it pays.</summary>
  public void Cheer() => Spring(new(.93f, 1.12f), .7);

  /// <summary>Crouches, leaps and lands: a greeting that is seen from afar.</summary>
  public void Leap() {
    if (m_IsDraging) return;
    _MiddleLayer[0].ScaleTo(new Vector2(1.08f, .84f), CrouchSeconds).OnComplete(() => {
      _MiddleLayer[0].ScaleTo(new Vector2(.95f, 1.1f), LeapSeconds / 2);
      _MainContainer.MoveYTo(LeapHeight, LeapSeconds).Ease(Eases.OutQuad).Loops(2, yoyo: true).OnComplete(() => Spring(new(1.12f, .84f), .7));
    });
  }

  protected override void OnFrame() {
    if (m_IsDraging) {
      float lag = Object.At.X - m_LocalTarget;
      m_LocalTarget += lag * (float)Clock.Delta * LeanSpeed;
      Object.LocalTurn = Math.Clamp(lag, -MostLean, MostLean);
    }
    if (Trail.At != Vector2.Zero) {
      bool isThere = Trail.At.LengthSquared() < .01f;
      Trail.At = isThere ? Vector2.Zero : Trail.At * (1 - HopShare);
      Trail.LocalScale = isThere ? Vector3.One : Vector3.Lerp(Trail.LocalScale, Vector3.One, HopShare);
    }
    Object.Tint = Color.Lerp(Object.Tint, Haze.WithAlpha(Hidden == null ? 1 : Veiled), TintShare);
    base.OnFrame();
  }

  private void Halt(Vector3 scale) {
    Tweens.Kill(Object);
    Tweens.Kill(_MainContainer);
    Object.LocalScale = scale;
  }

  private void Spring(Vector2 from, double seconds) {
    var body = _MiddleLayer[0];
    Tweens.Kill(body);
    body.LocalScale = new(from, 1);
    body.ScaleTo(1, seconds).Ease(Eases.OutElastic);
  }
}
