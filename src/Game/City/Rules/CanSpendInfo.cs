namespace Morvane.Game.City.Rules;

/// <summary>One way to spend gems in the city: a new building, or the next upgrade of one that stands.</summary>
public sealed class CanSpendInfo {
  public bool _IsIdDefinition;

  /// <summary>The definition's id for a new building, the building's own for an upgrade.</summary>
  public string _Id = "";
  public string _BuildingDefinitionId = "";
  public long _ExtraCurrency1;
  public long _CountLeft;
  public bool _RecountCourse;
  public int _BuildingLevel;
  public long _Course;
}
