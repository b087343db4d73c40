/*
 * Tests the tools for developers: the debug menu and its pages, the log of simulated careers, the
 * debug buttons and the console. Start writes settings with DeveloperOptions on and then brings a
 * game to the menu, where the tests press what they find and look at the state, files and rows
 * that result. Two tests do without Start: one checks that players see none of this, the other
 * runs a play file. The data folder belongs to the test and not to the game, so a second game can
 * find what the first has saved.
 */
using Morvane.Engine;
using Morvane.Engine.Play;
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.LiveEvents;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Slots.Outcome.Ride;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Start.Run;
using Morvane.Game.Tester;
using Morvane.Game.Tester.Economy;
using Morvane.Game.Tester.Pages;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Tests.Game.Tester;

public sealed class TesterTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  [Fact]
  public void Players_have_nothing_of_it() {
    using var game = new StartedGame(_data.Path).ToMenu();
    // Adding a button must do no harm without the developer's settings; it just isn't shown.
    GuiButtonManager.AddButton("Cheat", () => { });
    Assert.Empty(World.FindAll<DebugMenu>());
    Assert.Empty(SceneNames.FindVisible("Cheat"));
    Assert.Null(Log.Listener);
  }

  [Fact]
  public void The_browser_opens_everything_in_a_nearly_square_window_too() {
    var play = new PlayRunner(Path.Combine(PlayTests.Folder, "browser.play"));
    GameRun.Follow(RunOptions.Parse(["--data", _data.Path, "--play", play.FilePath, "--size", "1024x820", "--seed",
      $"{SeededAttribute.Seed}"]), play);
    play.End();
    Assert.Null(play.Failure);
  }

  [Fact]
  public void A_press_on_a_timer_ends_it() {
    using var game = Start();
    TimeManager.Instance.CreateTimer("soon", 100);
    World.FindAll<DebugMenu>()[0].m_DebugButton.Press();
    World.FindAll<TesterTabs>()[0].Tabs[4].Press();
    game.Run(1);
    // The click is dispatched on the row itself, so it doesn't matter where the row lies on the
    // screen.
    World.FindAll<RowView>().Single(row => row.RowText.Text == "soon").Get<SaveMouseDown>()!.CLICK.Dispatch();
    Assert.True(TimeManager.Instance.IsExpired("soon"));
  }

  [Fact]
  public void The_menu_steps_the_live_events_and_shortens_them() {
    using var game = Start();
    var (menu, events) = (World.FindAll<DebugMenu>()[0], LiveOpsController.Instance);
    string Step(Button key) {
      key.Press();
      game.Run(.1);
      return GameModel.Instance.GameState.LiveOps.SlotID;
    }
    // The keys are pressed while Assert.Equal walks through the Select, so their order counts: the
    // last step left goes back to where the first step right had led.
    Assert.Equal([LiveOpsConfig.Tournaments, SlotsFactory.SlotDefDevil, SlotsFactory.SlotDefAngelNew, SlotsFactory.SlotDefDevil],
      new[] { menu.m_LiveOpsLeft, menu.m_LiveOpsRight, menu.m_LiveOpsRight, menu.m_LiveOpsLeft }.Select(Step));

    double HoursAfter(string minutes) {
      menu.m_DurationInput.Text = minutes;
      Step(menu.m_DurationSet);
      return (events.End - events.Start).TotalHours;
    }
    // 90 minutes are 1.5 hours. "abc" is refused with a line in the console and leaves the 1.5,
    // and an empty text sets the debug duration to 0, which brings back 72 hours.
    Assert.Equal([1.5, 1.5, 72], new[] { "90", "abc", "" }.Select(HoursAfter));
    Assert.Equal(0, events.DebugDuration);
    Assert.Contains(LogConsole.Instance!.Rows, row => row.Text == "LIVEOPS Debug duration - Invalid input = abc");
  }

  [Fact]
  public void Every_key_of_every_page_works_and_the_page_is_remembered() {
    // The block ends the first game before another starts on the same folder.
    using (var game = Start()) {
      LevelScreenView.OpenSlot(SlotsFactory.SlotDefBooks);
      game.Run(2);
      DebugMenu menu = World.FindAll<DebugMenu>()[0];
      void Press(Button key) {
        // A key may have closed the menu, so it is opened again when needed.
        if (!menu.m_DebugMenu.Active) menu.m_DebugButton.Press();
        key.Press();
        game.Run(.1);
      }
      Press(menu.m_FeatureButton);
      int spins = 0;
      MasterEngine.Ins.OnSpinStart.Add(_ => spins++);
      game.Spin(0);
      Assert.True(spins >= 10, "the free spins were played");

      TesterTabs tabs = menu.Object.GetInChildren<TesterTabs>(inactive: true)!;
      // Tabs and pages belong together by their place in the lists. The last tab is pressed last,
      // so its page is the one to be remembered.
      foreach (var (tab, page) in tabs.Tabs.Zip(tabs.Pages)) {
        Press(tab);
        page.AllInChildren<Button>().ForEach(Press);
        foreach (var row in page.AllInChildren<RowView>().Take(2)) row.Get<SaveMouseDown>()!.CLICK.Dispatch();
      }
      game.Run(5);   // until the outlines have gone
      Assert.Empty(game.Reports);
      // These values are left behind by keys pressed above, which shows that the keys did more
      // than raise no fault.
      Assert.Equal((true, 10), (LevelEngineBoss.Instance.RISK_ALWAYS_WIN, LevelEngineBoss.Instance._timeScaleMultiplier));
      Assert.IsType<RideControler>(BrainScript.RideControler);
      Assert.True(File.Exists(TesterFiles.PathOf("SpinLog.txt")));
    }
    using var again = Start();
    World.FindAll<DebugMenu>()[0].m_DebugButton.Press();
    again.Run(.1);
    // The second game was told nothing about pages, so this one must come from the data folder.
    Assert.True(World.FindAll<TesterTabs>()[0].Pages[^1].Active);
  }

  [Fact]
  public void A_career_to_level_100_adds_up_and_leaves_the_player_alone() {
    using var game = Start();
    SlotLogTest test = SlotLogTest.Instace;
    (test._StartCredit, test.PercentBetValue) = (500_000_000, .005f);
    // The whole profile is compared as text, so a change in any field that is written would show.
    string before = RecordJson.Write(StartedGame.Profile);
    test.RunTest();
    test.SaveLog();
    Assert.Equal(before, RecordJson.Write(StartedGame.Profile));

    // spin, level, coins before, bet, win, coins after, lower, upper and extreme limit, experience, level after, reward
    long[][] spins = [.. File.ReadLines(TesterFiles.PathOf("GameplayLog.txt")).Select(line => line.Split(' ').Select(long.Parse).ToArray())];
    Assert.Equal((1, 100), (spins[0][1], spins[^1][1]));
    // 1000 coins, a bet of 50, a win of 20 and no reward make 970. Each line must hold all 12
    // numbers.
    Assert.All(spins, spin => Assert.Equal((12, spin[2] - spin[3] + spin[4] + spin[11]), (spin.Length, spin[5])));
    // Experience grows by the coins that are bet, so at the end it is the sum of all bets.
    Assert.Equal(spins.Sum(spin => spin[3]), spins[^1][9]);
    // Level 1 has no reward. With a last level of 100, Range(2, 99) gives the levels 2 to 100.
    Assert.Equal(Enumerable.Range(2, (int)spins[^1][10] - 1).Sum(ProfileHelper.GetLevelUpRewardByPlayerLevel), spins.Sum(spin => spin[11]));
  }

  [Fact]
  public void Made_up_features_pay_in_their_turn_and_many_careers_have_a_line_each() {
    using var game = Start();
    SlotLogTest test = SlotLogTest.Instace;
    (test.PercentBet, test.Bet, test.MaxSpins) = (false, 1000, 10);
    (test.featureType1, test.featureBetPercantage1, test.featureNumberOfSpins1) = (EStatisticFeatureType.Relative, .01f, 2);
    (test.featureMultiplier2, test.featureNumberOfSpins2) = (777, 5);
    test.RunTest();
    // The second feature comes after five spins and pays 777 * 1000 = 777,000.
    Assert.Equal((12, 20_000, 777_000, 10_000), (test.Spins.Count, test.Spins[2].Win, test.Spins[5].Win, test.Spins[10].Win));

    test.ClearLog();
    // Log and session are emptied, so the counts of 3 below come from the next run alone.
    test.ResetSession();
    (test._MoreIterations, test.Iterations, test.TestRTP, test.IsTestRTP) = (true, 3, .5, true);
    test.RunTest();
    Assert.Equal((3, 3, .5), (test.m_logs.Count, test.PlayerRideVo.Stats.GameSession, test.PlayerRideVo.RTP));
    // A line is the 12 followed by eight numbers, each with a space after it.
    Assert.All(test.m_logs, line => Assert.Matches(@"^12 (-?[\d.]+ ){8}$", line));
  }

  [Fact]
  public void The_debug_buttons_do_what_they_say_and_those_of_the_city_wait_for_it() {
    using var game = Start().ToMachine();
    var (coins, now) = (StartedGame.Profile.SoftCurrency, Clock.Utc);
    PressDebugButtons("Amillioncoins", "Anhourlater", "City:buildall", "Win100bets");
    game.RunUntil(() => MasterEngine.Ins.IsWin);
    // The bet is gone and the million has come, but the 100 bets that were won aren't among the
    // coins yet.
    Assert.Equal((coins + 1_000_000 - MasterEngine.Ins.SpinBet, 100), (StartedGame.Profile.SoftCurrency, MasterEngine.Ins.TotalWinMultiplier));
    // The button adds the hour; the rest, less than a minute, is what the game took to reach the
    // win.
    Assert.InRange((Clock.Utc - now).TotalMinutes, 60, 61);
    foreach (string button in (string[])["Notificationin10s", "Notificationin20s"]) {
      // Read anew for each button, so the second must change what the first has planned.
      string planned = _data.Read("notifications.json");
      PressDebugButtons(button);
      game.Run(1);
      Assert.NotEqual(planned, _data.Read("notifications.json"));
    }
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void The_console_keeps_what_the_debug_buttons_tell_and_a_fault_raises_its_alarm() {
    using var game = Start();
    PressDebugButtons("Listthelevels", "Nexttroubleofthecloud");
    game.Run(.1);
    var console = LogConsole.Instance!;
    Assert.Contains(console.Rows, row => row.Text.StartsWith("level 1000 exp:"));
    Assert.NotEqual(default, GameSettings.Current.Troubles["Cloud"]);
    // Plain lines leave the alarm off, so it is the fault below that raises it.
    Assert.False(console.Alarm!.Active);

    Faults.Report(new InvalidOperationException("stumbled"), "legs");
    game.Run(.1);
    Assert.Equal(("legs: System.InvalidOperationException: stumbled", true), (console.Rows[^1].Text, console.Alarm.Active));
  }

  private static void PressDebugButtons(params string[] names) {
    // Hidden buttons are found too, as the layer needn't be open. Single throws if a name is
    // missing or there twice, so a renamed button fails the test.
    var buttons = GuiButtonManager.Init().m_GuiLayerView.Object.AllInChildren<Button>(inactive: true);
    foreach (string name in names) buttons.Single(button => button.Object.Name == name).Click.Dispatch();
  }

  private StartedGame Start() {
    // The settings have to be there before the game starts, or it would come up without the tools.
    _data.Write("settings.json", """{ "DeveloperOptions": true }""");
    return new StartedGame(_data.Path).ToMenu();
  }
}
