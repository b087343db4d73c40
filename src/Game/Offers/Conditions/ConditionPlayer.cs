/*
 * Pairs a level with the comparison to apply to it; the city offers use 17 with GREAT_EQ.
 */
namespace Morvane.Game.Offers.Conditions;

public sealed class ConditionPlayer(int level, ConditionPlayer.Compare compare) : Condition {
  public int _Level = level;
  public Compare _Compare = compare;

  public enum Compare {
    GREAT = 0,
    LESS = 1,
    EQUALS = 2,
    GREAT_EQ = 3,
    LESS_EQ = 4,
  }
}
