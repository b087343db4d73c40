namespace Morvane.Game.Wheels.Turning;

/// <summary>A wheel under a fixed pointer. Its field is drawn before it moves; the turning only shows what was drawn.</summary>
public class WheelEngine : Component {
  private const float BackSwingDegrees = 25, BackSwingSeconds = .35f, PickUpSeconds = .25f, StandingDegrees = .0025f;
  private const float LastTurnSeconds = 2.2f, LastTurnLeast = 180;

  public SceneObject BodyWheel;

  /// <summary>Once a spin, with the id of the field under the pointer.</summary>
  public Signal<int> _SIGNAL_COMPLETED { get; } = new();

  public bool m_isSpining;

  /// <summary>The fields from the one under the pointer on, against the clock.</summary>
  public List<int> _Ids = [1, 5, 2, 8, 9, 3, 6, 7, 4, 10];

  /// <summary>Seconds for each degree of the way.</summary>
  public float m_RotationTimeCoef = .0025f;
  public int m_timesRotation = 6;
  public Ease m_Ease = Eases.OutCubic;

  /// <summary>It stops anywhere in its field, not in the middle.</summary>
  public bool ShiftCount;

  /// <summary>The spin ends as soon as no eye could see the wheel creep.</summary>
  public bool CheckMinimalSpeedWheel;

  private int m_SelectedIdByIndex = -1;
  private float m_last, m_MinimalTimeDispatch, _goal;
  private bool _isHurried;
  private Tween? _turning;

  /// <summary>What the last spin has drawn; known from its start on.</summary>
  public int DrawnId { get; private set; }

  public float FieldDegrees => 360f / _Ids.Count;

  public int IdUnderPointer => _Ids[(int)MathF.Round(WithinOneTurn(-BodyWheel.LocalTurn) / FieldDegrees) % _Ids.Count];

  public bool IsSpining() => m_isSpining;

  public void SetSettings(IEnumerable<int> ids, int timesRotation, float rotationTimeCoef, Ease ease) {
    Halt();
    (_Ids, m_timesRotation, m_RotationTimeCoef, m_Ease) = ([.. ids], timesRotation, rotationTimeCoef, ease);
  }

  public virtual void Spin() {
    Halt();
    m_isSpining = true;
    DrawnId = GetRandomId();
    m_SelectedIdByIndex = _Ids.IndexOf(DrawnId);
    float offset = Randomizer.Range(-FieldDegrees / 2.5f, FieldDegrees / 2.5f);
    float way = 360 * m_timesRotation + FieldDegrees * m_SelectedIdByIndex + (ShiftCount ? offset : 0);
    (_goal, m_MinimalTimeDispatch, _isHurried) = (-way, 3, false);

    // The turns of the last spin would be taken from this one.
    BodyWheel.LocalTurn = MathF.IEEERemainder(BodyWheel.LocalTurn, 360);
    float seconds = m_RotationTimeCoef * way;
    _turning = Tweens.Sequence()
      .Append(BodyWheel.TurnTo(BodyWheel.LocalTurn + BackSwingDegrees, BackSwingSeconds).Ease(Eases.InOutSine))
      .Append(BodyWheel.TurnTo(_goal, seconds).Ease(FromRest(m_Ease, PickUpSeconds / seconds)))
      .For(this).OnUpdate(UpdateTween).OnComplete(SpinCompleted);
  }

  /// <summary>For an impatient player: the last turn begins now, and ends at the field that was drawn.</summary>
  public void Hurry() {
    if (!m_isSpining || _isHurried) return;
    _isHurried = true;
    _turning?.Kill();
    float way = WithinOneTurn(BodyWheel.LocalTurn - _goal);
    BodyWheel.LocalTurn = _goal + way + (way < LastTurnLeast ? 360 : 0);
    _turning = BodyWheel.TurnTo(_goal, LastTurnSeconds).Ease(Eases.OutCubic).For(this).OnComplete(SpinCompleted);
  }

  /// <summary>For a popup that is closed while its wheel turns: it stands where it is and tells nobody.</summary>
  public virtual void Halt() {
    _turning?.Kill();
    m_isSpining = false;
  }

  public virtual int GetRandomId() => Draw(Enumerable.Range(1, 10).Select(id => (id, .1f)));

  protected static int Draw(IEnumerable<(int Id, float Probability)> fields) =>
    Randomizer.RandomWithProbability([.. fields.Select(field => new ProbabilityItem<int>(field.Probability, field.Id))]).Value;

  protected virtual void SpinCompleted() {
    if (!m_isSpining) return;
    m_isSpining = false;
    SoundModelNew.Instance.StopSfx(AudioConstants.LuckyWheel_SpinStop);
    SoundModelNew.Instance.Play(AudioConstants.LuckyWheel_SpinStop);
    if (m_SelectedIdByIndex >= 0) _SIGNAL_COMPLETED.Dispatch(_Ids[m_SelectedIdByIndex]);
  }

  /// <summary>The same course for something that stands: it takes a share of its time to reach its speed.</summary>
  private static Ease FromRest(Ease ease, float share) =>
    t => ease((t < share ? t * t / (2 * share) : t - share / 2) / (1 - share / 2));

  private static float WithinOneTurn(float degrees) => (degrees % 360 + 360) % 360;

  private void UpdateTween() {
    // A game that is held has no wheel that has come to rest.
    if (!CheckMinimalSpeedWheel || Clock.Delta <= 0) return;
    if (m_MinimalTimeDispatch >= 0) m_MinimalTimeDispatch -= (float)Clock.UnscaledDelta;
    else if (MathHelper.AnleDiff(m_last, BodyWheel.LocalTurn) <= StandingDegrees) {
      _turning?.Kill();
      SpinCompleted();
    }
    m_last = BodyWheel.LocalTurn;
  }
}
