/*
 * Kill rows for the wheel that a full glass brings on the small Sizzling Jackpot machine, and for
 * the last of the free spins it can give. The player first gets a high level in the lobby, then
 * the glass or the spins are set up, and one spin decides. The machine's saved record serves as
 * the cause throughout.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.SizzlingJackpot;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tester.Pages;

namespace Morvane.Tests.Game.Kills;

public sealed class JackpotRows : IKillRows {
  private const string Small = SlotsFactory.SlotDefSizzlingJackpotSmallNew;

  public IEnumerable<Kill> Rows => [
    new("a full glass whose wheel brings coins", game => ToFullGlass(game, field: 12), Spin) { Cause = Record },
    new("a full glass whose wheel brings the jackpot", game => ToFullGlass(game, field: 6), Spin) { Cause = Record },
    new("a full glass whose wheel brings free spins", game => ToFullGlass(game, field: 3), Spin) {
      Cause = Record, Finish = ToFirstFreeSpin,
    },
    new("the last free spin of a wheel", ToLastFreeSpin, game => game.Next(5)) { Cause = Record },
  ];

  /// <summary>
  /// The tuple copies the numbers out, so it still compares by value after the game that held the
  /// record has ended.
  /// </summary>
  private static object Record(UserProfileVo profile) {
    var record = profile.SizzlingJackpotCollectings.OfMachine(Small);
    return (record.FreeSpins, record.Jackpots[0].Counter, record.Jackpots[0].TotalCollectedCount);
  }

  private static void Spin(StartedGame game) => MasterEngine.Ins.SpinButtonClick();

  /// <summary>
  /// The field fixes what the wheel will bring: 12 coins, 6 the jackpot, 3 free spins. The bet is
  /// chosen before the burst, on the open machine.
  /// </summary>
  private static void ToFullGlass(StartedGame game, int field) {
    ToLobby(game).ToMachine(Small);
    MasterEngine.Ins.ChooseBet(1_000_000);
    SizzlingJackpotCollecting.Burst(JackpotManazer.TYPE_MINOR, field);
  }

  /// <summary>Each of them is a decision of its own.</summary>
  private static void ToFirstFreeSpin(StartedGame game) {
    game.RunUntil(() => StartedGame.Popup is AJackpotPopUpView, patience: 20);
    game.Run(2);
    ((AJackpotPopUpView)StartedGame.Popup!).SpinButton.Press();
    game.RunUntil(() => StartedGame.Popup is WheelPrizeView, patience: 40);
    ScreenHolder.Instance.NavigationBackClicked();
    // Stops where the first free spin waits for its press. Playing on would add its win to the
    // coins and break the comparison with the start after the decision.
    game.RunUntil(() => MasterEngine.Ins is { IsFeatureSpin: true, WaitsForPress: true });
  }

  /// <summary>
  /// The single spin is put in the record before the machine opens, so that the machine finds it on
  /// entry.
  /// </summary>
  private static void ToLastFreeSpin(StartedGame game) {
    ToLobby(game);
    StartedGame.Profile.SizzlingJackpotCollectings.OfMachine(Small).FreeSpins = 1;
    game.ToMachine(Small);
  }

  /// <summary>At a level that one such bet doesn't raise.</summary>
  private static StartedGame ToLobby(StartedGame game) {
    game.ToMenu();
    new PlayerCheats().Level = 200;
    return game;
  }
}
