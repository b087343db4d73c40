/*
 * Checks when RateUsMediator may ask for a rating and how answers are counted. Each test writes a
 * StoreUrl into the settings before the game starts, then lets playing time pass on the game's
 * clock. Quiet has to be off for the question to appear, so it is switched off at the start or
 * just before the question is due.
 */
using Morvane.Engine.Play;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Rating;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tester;

namespace Morvane.Tests.Game.Lobby;

public sealed class RatingTests {
  [Fact]
  public void Players_are_asked_seldom_and_no_more_than_twice_in_a_run() {
    using var data = new DataFolder();
    data.Write("settings.json", """{ "StoreUrl": "https://example.com" }""");
    using (var game = new StartedGame(data.Path, quiet: false).ToMenu()) {
      Assert.False(RateUsMediator.Instance.CanRateUse());
      game.Run(240);
      Assert.True(RateUsMediator.Instance.CanRateUse());
      RateUsMediator.Instance.LaterClicked();
      // 299 seconds after a refusal is too early and 301 is enough, so the pause lies around 300
      // seconds. After the second refusal even 400 seconds do not help in this run.
      game.Run(299);
      Assert.False(RateUsMediator.Instance.CanRateUse());
      game.Run(2);
      Assert.True(RateUsMediator.Instance.CanRateUse());
      RateUsMediator.Instance.LaterClicked();
      game.Run(400);
      Assert.False(RateUsMediator.Instance.CanRateUse());
    }
    using (var game = new StartedGame(data.Path, quiet: false).ToMenu()) {
      game.Run(240);
      // The 240 seconds of this new run have passed, so it is the stored count of 10 that forbids
      // the question.
      StartedGame.Profile.RateUsDialogShowCount = 10;
      Assert.False(RateUsMediator.Instance.CanRateUse());
    }
  }

  [Fact]
  public void The_question_comes_after_a_win_and_never_after_a_loss() {
    using var data = new DataFolder();
    data.Write("settings.json", """{ "StoreUrl": "https://example.com" }""");
    using var game = new StartedGame(data.Path).ToKnownMachine(SlotsFactory.SlotDefSizzling);
    TutorialTools.Graduate();
    game.Run(240);
    // Quiet lasts through the waiting time, so that the lost spin is the first occasion on which
    // the question could come.
    Quiet.IsOn = false;
    game.Next(0);
    game.Run(10);
    Assert.Null(StartedGame.Popup);
    game.Next(1);
    game.RunUntil(() => MasterEngine.Ins.IsWin && MasterEngine.Ins.WaitsForPress);
    // The question does not interrupt the win; it comes after the press that the machine waits
    // for.
    MasterEngine.Ins.SpinButtonClick();
    game.RunUntil(() => StartedGame.Popup is RateUsPopupView);
  }

  [Theory]
  [InlineData("RateButton", 1, 0)]
  [InlineData("LaterButton", 0, 1)]
  [InlineData("Escape", 0, 1)]
  public void Every_answer_is_counted_and_ends_the_asking(string answer, int ratings, int refusals) {
    using var data = new DataFolder();
    data.Write("settings.json", """{ "StoreUrl": "https://example.com" }""");
    using var game = new StartedGame(data.Path).ToMenu();
    game.Run(240);
    Quiet.IsOn = false;
    Assert.True(RateUsMediator.Instance.TryShowRateDialog());
    game.Run(1);
    // Going back counts as a refusal, just like the later button. In each case the dialog is gone
    // and cannot be shown again directly afterwards.
    if (answer == "Escape") ScreenHolder.Instance.NavigationBackClicked();
    else SceneNames.FindVisible(answer).Single().Get<Button>()!.Press();
    Assert.Equal((ratings, refusals), (StartedGame.Profile.RateUsDialogRated, StartedGame.Profile.RateUsDialogShowCount));
    Assert.Equal((null, false), (StartedGame.Popup, RateUsMediator.Instance.TryShowRateDialog()));
    Assert.Empty(game.Reports);
  }
}
