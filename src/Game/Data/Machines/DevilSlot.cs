namespace Morvane.Game.Data.Machines;

/// <summary>The numbers of the devil machine.</summary>
public class DevilSlot : Table<DevilSlot> {
  /// <summary>The player wins the first duels.</summary>
  public readonly int DEVIL_ONBOARDING_WINS = 2;
  /// <summary>A side that is so many duels ahead no longer wins by luck alone.</summary>
  public readonly int DEVIL_BALANCE_WINS_NUMBER = 3;
  public readonly int DEVIL_SLOT_DEVIL_HP_MAX = 9;

  /// <summary>The share of each bet that goes into the jackpot; it changes with the lives that the devil has left.</summary>
  public readonly float DEVIL_KOEF_Z_BETU_DO_JACKPOTU = 0.02f;
  public readonly float DEVIL_KOEF_NELINEARNEHO_ZBIERANIA = 1.5f;
  /// <summary>The share of what a lost duel costs that goes into the jackpot.</summary>
  public readonly float DEVIL_KOEF_Z_BANKROTU_DO_JACKPOTU = 0.25f;
  /// <summary>What an empty jackpot starts with, in lowest bets.</summary>
  public readonly float DEVIL_JACKPOT_START_CREDIT_MINBET_MULTIPLICATOR = 25.0025f;

  /// <summary>These four settle what a lost duel costs, in bets.</summary>
  public readonly float DEVIL_RTP_ROZDIEL = 0.22f;
  public readonly float DEVIL_ROZPTYL_BANKROTU = 1.8f;
  public readonly float DEVIL_MIN_BANKROT_BET_MULTIPLIER = 1;
  public readonly float DEVIL_MAX_BANKROT_BET_MULTIPLIER = 100;

  public readonly float DEVIL_OFFER_DEFAULT_MULTIPLIER = 1;
  /// <summary>The offer's bonus and how often it comes.</summary>
  public readonly ProbabilityItem<float>[] DEVIL_OFFER_RANDOM_MULTIPLIER = [
    new(0.20, 1.1f),
    new(0.20, 1.2f),
    new(0.30, 1.3f),
    new(0.16, 1.4f),
    new(0.03,    2),
    new(0.03,    3),
    new(0.03,    4),
    new(0.03,    5),
    new(0.01,   10),
    new(0.01,   20),
  ];
}
