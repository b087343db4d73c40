/*
 * Fills the profile of a game with spins, buildings and long histories, then times 400 forced
 * writes of it and prints the median and a slow one.
 */
using System.Diagnostics;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;

namespace Morvane.Bench;

/// <summary>What a save takes from the game's thread when a player has years behind him.</summary>
internal static class Saves {
  private const int Measured = 400, Buildings = 60, Days = 400;

  public static void Print() {
    using var game = new WholeGame();
    UserProfileVo profile = WholeGame.Profile;
    foreach (SlotsDefinition machine in SlotsFactory.GetDefinitions()) ProfileHelper.GetSlotsStats(machine._SlotId).Spins = 12_345;
    // Repeats the first building until there are 60, so the list must hold at least one.
    while (profile.CityBuilderState._BuildingVOs.Count < Buildings) profile.CityBuilderState._BuildingVOs.Add(
      profile.CityBuilderState._BuildingVOs[0]);
    profile.PlayerRideVO.Stats.RTPHistory.AddRange(Enumerable.Repeat(.987654321, Days));
    profile.PlayerRideVO.Stats.DaysActivityHistory.AddRange(Enumerable.Repeat(1u, Days));

    var times = new double[Measured];
    for (int i = 0; i < Measured; i++) {
      profile.Save();
      // Taken after Save, so that only WriteUserProfile is timed; the game's update below is left
      // out too.
      long start = Stopwatch.GetTimestamp();
      UserModel.Instance.WriteUserProfile(forceCloud: true);
      times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
      game.Update();
    }
    Array.Sort(times);
    Figure.Print("a save, on the game's thread", times[Measured / 2], "ms");
    // In the sorted times this is index 396 of 400, with only three behind it.
    Figure.Print("one save in a hundred", times[Measured * 99 / 100], "ms");
  }
}
