using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Numbers;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>Shows what a jackpot pays on a machine at a bet, always growing before the player's eyes.</summary>
public sealed class JackpotCounterComponent : Component {
  private const double UPDATE_TIME = 1, StartSeconds = 2, SecondsBehindAtStart = 10;

  private string m_JackpotId = "", m_slotId = "";
  private long m_bet;
  private double m_CurrentTime = UPDATE_TIME;

  public TextHelper _JackPotText;

  private long Value => (long)JackpotManazer.Instance.GetJackpot(m_JackpotId, m_slotId, m_bet);

  public void SetJackpotId(string jackpotId, string slotId, long bet) => (m_JackpotId, m_slotId, m_bet) = (jackpotId, slotId, bet);

  protected override void OnEnable() {
    if (m_JackpotId == "") return;
    double growth = JackpotManazer.Instance.GetJackpotDefinition(m_JackpotId)._UpdateValue * m_bet;
    _JackPotText.SetNumber(Value - (long)(growth * SecondsBehindAtStart));
    _JackPotText.SetNumberWithAnimation(Value, StartSeconds);
    m_CurrentTime = StartSeconds;
  }

  protected override void OnFrame() {
    if (m_JackpotId == "" || (m_CurrentTime -= Clock.Delta) >= 0) return;
    m_CurrentTime = UPDATE_TIME;
    _JackPotText.SetNumberWithAnimation(Value, UPDATE_TIME);
  }
}
