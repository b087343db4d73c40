/*
 * Passes each event of a building on to the registered controllers that it concerns. Two questions
 * decide this: Holds asks whether the building has a record of the controller's kind, Serves
 * whether its definition id has a row of that kind. Controllers are called in the order of their
 * registration, and reach the game's logic through the references kept here, so SetReferencies has
 * to come before any event that makes them use it.
 */
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Controllers;

/// <summary>Tells the controllers of all that happens to the buildings of their kind.</summary>
public sealed class BuildingDefinitionManazer {
  private static BuildingDefinitionManazer? _instance;

  private readonly List<AControler> m_CustomControlers = [];

  public static BuildingDefinitionManazer Instance => _instance ??= new();

  /// <summary>Income was collected, so the city will be ready at another time.</summary>
  public Signal SIGNAL_TIME_INFLUENCE { get; } = new();

  public BuildingOperations BuildingOperations { get; private set; }
  public CityBuilderGameLogic CityBuilderGameLogic { get; private set; }

  public void Register(AControler controler) {
    controler.BuildingDefinitionManazer = this;
    m_CustomControlers.Add(controler);
  }

  public void SetReferencies(BuildingOperations buildingOperations, CityBuilderGameLogic cityBuilderGameLogic) =>
    (BuildingOperations, CityBuilderGameLogic) = (buildingOperations, cityBuilderGameLogic);

  /// <summary>
  /// Compares exact types, so asking for a base class finds nothing and gives null.
  /// </summary>
  public T? GetControler<T>() where T : AControler => (T?)m_CustomControlers.Find(static controler => controler.GetType() == typeof(T));

  public void Load(string uniqId) => LoadOrUpgrade(uniqId, isLoad: true);

  public void Upgrade(string uniqId) => LoadOrUpgrade(uniqId, isLoad: false);

  /// <summary>Also makes the records that the building lacks, and removes those that it shouldn't have.</summary>
  public void LoadOrUpgrade(string uniqId, bool isLoad) {
    foreach (var controler in m_CustomControlers) {
      // A building with a row but no record gets one even on a load, and a record without a row is
      // removed. When both are missing no case matches and nothing happens. The case with isLoad
      // must stay above the last one, which would otherwise take loads as upgrades.
      switch (Holds(controler, uniqId), Serves(controler, uniqId)) {
        case (false, true): controler.Create(uniqId); break;
        case (true, false): controler.Remove(uniqId); break;
        case (true, true) when isLoad: controler.Load(uniqId); break;
        case (true, true): controler.Upgrade(uniqId); break;
      }
    }
  }

  public void Create(string uniqId) {
    foreach (var controler in m_CustomControlers)
      if (Serves(controler, uniqId)) controler.Create(uniqId);
  }

  /// <summary>
  /// Asks only for the record, so one whose row has gone is still removed. The building's own
  /// BuildingVO must outlast this call, because IncomeControler reads it while removing.
  /// </summary>
  public void Remove(string uniqId) {
    foreach (var controler in m_CustomControlers)
      if (Holds(controler, uniqId)) controler.Remove(uniqId);
  }

  public void Update() {
    foreach (var controler in m_CustomControlers) controler.SystemUpdate();
  }

  public void ViewMode(bool viewMode) => m_CustomControlers.ForEach(controler => controler.ViewMode(viewMode));

  public void ClearView() => m_CustomControlers.ForEach(controler => controler.ClearView());

  private static bool Holds(AControler controler, string uniqId) => BuildingFactory.HasVO(uniqId, controler.GetStorageVOType());

  private static bool Serves(AControler controler, string uniqId) =>
    BuildingFactory.HasDefinition(BuildingFactory.GetVO<BuildingVO>(uniqId)!.BuildingDefinitionId, controler.GetDefinitionTypes());
}
