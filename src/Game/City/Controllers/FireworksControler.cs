/*
 * Pairs the stored record of each fireworks building with the particle object made for its view,
 * and plays the pairs by one shared tick. Create writes the record and then goes on through Load,
 * which makes the object. ClearView destroys the objects but keeps the records, so that a later
 * Load can make the view again.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Effects.Particles;

namespace Morvane.Game.City.Controllers;

/// <summary>Beats the time for all fireworks of the city, so that they can be set to go off together or in a row.</summary>
public sealed class FireworksControler(float updateTime)
  : AControler(typeof(FireworksBuildingDefinition), typeof(FireworksBuildingVO), updateTime) {
  private readonly List<FireworksPair> m_Fireworks = [];
  private int SynchTick;

  private sealed record FireworksPair(FireworksBuildingVO FireworksBuildingVO, SceneObject ParticleSystem);

  public override void Create(string uniqId) {
    var row = BuildingFactory.GetDefinitionByUniqId<FireworksBuildingDefinition>(uniqId)!;
    BuildingFactory.GetStorage()._FireworksBuildingVOs.Add(new() {
      UniqId = uniqId, BuildingDefinitionId = row._BuildingDefinitionId, Synchronization = row._Synchronization,
      TimeInterval = row._TimeInterval,
    });
    // Load looks the record up in the storage, so it can only run after the record was added.
    Load(uniqId);
  }

  public override void Load(string uniqId) => m_Fireworks.Add(new(
    BuildingFactory.GetVO<FireworksBuildingVO>(uniqId)!,
    Layouts.Create(BuildingFactory.PrefabBuildingFireworks, BuildingOperations.GetBuilding(uniqId)!.Object)));

  public override void Remove(string uniqId) {
    BuildingFactory.RemoveVO<FireworksBuildingVO>(uniqId);
    // The record is removed even when no view is left, as after ClearView.
    if (m_Fireworks.Find(pair => pair.FireworksBuildingVO.UniqId == uniqId) is not { } show) return;
    m_Fireworks.Remove(show);
    show.ParticleSystem.Destroy();
  }

  public override void ClearView() {
    foreach (var pair in m_Fireworks) pair.ParticleSystem.Destroy();
    m_Fireworks.Clear();
  }

  protected override void Update() {
    SynchTick++;
    // The tick modulo the interval, plus 1, runs from 1 to the interval. With an interval of 4 and
    // a Synchronization of 3, the show plays at ticks 2, 6, 10 and so on. Equal numbers play
    // together, and a number outside the range doesn't play. Math.Max keeps an interval of 0 from
    // dividing by zero.
    foreach (var (record, show) in m_Fireworks)
      if (SynchTick % Math.Max(1, record.TimeInterval) + 1 == record.Synchronization)
        foreach (var emitter in show.AllInChildren<ParticleEmitter>()) emitter.Play();
  }
}
