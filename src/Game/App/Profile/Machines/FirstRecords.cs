using Morvane.Game.Data.Machines;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.App.Profile.Machines;

/// <summary>What the machines of the catalogue keep in a new profile.</summary>
public static class FirstRecords {
  extension(SlotsFactory) {
    /// <summary>Makes sure that the player's profile holds a record for every machine that keeps one.</summary>
    public static void Init() {
      UserProfileVo profile = UserModel.Instance.UserProfileVo;
      profile.AngelCollectings.OfMachine(SlotDefAngelNew);
      profile.TigersCollectings.OfMachine(SlotDefTigers);
      profile.DevilFeatureGames.OfMachine(SlotDefDevil);

      var small = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotSmallNew);
      if (small.Jackpots.Count == 0) small.Jackpots = JackpotSmallNewFirstInit();
      var big = profile.SizzlingJackpotCollectings.OfMachine(SlotDefSizzlingJackpotBigNew);
      if (big.Jackpots.Count == 0) big.Jackpots = JackpotBigNewFirstInit();
    }
  }

  // A new player finds the glasses partly full.
  private static List<SizzlingJackpotCollectingVo.Item> JackpotSmallNewFirstInit() => [
    new() { JackpotId = "JackpotMinor", Counter = 17.5f, SpinIndexSiceLastJackpot = 212 },
    new() { JackpotId = "JackpotMajor", Counter = 70,    SpinIndexSiceLastJackpot = 400 },
    new() { JackpotId = "JackpotGrand", Counter = 210,   SpinIndexSiceLastJackpot = 600 },
  ];

  private static List<SizzlingJackpotCollectingVo.Item> JackpotBigNewFirstInit() => [
    new() { JackpotId = "JackpotMinor", Counter = 8.75f, SpinIndexSiceLastJackpot = 100 },
    new() { JackpotId = "JackpotMajor", Counter = 35,    SpinIndexSiceLastJackpot = 200 },
    new() { JackpotId = "JackpotGrand", Counter = 105,   SpinIndexSiceLastJackpot = 300 },
  ];
}
