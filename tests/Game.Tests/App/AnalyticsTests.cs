/*
 * Checks which events the game sends to analytics and what they contain. The test class is itself
 * the IAnalytics that is handed to StartedGame, so each logged event lands in _events as one line
 * of text, "type: name=value, name=value". One test checks the order of the parameters, the other
 * follows a fault from a background thread to the event and the log file.
 */
using System.Globalization;
using Morvane.Engine;
using Morvane.Game.App.Profile;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Services.Analytics;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.App;

public sealed class AnalyticsTests : IDisposable, IAnalytics {
  private readonly DataFolder _data = new();
  private readonly List<string> _events = [];

  public void Dispose() => _data.Dispose();

  void IAnalytics.SetUserId(string userId) { }

  void IAnalytics.Log(string eventType, IReadOnlyList<EventParameter> parameters) {
    _events.Add(string.Create(CultureInfo.InvariantCulture, $"{eventType}: {string.Join(", ", parameters.Select(one => $"{one.Name}={one.Value}"))}"));
  }

  [Fact]
  public void Events_tell_their_own_part_first_and_then_who_plays() {
    using var game = new StartedGame(_data.Path, new() { Analytics = this }).ToMenu();
    Assert.Equal("screen_open: screen_id=LoadGame/LoadGameIntro", _events[0]);
    Assert.Contains(_events, line => line.StartsWith("first_run: device_id="));

    StartedGame.Profile.PlayerLevel = 12;
    // A quarter of what level 12 needs, which the event reports as 12.25: the level plus the part
    // of it that is done.
    StartedGame.Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(12) / 4;
    AnalyticsWrapper.TrackButtonClick("ShopPopupView/CloseButtonClick");
    // The pattern is anchored at both ends, so a parameter that is added, dropped or moved breaks
    // the test. The button's own name comes first, then the common part.
    Assert.Matches(@"^button_click: button_name=ShopPopupView/CloseButtonClick, device_id=\w{32}, level=12, player_level_progress=12\.25, player_credits=\d+, " +
      @"player_session=1, player_min_bet=\d+, player_max_bet=\d+, player_current_bet=\d+, player_total_spins=0, purchase_tier=\d+, time_to_free_coins=-?\d+, " +
      @"session_duration=\d+, app_version=10000$", _events[^1]);
  }

  [Fact]
  public void A_fault_is_written_down_and_reported_from_any_thread() {
    using (var game = new StartedGame(_data.Path, new() { Analytics = this })) {
      // The sink is static and outlives this game, hence the reset to null at the end.
      Faults.Sink = AnalyticsWrapper.TrackException;
      game.ToMenu();
      var thread = new Thread(() => Faults.Report(new IOException("no disk"), "saving"));
      thread.Start();
      thread.Join();
      // The fault was reported on another thread; the game runs on briefly before its event is
      // looked for.
      game.Run(.1);
      Assert.StartsWith("exception: exception_message=saving: no disk, device_id=", _events[^1]);
      Faults.Sink = null;
    }
    Assert.Contains("saving: System.IO.IOException: no disk", File.ReadAllText(Path.Combine(_data.Path, "logs", "errors.log")));
  }
}
