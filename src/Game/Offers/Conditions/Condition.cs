namespace Morvane.Game.Offers.Conditions;

/// <summary>One thing that must hold before a special offer may appear.</summary>
public abstract class Condition;

public sealed class ConditionPiggyFull : Condition;

public sealed class ConditionCrossPromo : Condition;
