namespace Morvane.Game.City.Controllers;

/// <summary>Looks after what one kind of building does, and keeps a record of its own for each such building.</summary>
public abstract class AControler(Type definitionType, Type storageVoType, float updateTime) {
  private double m_LastInComeRefresh;

  public BuildingDefinitionManazer BuildingDefinitionManazer { get; set; }

  protected BuildingOperations BuildingOperations => BuildingDefinitionManazer.BuildingOperations;
  protected CityBuilderGameLogic CityBuilderGameLogic => BuildingDefinitionManazer.CityBuilderGameLogic;

  public Type GetDefinitionTypes() => definitionType;

  public Type GetStorageVOType() => storageVoType;

  /// <summary>The building's record is there already; its view has just been made.</summary>
  public abstract void Load(string uniqId);
  public abstract void Create(string uniqId);
  public abstract void Remove(string uniqId);
  public virtual void Upgrade(string uniqId) { }

  /// <summary>While set, the city is only looked at.</summary>
  public virtual void ViewMode(bool viewMode) { }
  public virtual void ClearView() { }

  /// <summary>Once a frame; the controller's own work comes at its own pace.</summary>
  public void SystemUpdate() {
    if (m_LastInComeRefresh >= Clock.Now) return;
    m_LastInComeRefresh = Clock.Now + updateTime;
    Update();
  }

  protected abstract void Update();
}
