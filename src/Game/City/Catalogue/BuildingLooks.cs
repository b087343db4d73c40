namespace Morvane.Game.City.Catalogue;

/// <summary>Every look of the catalogue is one picture.</summary>
public static class BuildingLooks {
  /// <summary>The ground line stands so far above the lower edge of every picture.</summary>
  public const float Foot = 7;

  public static string PictureOf(string look) => "city/looks/" + look[BuildingDefinition.BUILDINGS.Length..];
}
