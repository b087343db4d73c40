/*
 * Carries three switches as plain data and tests nothing itself; the offer table gives the last
 * two the same value.
 */
namespace Morvane.Game.Offers.Conditions;

public sealed class ConditionJokerFriend(
  bool prerequisiteJokerActive, bool requireServerEnabled, bool onlyIfFreeNotUsed
) : Condition {
  public bool _PrerequisiteJokerActive = prerequisiteJokerActive;
  public bool _RequireServerEnabled = requireServerEnabled;
  public bool _OnlyIfFreeNotUsed = onlyIfFreeNotUsed;
}
