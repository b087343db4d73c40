/*
 * Kill rows for decisions in the city: building, repair, upgrade, collection, sale and gems for an
 * advertisement. Each row opens the city with the same level and gems, prepares its own case, and
 * then makes one call or press. All share one cause, which describes the city as a whole, so a
 * half-written change to any part of it shows up.
 */
using Morvane.Game.City;
using Morvane.Game.City.Controllers;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Wheels;
using Morvane.Tests.Game.City;

namespace Morvane.Tests.Game.Kills;

public sealed class CityRows : IKillRows {
  private static CityBuilderGameLogic Logic => CityBuilderGameLogic.Instance;

  public IEnumerable<Kill> Rows => [
    // The new building's first income, a moment later, is a decision of its own.
    Row("a preview is accepted", game => {
      // Buying only puts up the preview. The press that accepts it is the decision, and needs the
      // two seconds before it.
      Logic.TryToBuyBuilding("BuildingSheriff");
      game.Run(2);
    }, () => Logic.AcceptBuilding._AcceptNewBuilding.Press()) with { Until = () => true },
    Row("a repair", _ => { }, () => Logic.TryToUpgradeBuilding("BuildingBank-1")),
    Row("a new status, which makes the lucky wheel ready", _ => TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 72_000),
      () => Logic.TryToUpgradeBuilding("BuildingBank-1")),
    Row("an upgrade", Repair, () => Logic.TryToUpgradeBuilding("BuildingBank-1")),
    Row("a collection", Repair, () => BuildingDefinitionManazer.Instance.GetControler<IncomeControler>()!.CollectAllRewardInScene()),
    Row("a sale", _ => { }, () => Logic.SellBuilding("DecorThuja-11", CityBuilderGameLogic.SellType.SELL_PRICE)),
    Row("gems for an advertisement", _ => { }, () => CityBuilderScreenView.Instance.OnAdReward()),
  ];

  /// <summary>
  /// The first call on this damaged bank repairs it, so the same call made again is an upgrade. The
  /// collection needs the repaired bank too.
  /// </summary>
  private static void Repair(StartedGame game) {
    Logic.TryToUpgradeBuilding("BuildingBank-1");
    game.Run(1);
  }

  /// <summary>
  /// The city is opened before the row's own preparation, which can therefore use the city's logic
  /// and timers at once.
  /// </summary>
  private static Kill Row(string name, Action<StartedGame> prepare, Action decide) => new(name, game => {
    CityTest.Open(game, level: 20, gems: 80_000);
    prepare(game);
  }, _ => decide()) { Cause = Standing };

  /// <summary>What stands, the gems, what there is to collect, and the wheel's free spin. A start must have cleared away what wasn't paid for.</summary>
  private static object Standing(UserProfileVo profile) => (
    profile.ExtraCurrency1, CityHelper.IsAnyRewardReady(), LuckyWheelButtonScript.IsReady(),
    string.Join(" ", profile.CityBuilderState.BuildingVOs.Select(building =>
      $"{building.UniqId}:{building.CurrentBuildingLevel}:{building.IsDestoroyed}")));
}
