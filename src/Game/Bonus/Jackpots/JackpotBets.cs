namespace Morvane.Game.Bonus.Jackpots;

/// <summary>The three bets of a jackpot machine. Each brings one more jackpot into play, and is named by that jackpot's type.</summary>
public readonly struct JackpotBets(string slotId) {
  private readonly IReadOnlyList<BetsConfigVo> _rows = AllDefinitions.Economy.GetBetsConfigList(slotId);

  /// <summary>The least that brings the jackpot into play.</summary>
  public long this[int type] => type switch {
    JackpotManazer.TYPE_MINOR => _rows[0].MinBet,
    JackpotManazer.TYPE_MAJOR => _rows[0].MaxBet,
    _ => _rows[1].MaxBet,
  };

  public static string IdOf(int type) => type switch {
    JackpotManazer.TYPE_MINOR => JackpotManazer.JACKPOT_MINOR,
    JackpotManazer.TYPE_MAJOR => JackpotManazer.JACKPOT_MAJOR,
    _ => JackpotManazer.JACKPOT_GRAND,
  };

  /// <summary>The highest jackpot in play; a bet that the machine doesn't know counts as its highest.</summary>
  public int TierOf(long bet) =>
    bet == _rows[0].MinBet ? JackpotManazer.TYPE_MINOR : bet == _rows[0].MaxBet ? JackpotManazer.TYPE_MAJOR : JackpotManazer.TYPE_GRAND;

  /// <summary>The bet at which a jackpot is shown to one who plays this bet: his own, or the one that he would need.</summary>
  public long ShownAt(int type, long bet) => type > TierOf(bet) ? this[type] : bet;
}
