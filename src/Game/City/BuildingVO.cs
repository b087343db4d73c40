using System.Text.Json.Serialization;

namespace Morvane.Game.City;

/// <summary>Anything that names a kind of building.</summary>
public abstract class BuildingIdVO {
  public string BuildingDefinitionId = "";
}

/// <summary>Anything that belongs to one placed building.</summary>
public abstract class ABuildingVO : BuildingIdVO {
  public string UniqId = "";
}

/// <summary>A building or decoration and its place in the city.</summary>
public sealed class BuildingVO : ABuildingVO {
  public int CurrentBuildingLevel;
  public int CurrentPointerOffset;
  public int RecomendPointerOffset;
  public bool IsDestoroyed;
  /// <summary>Coins of income that one gem buys at the next upgrade.</summary>
  public long CurrentCourse;
  public long SpentExtraCurrency;
  public int LayerIndex;
  [JsonConverter(typeof(StoredPlaceConverter))] public float LocalPositionX;
  [JsonConverter(typeof(StoredPlaceConverter))] public float OrderInLayer;
  public bool RecountCourse;
}

/// <summary>The income of one placed building.</summary>
public sealed class IncomeBuildingVO : ABuildingVO {
  public string TimerUniqId = "";
  public long CurrentIncome;
}

public sealed class FireworksBuildingVO : ABuildingVO {
  public int Synchronization;
  public int TimeInterval;
}

/// <summary>What the city's shop knows of a kind of building. Made anew at every start, never stored.</summary>
public sealed class BuildingDefinitionVO : BuildingIdVO {
  public int PointerOffset;
  public long UnlockCourse;
  public bool RecountCourse;
}
