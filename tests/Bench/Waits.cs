/*
 * Measures waits and texture memory by following plays, which are lists of steps as text. The
 * methods marked PlayStep are called by name from those lists, with the rest of the entry as their
 * argument. Print sets _cores before its play begins, because AwaitWhole adds it to the names of
 * its findings to tell the runs apart.
 */
using System.Collections;
using System.Diagnostics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>What a player waits for many times an evening, until it is whole; also with two cores, as an old laptop has.</summary>
internal static class Waits {
  private const string TwoCores = "two cores";

  private static string _cores = "";

  public static void Gather(Findings findings) {
    findings.Gather("waits", "");
    // The runtime reads this variable when a process starts, so it counts for processes started
    // while it is set. It is removed again before the large screen is measured.
    Environment.SetEnvironmentVariable("DOTNET_PROCESSOR_COUNT", "2");
    findings.Gather("waits", TwoCores);
    Environment.SetEnvironmentVariable("DOTNET_PROCESSOR_COUNT", null);
    findings.Gather("large-screen");
  }

  public static void Print(string cores) {
    _cores = cores;
    // The mask 3 is binary 11, so the process may run on the first two logical processors only.
    if (cores == TwoCores && (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())) Process.GetCurrentProcess().ProcessorAffinity = 3;
    Screening.Follow([
      .. Plays.Rich, "until CityButton/Button", "wait 4",
      "await-whole ShopPopupView", "no-popups", "wait .5",
      "machine-of LevelUpPopupView", "until SpinButton", "wait 1", "await-whole LevelUpPopupView", "no-popups", "wait 1", "await-whole the lobby",
      "open SlotDefVampire", "until SpinButton", "wait 1", "await-whole the lobby",
    ]);
  }

  public static void PrintLargeScreen() =>
    Plays.Follow([
      "real-time", .. Plays.Rich, "until CityButton/Button", "open-city", "until SlotsButton", "city-full", "wait 10",
      "home", "until CityButton/Button", "wait 2", "forget-textures",   // nobody builds all of it in one visit
      "open SlotDefBooks", "until SpinButton", "wait 2", "large-textures a machine", "home", "until CityButton/Button", "wait 2", "large-textures the lobby",
      "open-city", "until SlotsButton", "wait 2", "large-textures the full city",
    ], (play, data) => {
      play.Steps.AddAll(typeof(Waits).Assembly);
      GameScreen.Run(new() { DataFolder = data, Size = new(3840, 2160), Seed = 1 }, play);
    });

  [PlayStep("large-textures")]
  private static void NoteTextures(string where) {
    Findings.Note(Target.TexturesAt4K, where, TexturePages.MostBytes / (double)(1 << 20));
    Figure.Print($"textures, {where}", TexturePages.MostBytes / (double)(1 << 20), "MB");
    // The peak falls back to what is held now, so the next place isn't charged for this one: after
    // a peak of 300 MB with 200 still held, it starts from 200.
    ForgetTextures();
  }

  [PlayStep("forget-textures")]
  private static void ForgetTextures() => TexturePages.MostBytes = TexturePages.Bytes;

  [PlayStep("await-whole")]
  private static IEnumerator AwaitWhole(string what) {
    long start = Stopwatch.GetTimestamp();
    // Home is a plain call, while the opening of a popup is an enumerator that is passed on step
    // by step until it ends.
    if (what == "the lobby") AllMachines.Home();
    else for (var opening = AllPopups.Show(what); opening.MoveNext();) yield return opening.Current;
    for (int updates = 0; updates < 3; updates++) yield return null;   // until it has been drawn
    yield return Wait.Until(() => !ScreenHolder.Instance.IsLoading && Pictures.AllSeenReady);
    Findings.Note(Target.Whole, $"{what} {_cores}", Stopwatch.GetElapsedTime(start).TotalSeconds);
    Figure.Print($"{what} {_cores}", Stopwatch.GetElapsedTime(start).TotalSeconds, "s until whole");
  }
}
