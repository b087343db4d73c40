/*
 * Holds the figures that steer a simulated life and the diary lines it must end with. Short asks
 * for the first days' lines alone, while Whole asks for those and many more. Missing holds the
 * list against a Diary, where a count of 0 means not yet done, and IsOwedBy narrows the rest to
 * one machine.
 */
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.LiveEvents;
using Morvane.Game.LiveEvents.Popups;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;

using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Life.Proof;

/// <summary>How far a life goes, at which pace, and what must have happened in it.</summary>
/// <param name="ThriftyUntil">The level from which he buys coins in any case.</param>
/// <param name="Laps">Of the last evening, at the least: see <see cref="Evening"/>.</param>
public sealed record Goal(
  int Level, int MostDays, int ThriftyUntil, int SpinsALevel, int SpinsAVisit, int MachinesARound, int GemVideosAVisit, int Laps,
  int MachinesALap, Must[] Musts
) {
  /// <summary>
  /// Chapter and thing must match what is passed to Diary.Note letter for letter, since a line
  /// spelled otherwise reads as 0 and stays missing for good.
  /// </summary>
  private static Must[] FirstDays => [
    .. Each(Diary.Spins, SlotDefMultiplay, SlotDefSizzling, SlotDefJokerPlus2New, SlotDefBooks6),
    .. Each(Diary.Coins, "win", "level", "shop's gift", "chest", "lucky wheel", "city", "purchase"),
    .. Each(Diary.Gems, "repair", "building", "upgrade", "video"),
    .. Each(Diary.Deeds, "restart", "autoplay", "killed in a spin"),
  ];

  public static Goal Short => new(
    Level: 31, MostDays: 15, ThriftyUntil: 10, SpinsALevel: 6, SpinsAVisit: 12, MachinesARound: 2, GemVideosAVisit: 1, Laps: 2,
    MachinesALap: 2, FirstDays);

  /// <summary>
  /// With int.MaxValue for MachinesALap the number of machines puts no limit on a lap.
  /// </summary>
  public static Goal Whole => new(
    Level: 500, MostDays: 90, ThriftyUntil: 100, SpinsALevel: 50, SpinsAVisit: 60, MachinesARound: 4, GemVideosAVisit: 12, Laps: 5,
    MachinesALap: int.MaxValue, WholeLife);

  /// <summary>
  /// Spins are asked of each machine id in the factory but the three excepted, so a new machine
  /// there becomes a must by itself. The eight feature lines also name their machine as the third
  /// argument, which is what lets IsOwedBy find them; the plain spin lines do not.
  /// </summary>
  private static Must[] WholeLife => [
    .. FirstDays,
    // The two lowest tournaments are gone at levels 50 and 200, which may come before their event does.
    .. GetDefinitions().Select(machine => machine._SlotId).Except([LiveOpsConfig.Tournaments, SlotDefSocialJunior, SlotDefSocialNovice])
      .Select(machine => new Must(Diary.Spins, machine)),
    .. new[] {
      SlotDefBooks, SlotDefBooks6, SlotDefChipRunnerNew, SlotDefJewelleryNew, SlotDefDeepSeaNew, SlotDefLuckyNew, SlotDefRezaRuzezNew,
      SlotDefTigers,
    }.Select(machine => new Must(Diary.Features, machine, machine)),
    new(Diary.Coins, "glass wheel", SlotDefSizzlingJackpotSmallNew), new(Diary.Coins, "glass jackpot", SlotDefSizzlingJackpotSmallNew),
    new(Diary.Coins, "Aphrodite's bar", SlotDefAphrodite), new(Diary.Coins, "Aphrodite's jackpot", SlotDefAphrodite),
    new(Diary.Coins, "tiger's jackpot", SlotDefTigers), new(Diary.Coins, "tournament", LiveOpsConfig.Tournaments),
    new(Diary.Coins, "lost duel", SlotDefDevil), new(Diary.Coins, "devil's hoard", SlotDefDevil),
    new(Diary.Coins, "angel's symbol", SlotDefAngelNew), new(Diary.Coins, "angel's box", SlotDefAngelNew),
    .. Each(Diary.Coins, "welcome bonus", "golden wheel", "level's video", "mystery chest", "shop's video"),
    .. Each(Diary.Gems, "purchase", "sale"),
    .. Each(Diary.Popups, nameof(BigWinPopupView), nameof(MegaWinPopupView), nameof(HugeWinPopupView)),
    .. Each(Diary.Popups, nameof(PigyCrashView), nameof(LiveOpsEndPopup)),
    .. Each(Diary.Deeds, "gamble lost", "gamble taken", "win doubled", "city finished"),
    .. Each(Diary.Deeds, $"bought at {nameof(SpecialOfferView)}", $"bought at {nameof(ShopPopupView)}"),
    .. Each(Diary.Deeds, "killed in a feature", "killed in a purchase", "killed in a wheel's turn"),
  ];

  /// <summary>
  /// Records compare by value, so Distinct merges a spin line that stands both in FirstDays and in
  /// the list made from the factory.
  /// </summary>
  public List<Must> Missing(Diary diary) => [.. Musts.Where(must => diary[must.Chapter, must.Thing] == 0).Distinct()];

  /// <summary>
  /// A missing line without a Machine never answers here: a machine that merely lacks its first
  /// spin is not owed.
  /// </summary>
  public bool IsOwedBy(string machine, Diary diary) => Missing(diary).Exists(must => must.Machine == machine);

  private static IEnumerable<Must> Each(string chapter, params string[] things) => things.Select(thing => new Must(chapter, thing));
}

/// <summary>A line that the diary must have.</summary>
/// <param name="Machine">Where it takes patience.</param>
public sealed record Must(string Chapter, string Thing, string? Machine = null) {
  /// <summary>
  /// Leaves Machine out, so a line reads as its chapter and thing, such as "spins: SlotDefBooks".
  /// </summary>
  public override string ToString() => $"{Chapter}: {Thing}";
}
