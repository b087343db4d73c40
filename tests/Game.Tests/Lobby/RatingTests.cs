using Morvane.Game.Services.Rating;

namespace Morvane.Tests.Game.Lobby;

public sealed class RatingTests {
  [Fact]
  public void Players_are_asked_seldom_and_no_more_than_twice_in_a_run() {
    using var data = new DataFolder();
    File.WriteAllText(Path.Combine(data.Path, "settings.json"), """{ "StoreUrl": "https://example.com" }""");
    using (var game = new StartedGame(data.Path, quiet: false).ToMenu()) {
      Assert.False(RateUsMediator.Instance.CanRateUse());
      game.Run(240);
      Assert.True(RateUsMediator.Instance.CanRateUse());
      RateUsMediator.Instance.LaterClicked();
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
      StartedGame.Profile.RateUsDialogShowCount = 10;
      Assert.False(RateUsMediator.Instance.CanRateUse());
    }
  }
}
