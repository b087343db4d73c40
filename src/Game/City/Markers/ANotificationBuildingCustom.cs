namespace Morvane.Game.City.Markers;

/// <summary>A category of markers that decides by itself when they come and go.</summary>
public abstract class ANotificationBuildingCustom(BuildingNotificationManazer.Category category) {
  protected readonly BuildingNotificationManazer.Category m_Category = category;

  protected static BuildingNotificationManazer Markers => BuildingNotificationManazer.Instance;

  /// <summary>Once a frame.</summary>
  public virtual void Update() { }

  public List<InGameButton> GetButtonsInCategory() => Markers.GetButtonsInCategory(m_Category);
}
