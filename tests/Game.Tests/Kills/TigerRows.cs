/*
 * Kill rows for the Tigers machine: the spin that fills its meter of eyes, the start of its bonus,
 * and the choice within that bonus. The bonus is split in two because the game waits for the
 * player in between. The meter's jackpot and counter are the cause in each.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Kills;

public sealed class TigerRows : IKillRows {
  /// <summary>
  /// Works only while the Tigers feature is the machine's current one; before that the cast or the
  /// null fails.
  /// </summary>
  private static TigersFgWindowsScript Windows => ((TigersFeatureGame)MasterEngine.Ins.featureGame!).FeatureGameScript;

  public IEnumerable<Kill> Rows => [
    new("the twentieth eye", ToLastEye, _ => MasterEngine.Ins.SpinButtonClick()) { Cause = Meter },
    new("the bonus before its choice", Open, _ => LevelEngineBoss.Instance.ZadelFeatureHru()) { Cause = Meter, Until = CanChoose },
    new("the chosen bonus", ToChoice, _ => Windows.GameStartButtonSettings[1].ClaimButton.Press()) { Cause = Meter },
  ];

  private static object Meter(UserProfileVo profile) => (profile.TigersCollectings[0].Jackpot, profile.TigersCollectings[0].JackpotCounter);

  /// <summary>
  /// The window can be open before its buttons take a press, so both are asked.
  /// </summary>
  private static bool CanChoose() => Windows.IsOpened && Windows.GameStartButtonSettings[0].ClaimButton.Interactable;

  private static void Open(StartedGame game) => game.ToMachine(SlotsFactory.SlotDefTigers);

  private static void ToLastEye(StartedGame game) {
    Open(game);
    // A known amount in the jackpot before the last eye is prepared, so that paying it out shows
    // in the meter as well as in the coins.
    StartedGame.Profile.TigersCollectings[0].Jackpot = 123_456;
    AutomaticTest.Collect();
  }

  private static void ToChoice(StartedGame game) {
    Open(game);
    LevelEngineBoss.Instance.ZadelFeatureHru();
    game.RunUntil(CanChoose);
  }
}
