using Morvane.Game.App.Sound;
using Morvane.Game.Bonus.Banners;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tutorial;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Tests.Game.Bonus;

public sealed class BannerTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static NotificationManager Queue => NotificationManager.Instance!;

  [Fact]
  public void Jackpots_that_end_are_told_once_when_no_popup_or_lesson_is_open_and_row_below_row() {
    using var game = new StartedGame(_data.Path).ToMenu();
    List<(float Row, string Amount)> shown = [];
    Queue.ON_NOTIFICATION_OPENED.Add(news => shown.Add((news.TargetGo!.At.Y, news.TargetGo.Get<JackpotBanner>()!._PriceText.Text)));
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
    Quiet.IsOn = false;
    foreach (string id in (string[])[JACKPOT_MAJOR, JACKPOT_GRAND, JACKPOT_GRAND]) {
      var jackpot = Instance.GetJackpotVO(id)!;
      jackpot.CurrentJackpot = jackpot.EndJackpot = 100;
      game.Run(3);
    }
    Quiet.IsOn = true;
    Assert.Empty(shown);

    ScreenHolder.Instance.CloseAllPopups();
    TutorialController.IsRunning = true;
    game.Run(3);
    TutorialController.IsRunning = false;   // the next one may follow
    game.Run(2);
    Assert.Empty(shown);
    game.RunUntil(() => Queue.NotificationList.Count == 0, patience: 20);
    Instance.GetJackpotVO(JACKPOT_GRAND)!.CurrentJackpot = 90;
    Quiet.IsOn = false;
    Instance.JackpotWin(JACKPOT_GRAND, withNotification: true);
    game.Run(1.1);
    Assert.Equal([(0, "$25,000,000,000"), (-104, "$140,000,000,000"), (0, "$126,000,000,000")], shown);
  }

  [Fact]
  public void Where_a_popup_is_open_no_banner_lies_above_it() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var first = new NotificationVo.JackpotNotificationVo { JackpotID = JACKPOT_MINOR };
    var second = new NotificationVo.JackpotNotificationVo { JackpotID = JACKPOT_MAJOR };
    Queue.QueueNotification(first, conditions: [], maxQueued: 1, maxPerScreen: 2);
    game.RunUntil(() => first.IsActive);
    Queue.QueueNotification(second, conditions: [], maxQueued: 1, maxPerScreen: 2);
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
    game.Run(3);
    Assert.True(first.TargetGo!.Order == 0 && first.TargetGo.SiblingIndex < StartedGame.Popup!.Object.SiblingIndex);
    Assert.False(second.IsActive);
    ScreenHolder.Instance.CloseAllPopups();
    game.RunUntil(() => second.IsActive);
  }

  [Fact]
  public void A_banner_leaves_when_its_time_is_up_and_a_cleared_queue_stays_empty() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      var news = new NotificationVo.JackpotNotificationVo { JackpotID = JACKPOT_MINOR };
      Queue.QueueNotification(news, conditions: [], maxQueued: 1, maxPerScreen: 1, stayTime: 1);
      game.RunUntil(() => news.IsActive);
      game.Run(1.5);
      Assert.True(news.TargetGo == null && Queue.NotificationList.Count == 0);

      NotifCondition nowhere = new() { Type = NotifCondition.EConditionType.IsScreen, Value = "Nowhere" };
      Queue.QueueNotification(new(), [nowhere], maxQueued: 1, maxPerScreen: 1, saveToProfile: true);
      Queue.Clear();
    }
    using (new StartedGame(_data.Path).ToMenu()) Assert.Empty(Queue.NotificationList);
  }

  [Fact]
  public void News_that_is_to_be_kept_waits_across_a_restart_for_its_screen() {
    using (new StartedGame(_data.Path).ToMenu()) {
      NotifCondition onMachine = new() { Type = NotifCondition.EConditionType.IsScreen, Value = nameof(LevelScreenView) };
      Queue.QueueNotification(new(), [onMachine], maxQueued: 2, maxPerScreen: 1, saveToProfile: true);
      Queue.QueueNotification(new(), [onMachine], maxQueued: 2, maxPerScreen: 1);
    }
    using var game = new StartedGame(_data.Path).ToMenu();
    game.Run(3);
    Assert.Single(Queue.NotificationList);
    game.ToMachine().Run(2);
    Assert.Empty(Queue.NotificationList);
  }
}
