/*
 * Checks how the calendar of live events drives the game: which event is current, which lobby tile
 * and start popup go with it, which reminders are planned, and what becomes of progress when it
 * ends. The game tests start a StartedGame, often at a chosen moment, move its clock with Run,
 * RunUntil or Clock.Skip, and then read singletons such as GameModel and LiveOpsController. A game
 * has to be started before the static helper properties are read, because they look into the
 * running one.
 */
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.LiveEvents;
using Morvane.Game.LiveEvents.Items;
using Morvane.Game.LiveEvents.Popups;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Event;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Tests.Game.LiveEvents;

public sealed class RotationTests : IDisposable {
  /// <summary>
  /// Start of a devil window, from which the dated tests count: devil holds hours 0 to 72 and angel
  /// hours 72 to 144. The three windows of the calendar repeat after nine days.
  /// </summary>
  public static readonly DateTime DevilBegins = new(2026, 1, 9, 8, 0, 0, DateTimeKind.Utc);

  private readonly DataFolder _data = new();

  private static LiveOpsVO Stored => GameModel.Instance.GameState.LiveOps;
  private static SlotGamesScroller Lobby => MainMenuScreenView.Instance.Object.GetInChildren<SlotGamesScroller>(inactive: true)!;
  /// <summary>
  /// Assert.Single fails unless exactly one event tile is found, so reading this also proves that
  /// the tile of the previous event has gone.
  /// </summary>
  private static string ShownTile => Assert.Single(Lobby.Object.AllInChildren<ILiveOpsItem>()).SlotID;

  /// <summary>
  /// An end still belongs to the window it closes: 08:00:00 on 9 September gives index 0, and one
  /// second later gives index 1 with an end three days on. Index -1 covers the time up to the first
  /// start, and after index 2 the count returns to 0.
  /// </summary>
  [Theory]
  [InlineData("2018-09-06 08:00:00", -1, "2018-09-06 08:00")]
  [InlineData("2018-09-06 08:00:01", 0, "2018-09-09 08:00")]
  [InlineData("2018-09-09 08:00:00", 0, "2018-09-09 08:00")]
  [InlineData("2018-09-09 08:00:01", 1, "2018-09-12 08:00")]
  [InlineData("2018-09-15 08:00:00", 2, "2018-09-15 08:00")]
  [InlineData("2018-09-15 08:00:01", 0, "2018-09-18 08:00")]
  [InlineData("2026-01-05 12:00:00", 1, "2026-01-06 08:00")]
  public void The_calendar_names_the_event(string now, int index, string end) =>
    Assert.Equal(new(index, DateTime.Parse(end)), new LiveOpsConfig().GetCurrentEventInfo(DateTime.Parse(now)));

  [Fact]
  public void The_tile_changes_at_the_very_second_and_the_progress_goes() {
    // The clock starts 30 seconds before the end and is stopped within the last .05 seconds, so
    // the following Run(.1) crosses the boundary. The 4 lives set here must then be back at 9.
    using var game = new StartedGame(_data.Path, date: DevilBegins.AddHours(72).AddSeconds(-30)).ToMenu();
    DevilLiveOps.devilData.HPCurrent = 4;
    game.RunUntil(() => TimeManager.Instance.GetCurrentTime() > DevilBegins.AddHours(72).AddSeconds(-.05), 40);
    Assert.Equal(SlotDefDevil, ShownTile);
    game.Run(.1);
    Assert.Equal((SlotDefAngelNew, 9, DevilBegins.AddHours(144)),
      (ShownTile, DevilLiveOps.devilData.HPCurrent, LiveOpsController.Instance.End));
    Assert.Empty(game.Reports);
  }

  /// <summary>
  /// Counted from hour 1 of a devil window, one day later is hour 25 of the same window, so the 4
  /// lives stay. Nine days later devil is back, but in a new window with 9 lives. For 365 days the
  /// remainder by nine is 5, which falls in the angel days 3 to 6.
  /// </summary>
  [Theory]
  [InlineData(1, SlotDefDevil, 4)]
  [InlineData(9, SlotDefDevil, 9)]
  [InlineData(365, SlotDefAngelNew, 9)]
  public void Progress_outlives_an_absence_only_within_its_event(int days, string slotId, int lives) {
    // The absence is played both ways, as a new start from the stored data and as a jump of the
    // clock in a running game, and both must end alike.
    foreach (bool restarts in new[] { true, false }) {
      using var data = new DataFolder();
      var game = new StartedGame(data.Path, date: DevilBegins.AddHours(1)).ToMenu();
      DevilLiveOps.devilData.HPCurrent = 4;
      Ledger.Keep();
      game.Run(2);
      if (restarts) {
        // The first game has to end before the second one opens the same folder. The using block
        // below then disposes whichever game is left.
        game.Dispose();
        game = new StartedGame(data.Path, date: DevilBegins.AddHours(1).AddDays(days)).ToMenu();
      } else Clock.Skip(TimeSpan.FromDays(days).TotalSeconds);
      using (game) {
        game.Run(2);
        Assert.Equal((slotId, lives), (ShownTile, DevilLiveOps.devilData.HPCurrent));
      }
    }
  }

  [Fact]
  public void A_stored_event_that_is_in_no_calendar_gives_way_to_the_one_that_is() {
    using var game = new StartedGame(_data.Path, date: DevilBegins.AddHours(1)).ToMachine();
    // Plants an event that the calendar does not offer at this time. ChooseEvent must put devil in
    // its place without a popup and without throwing the player out of the open machine.
    Stored.SlotID = SlotDefGoldenPyramid;
    LiveOpsController.Instance.ChooseEvent();
    game.Run(2);
    Assert.Equal((SlotDefDevil, null, true), (Stored.SlotID, StartedGame.Popup, LevelScreenView.Instance.IsOpened));
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void Below_its_level_an_event_is_locked_and_silent() {
    // Hour 52 leaves 20 hours of the devil window, which is why only three of the four reminders
    // are expected once the level suffices.
    using var game = new StartedGame(_data.Path, date: DevilBegins.AddHours(52)).ToMenu();
    Assert.Null(LiveOpsController.Instance.EventStartPopupID);
    Assert.Empty(Reminders());
    Lobby.Object.GetInChildren<LiveOpsGameItem>()!.Get<SlotGameItem>()!._PlayButton.CLICK.Dispatch();
    Assert.Equal(LiveOpsState.Played, Stored.State);
    ScreenHolder.Instance.CloseAllPopups();

    StartedGame.Profile.PlayerLevel = 30;
    LiveOpsController.Instance.ChooseEvent();
    game.Run(1);
    Assert.Equal(typeof(LiveOpsDevilPopup), LiveOpsController.Instance.EventStartPopupID);
    Assert.Equal([1000001, 1000002, 1000003], Reminders());
    // Leaves less than 100 seconds of the window, too late for a reminder. The Run(100) below then
    // passes the end, and the start popup becomes that of angel.
    Clock.Skip(20 * 3600 - 100);
    game.Run(1);
    Assert.Empty(Reminders());
    game.Run(100);
    Assert.Equal(typeof(LiveOpsAngelPopup), LiveOpsController.Instance.EventStartPopupID);
  }

  [Fact]
  public void The_start_popup_leads_into_its_event_and_goes_with_it() {
    using var game = new StartedGame(_data.Path, date: DevilBegins.AddHours(1)).ToMenu();
    ScreenHolder.Instance.ShowScreen<LiveOpsDevilPopup>();
    // Skips a whole window from hour 1 to hour 73, so the devil popup has outlived its event and
    // must close by itself.
    Clock.Skip(72 * 3600);
    game.Run(.1);
    Assert.Null(StartedGame.Popup);
    ScreenHolder.Instance.ShowScreen<LiveOpsAngelPopup>();
    ((LiveOpsStartPopup)StartedGame.Popup!).m_Button.Press();
    game.Run(1);
    Assert.Equal(SlotDefAngelNew, MasterEngine.Ins.SlotsDefinition.SlotId);
  }

  [Fact]
  public void The_tester_steps_through_the_events_and_a_new_profile_gets_the_timer() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var events = ServiceLocator.Get<ILiveOpsDebug>();
    // Going back from devil gives "Social", which shows that the steps wrap around or move within
    // a ring and do not stop at devil.
    foreach (var (step, slotId) in new (Action, string)[] {
      (events.NextDebugEvent, SlotDefDevil), (events.PreviousDebugEvent, "Social"), (events.NextDebugEvent, SlotDefDevil),
    }) {
      step();
      Assert.Equal(slotId, ShownTile);
    }
    events.DebugDuration = 1 / 60f;
    // Time is initialised with a new, empty object before the signal, so the timer read below has
    // to come from the handling of the replaced profile.
    TimeManager.Init(new(), null);
    UserModel.SignalProfileReplaced.Dispatch();
    Assert.InRange(TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(LiveOpsController.TIMER_TO_END), 0, 60);
  }

  [Fact]
  public void The_largest_pool_stays_until_its_tournament_is_over() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var pool = Lobby.Object.GetInChildren<LargestPool>(inactive: true)!;
    // The 500 of "a" arrives again after the 800 of "b" and must not displace it. Resetting "a"
    // changes nothing either, since "b" holds the top; only after "b" is reset can "a" take over.
    foreach (var (type, coins) in new[] { ("a", 500), ("b", 800), ("a", 500) }) pool.RefreshJackpot(type, coins);
    pool.Reset("a");
    pool.RefreshJackpot("a", 500);
    Assert.Equal(800, pool.TopJackpot);
    pool.Reset("b");
    pool.RefreshJackpot("a", 500);
    game.Run(1);
    Assert.Equal("$500", pool.m_JackpotText.Text!.Text);
  }

  [Fact]
  public void Each_category_keeps_its_place_and_an_event_without_a_machine_leads_nowhere() {
    using var game = new StartedGame(_data.Path).ToMenu();
    Lobby.OpenCategory(ESlotCategory.Classic, SlotDefBooks);
    // Kept to compare with the place after a visit to another category. A category opened without
    // a selection lands one unit to the right: Jackpot at 1, Classic at place + 1.
    float place = Lobby._ScrollRect.Content.At.X;
    Lobby.OpenCategory(ESlotCategory.Jackpot, selectSlotId: null);
    Assert.Equal((1, 305), (Lobby._ScrollRect.Content.At.X, Lobby._ScrollRect.Content.Size.X));
    Lobby.OpenCategory(ESlotCategory.Classic, selectSlotId: null);
    // Makes sure that Classic had really been scrolled, as a place near zero would let the next
    // check pass without any memory.
    Assert.True(place < -285);
    Assert.Equal(place + 1, Lobby._ScrollRect.Content.At.X);
    foreach (var category in Enum.GetValues<ESlotCategory>()) Lobby.OpenCategory(category, selectSlotId: null);

    var pyramid = Lobby.Object.GetInChildren<GoldenPyramidLiveOps>(inactive: true)!;
    // The tile is activated by hand because this event need not be the current one. Its play
    // button must stay hidden, and its popup can only be closed.
    pyramid.Object.Active = true;
    Assert.False(pyramid.Get<SlotGameItem>()!._PlayButton.Object.Active);
    ScreenHolder.Instance.ShowScreen(pyramid.StartPopupID);
    game.Run(1);
    Assert.IsType<LiveOpsGoldenPyramidPopup>(StartedGame.Popup).m_CloseButton.Press();
    Assert.Null(StartedGame.Popup);
    Assert.Empty(game.Reports);
  }

  /// <summary>
  /// xUnit builds a new instance for each test case, so every case has its own folder. The games
  /// are disposed at the end of the test methods, before the folder goes.
  /// </summary>
  public void Dispose() => _data.Dispose();

  /// <summary>
  /// Reads the plan from the saved file and tests four consecutive ids in rising order, so the
  /// result can be compared with a sorted list.
  /// </summary>
  private int[] Reminders() {
    string planned = _data.Read("notifications.json");
    return [.. Enumerable.Range(LiveOpsController.NOTIFICATION_24H_ID, 4).Where(id => planned.Contains($"\"Id\":{id}"))];
  }
}
