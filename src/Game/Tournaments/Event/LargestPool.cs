namespace Morvane.Game.Tournaments.Event;

/// <summary>Shows the largest prize pool of the tournaments that run.</summary>
public sealed class LargestPool : Component {
  private bool m_FirstTime;

  public TextHelper m_JackpotText;
  /// <summary>Seconds in which it counts to the first pool, and to each larger one.</summary>
  public float FirstSeconds = .2f, Seconds = 2;
  /// <summary>Looks at all tournaments, not only at those whose opponents have just played.</summary>
  public bool EverySecond;

  public long TopJackpot { get; private set; }

  /// <summary>The tournament whose pool it is.</summary>
  public string TargetType { get; private set; } = "";

  public void Clear() {
    m_FirstTime = true;
    (m_JackpotText._clearZero, m_JackpotText._prefix) = (true, "$");
    m_JackpotText.SetNumber(0);
  }

  public void RefreshJackpot(string type, long pool) {
    if (pool <= TopJackpot && !m_FirstTime) return;
    m_JackpotText.SetNumberWithAnimation(pool, m_FirstTime ? FirstSeconds : Seconds);
    (TopJackpot, TargetType, m_FirstTime) = (pool, type, false);
  }

  /// <summary>A tournament is over. If its pool was on show, the next one is, however small.</summary>
  public void Reset(string type) => m_FirstTime |= type == TargetType;

  protected override void OnCreate() => Clear();

  protected override void OnEnable() {
    News.Add(OnNews);
    SocialEvents.ON_TOURNAMENT_FINISHED.Add(OnFinished);
  }

  protected override void OnDisable() {
    News.Remove(OnNews);
    SocialEvents.ON_TOURNAMENT_FINISHED.Remove(OnFinished);
  }

  private Signal<TournamentController> News => EverySecond ? SocialEvents.ON_TICK : SocialEvents.ON_TOURNAMENT_UPDATE;

  private void OnNews(TournamentController tournament) => RefreshJackpot(tournament.Type, tournament.GetJackpot());

  private void OnFinished(TournamentController tournament) => Reset(tournament.Type);
}
