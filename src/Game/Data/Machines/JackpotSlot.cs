/*
 * Holds the tuning of the jackpot glasses, derives from it the state in which a new player finds
 * them, and builds the wheels. Start values are computed from the capacities and fill rates at
 * each read, so they follow a change to those. The three wheels share one table of 24 rows with a
 * column for each wheel; the list getters pick a column, and Wheel turns it into numbered fields
 * with their chances.
 */
namespace Morvane.Game.Data.Machines;

/// <summary>The numbers of the jackpot machines: how fast their glasses fill, and the wheels that a full glass opens.</summary>
public class JackpotSlot : Table<JackpotSlot> {
  /// <summary>What a glass holds when it is full; each kind of glass at each bet where it is in play.</summary>
  public readonly float SIZZLING_JACKPOT_MINOR_CAPACITY_MIN_BET = 25;
  public readonly float SIZZLING_JACKPOT_MINOR_CAPACITY_MID_BET = 100;
  public readonly float SIZZLING_JACKPOT_MINOR_CAPACITY_MAX_BET = 300;
  /// <summary>
  /// The major glass has no capacity for the lowest bet and the grand glass only one for the
  /// highest, so the start values below use the lowest bet that each glass has.
  /// </summary>
  public readonly float SIZZLING_JACKPOT_MAJOR_CAPACITY_MID_BET = 100;
  public readonly float SIZZLING_JACKPOT_MAJOR_CAPACITY_MAX_BET = 300;
  public readonly float SIZZLING_JACKPOT_GRAND_CAPACITY_MAX_BET = 300;

  /// <summary>What one symbol adds.</summary>
  public readonly float SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MIN_BET_SCALE = 2.5f;
  /// <summary>
  /// By these amounts alone the minor glass takes 14 symbols here (100 / 7.5, rounded up), against
  /// 10 at the lowest bet and 15 at the highest.
  /// </summary>
  public readonly float SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MID_BET_SCALE = 7.5f;
  public readonly float SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MAX_BET_SCALE = 20;
  public readonly float SIZZLING_JACKPOT_MAJOR_SYMBOL_ON_MID_BET_SCALE = 5;
  /// <summary>
  /// Capacity and symbol both triple from the middle bet, so the major glass still takes 20
  /// symbols.
  /// </summary>
  public readonly float SIZZLING_JACKPOT_MAJOR_SYMBOL_ON_MAX_BET_SCALE = 15;
  public readonly float SIZZLING_JACKPOT_GRAND_SYMBOL_ON_MAX_BET_SCALE = 10;

  /// <summary>How often a glass is meant to be full, per spin …</summary>
  public readonly float SIZZLING_JACKPOT_FGR_MIN_BET_MINOR = 1f / 250;
  /// <summary>
  /// About one in 333 spins, between the 250 of the lowest bet and the 375 of the highest: the
  /// minor glass is meant to fill less often as the bet rises.
  /// </summary>
  public readonly float SIZZLING_JACKPOT_FGR_MID_BET_MINOR = 0.003f;
  public readonly float SIZZLING_JACKPOT_FGR_MID_BET_MAJOR = 1f / 500;
  public readonly float SIZZLING_JACKPOT_FGR_MAX_BET_MINOR = 1f / 375;
  public readonly float SIZZLING_JACKPOT_FGR_MAX_BET_MAJOR = 1f / 500;
  public readonly float SIZZLING_JACKPOT_FGR_MAX_BET_GRAND = 1f / 750;

  /// <summary>… and how much faster than on average it fills while it is empty.</summary>
  public readonly float SIZZLING_JACKPOT_FGR_SHIFT_MINOR = 1.5f;
  public readonly float SIZZLING_JACKPOT_FGR_SHIFT_MAJOR = 1.5f;
  public readonly float SIZZLING_JACKPOT_FGR_SHIFT_GRAND = 1.5f;
  public readonly float SIZZLING_JACKPOT_BETA_NASOBIC_DOLNA_HRANICA_MIN = 0.85f;
  public readonly float SIZZLING_JACKPOT_BETA_NASOBIC_HORNA_HRANICA_MAX = 5;

  // A new player finds the glasses partly full, as if he had been spinning for a while.
  public float SIZZLING_JACKPOT_SMALL_MINOR_START_VALUE => SIZZLING_JACKPOT_MINOR_CAPACITY_MIN_BET * .7f;
  /// <summary>
  /// 70 of 100; the grand glass likewise starts at 210 of 300.
  /// </summary>
  public float SIZZLING_JACKPOT_SMALL_MAJOR_START_VALUE => SIZZLING_JACKPOT_MAJOR_CAPACITY_MID_BET * .7f;
  public float SIZZLING_JACKPOT_SMALL_GRAND_START_VALUE => SIZZLING_JACKPOT_GRAND_CAPACITY_MAX_BET * .7f;
  /// <summary>
  /// The BIG values are half of the SMALL ones: 8.75 against 17.5 for this glass.
  /// </summary>
  public float SIZZLING_JACKPOT_BIG_MINOR_START_VALUE => SIZZLING_JACKPOT_MINOR_CAPACITY_MIN_BET * .35f;
  public float SIZZLING_JACKPOT_BIG_MAJOR_START_VALUE => SIZZLING_JACKPOT_MAJOR_CAPACITY_MID_BET * .35f;
  public float SIZZLING_JACKPOT_BIG_GRAND_START_VALUE => SIZZLING_JACKPOT_GRAND_CAPACITY_MAX_BET * .35f;
  /// <summary>
  /// The spins that go with the partly full glass: 250 * .85 = 212.5, which MathF.Round takes to
  /// the even 212.
  /// </summary>
  public int SIZZLING_JACKPOT_SMALL_MINOR_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MIN_BET_MINOR, .85f);
  public int SIZZLING_JACKPOT_SMALL_MAJOR_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MID_BET_MAJOR, .8f);
  public int SIZZLING_JACKPOT_SMALL_GRAND_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MAX_BET_GRAND, .8f);
  /// <summary>
  /// 250 * .4 gives 100 spins; the major and grand glasses get 200 and 300 in the same way.
  /// </summary>
  public int SIZZLING_JACKPOT_BIG_MINOR_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MIN_BET_MINOR, .4f);
  public int SIZZLING_JACKPOT_BIG_MAJOR_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MID_BET_MAJOR, .4f);
  public int SIZZLING_JACKPOT_BIG_GRAND_SPIN_INDEX_START_VALUE => SpinsOf(SIZZLING_JACKPOT_FGR_MAX_BET_GRAND, .4f);

  // Fields 1 to 24 of the three wheels
  private static readonly (Prize Minor, Prize Major, Prize Grand)[] Wheels = [
    (Bets(20),  Bets(30),  Bets(30)),
    (Bets(40),  Bets(60),  Spins(35)),
    (Spins(15), Bets(35),  Bets(40)),
    (Bets(30),  Spins(25), Bets(80)),
    (Bets(15),  Bets(15),  Bets(40)),
    (Minor,     Major,     Spins(55)),
    (Bets(15),  Bets(20),  Bets(35)),
    (Bets(50),  Spins(15), Major),
    (Spins(25), Bets(35),  Bets(30)),
    (Bets(40),  Bets(80),  Spins(75)),
    (Bets(20),  Bets(25),  Bets(35)),
    (Bets(80),  Spins(45), Bets(100)),
    (Bets(20),  Bets(25),  Bets(35)),
    (Bets(60),  Minor,     Spins(65)),
    (Spins(35), Bets(20),  Bets(25)),
    (Bets(25),  Spins(65), Major),
    (Bets(15),  Bets(30),  Bets(35)),
    (Minor,     Bets(100), Spins(45)),
    (Bets(15),  Bets(25),  Bets(40)),
    (Bets(25),  Spins(55), Bets(60)),
    (Spins(45), Bets(15),  Bets(40)),
    (Bets(30),  Minor,     Spins(25)),
    (Bets(20),  Bets(25),  Bets(25)),
    (Bets(70),  Spins(35), Grand),
  ];

  /// <summary>
  /// Each call builds a new list with new fields, so a caller that changes one does not alter the
  /// next list.
  /// </summary>
  public List<JackpotWheelDefinition> GetJackpotMinorDefinitionList() => Wheel(field => field.Minor);

  public List<JackpotWheelDefinition> GetJackpotMajorDefinitionList() => Wheel(field => field.Major);

  public List<JackpotWheelDefinition> GetJackpotGrantDefinitionList() => Wheel(field => field.Grand);

  /// <summary>The same fields, of which only some can come: a player's first wheels are pleasant, but not the jackpot.</summary>
  public List<JackpotWheelDefinition> GetJackpotMinorDefinitionListTutorial() => Wheel(field => field.Minor, 15, 21);

  /// <summary>
  /// Fields 14 and 22 both hold the minor jackpot, so this wheel pays that one and not the major.
  /// </summary>
  public List<JackpotWheelDefinition> GetJackpotMajorDefinitionListTutorial() => Wheel(field => field.Major, 14, 22);

  /// <summary>
  /// Only coins can come here: 35, 30, 25 or 35 bets, each with a chance of 1/4.
  /// </summary>
  public List<JackpotWheelDefinition> GetJackpotGrantDefinitionListTutorial() => Wheel(field => field.Grand, 7, 9, 15, 17);

  /// <summary>
  /// Without onlyFields all fields are equally likely. With it the listed ids share the whole
  /// chance, so they must be distinct and lie within 1 to 24 for the chances to add up to 1.
  /// </summary>
  private static List<JackpotWheelDefinition> Wheel(
    Func<(Prize Minor, Prize Major, Prize Grand), Prize> ofWheel, params int[] onlyFields
  ) {
    var fields = new List<JackpotWheelDefinition>(Wheels.Length);
    for (int id = 1; id <= Wheels.Length; id++) {
      // Fields that cannot come stay in the list with chance 0, so the wheel keeps its 24 fields.
      // The 1f matters: in whole numbers 1 / 24 would be 0.
      float chance = onlyFields.Length == 0 ? 1f / Wheels.Length : onlyFields.Contains(id) ? 1f / onlyFields.Length : 0;
      Prize prize = ofWheel(Wheels[id - 1]);
      fields.Add(new(id, chance, prize.Bets, prize.FreeSpins, prize.JackpotId));
    }
    return fields;
  }

  /// <summary>
  /// Turns a rate per spin into the spins between two full glasses and takes a share of them. The
  /// rate must be above zero. Rounding absorbs float error, where a bare cast could cut 599.9999 to
  /// 599.
  /// </summary>
  private static int SpinsOf(float rate, float share) => (int)MathF.Round(1 / rate * share);

  /// <summary>
  /// Each of these helpers sets one part of the prize and leaves the others at 0 or null, which is
  /// how the kinds of field are told apart.
  /// </summary>
  private static Prize Bets(float bets) => new(bets, FreeSpins: 0, null);
  private static Prize Spins(int freeSpins) => new(Bets: 0, freeSpins, null);
  private static Prize Minor => new(Bets: 0, FreeSpins: 0, JackpotIds.Minor);
  private static Prize Major => new(Bets: 0, FreeSpins: 0, JackpotIds.Major);
  private static Prize Grand => new(Bets: 0, FreeSpins: 0, JackpotIds.Grand);

  private readonly record struct Prize(float Bets, int FreeSpins, string? JackpotId);
}
