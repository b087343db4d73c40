using Morvane.Engine.Text;

namespace Morvane.Game.City.Status;

/// <summary>How the city and its wheel look at each status. Statuses come in groups, which share a layout and count up their badges.</summary>
public sealed class CityStatusProgressDefinition : Component {
  /// <summary>One for each group.</summary>
  public SWheelStatus[] WheelStatusSprites = [];
  public SCityLevelFont[] WheelStatusMaterials = [];
  public Picture[] LayoutGraphics;

  public SCityLevelFont WheelStatusDefaultMaterial = new();

  /// <summary>One for each place within a group.</summary>
  public Picture[] BadgeGraphics;

  private static IReadOnlyList<ProbabilityItem<int>> Groups => AllDefinitions.Economy.GetCityStatusLayoutIndex();

  public SWheelStatus GetWheel(int wheelStatus) => Nearest(WheelStatusSprites, wheelStatus);

  public SCityLevelFont GetFontMaterial(int wheelStatus) => Nearest(WheelStatusMaterials, wheelStatus);

  public SCityLevelFont GetDefaultFontMaterial() => WheelStatusDefaultMaterial;

  public int GetLayoutIndex(int cityStatus) => IntervalHelper.GetBaseValue(cityStatus, Groups);

  public Picture GetLayout(int cityStatus) => Nearest(LayoutGraphics, GetLayoutIndex(cityStatus));

  public Picture GetBadge(int cityStatus) => Nearest(BadgeGraphics, cityStatus - (int)IntervalHelper.GetBaseInterval(cityStatus, Groups));

  private static T Nearest<T>(T[] table, int index) => table[Math.Clamp(index, 0, table.Length - 1)];

  /// <summary>A wheel in its parts, and as one picture.</summary>
  public sealed class SWheelStatus {
    public Picture? spriteBg, spriteFrame, spriteSpin, spriteAll, Pointer, Stand;

    /// <summary>By id, from 1.</summary>
    public Color[] FieldColors = [];
  }

  /// <summary>The letters in a wheel's list of prizes: those of the amounts, and of the fields' numbers.</summary>
  public sealed class SCityLevelFont {
    public TextStyle fontMaterial = new(), indexFontMaterial = new();
    public Color fontColor = Color.White, indexFontColor = Color.White;
  }
}
