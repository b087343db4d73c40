namespace Morvane.Game.Bonus.Jackpots;

/// <summary>Shows what a jackpot pays on a machine at a bet, always growing before the player's eyes.</summary>
public sealed class JackpotCounterComponent : Component {
  private const double UPDATE_TIME = 1, StartSeconds = 2, SecondsBehindAtStart = 10, FarShare = .1;

  private string m_JackpotId = "", m_slotId = "";
  private long m_bet;
  private double m_CurrentTime = UPDATE_TIME;
  private bool _isThrottled;

  public TextHelper _JackPotText;

  private long Value => (long)JackpotManazer.Instance.GetShownJackpot(m_JackpotId, m_slotId, m_bet);

  public void SetJackpotId(string jackpotId, string slotId, long bet) => (m_JackpotId, m_slotId, m_bet) = (jackpotId, slotId, bet);

  /// <summary>Rushes to the value if that is far from what is shown, as after a change of the bet; tells whether it was.</summary>
  public bool TrySpeedRefresh() {
    if (m_JackpotId == "") return false;
    long target = Value, away = Math.Abs(target - _JackPotText._currentNumber);
    if (away == 0 || away < FarShare * target) return false;
    _JackPotText._OverrideDurationUpdate = false;
    CountTo(target, UPDATE_TIME);
    Tweens.Kill(this);
    Tweens.Pause(StartSeconds, this).OnComplete(() => _JackPotText._OverrideDurationUpdate = _isThrottled);
    return true;
  }

  protected override void OnCreate() => _isThrottled = _JackPotText._OverrideDurationUpdate;

  protected override void OnEnable() {
    if (m_JackpotId != "") AnimateStartJackpot();
  }

  protected override void OnFrame() {
    if (m_JackpotId != "" && (m_CurrentTime -= Clock.Delta) < 0) CountTo(Value, UPDATE_TIME);
  }

  private void AnimateStartJackpot() {
    var jackpots = JackpotManazer.Instance;
    double growth = jackpots.IsPaused ? 0 : jackpots.GetJackpotDefinition(m_JackpotId)._UpdateValue * m_bet * SecondsBehindAtStart;
    _JackPotText.SetNumber(Math.Clamp(_JackPotText._currentNumber, Value - (long)growth, Value));   // it never falls back
    CountTo(Value, StartSeconds);
  }

  private void CountTo(long value, double seconds) {
    _JackPotText.SetNumberWithAnimation(value, seconds);
    m_CurrentTime = seconds + Clock.Step;   // the count is to reach its end before the next one begins
  }
}
