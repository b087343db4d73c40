using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Chests;

namespace Morvane.Tests.Game.Shop;

public sealed class ChestTests {
  [Theory]
  [InlineData("Fails", typeof(NoAdsPopupView))]
  [InlineData("Nonsense", typeof(ChestAdRewardPopup))]
  public void A_chest_whose_video_does_not_come_pays_nothing_and_is_not_used_up(string trouble, Type shown) {
    using var data = new DataFolder();
    data.Write("settings.json", $$"""{ "Troubles": { "Ads": "{{trouble}}" } }""");
    using var game = new StartedGame(data.Path).ToMenu();
    long coins = StartedGame.Profile.SoftCurrency;
    ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
    ((ChestAdRewardPopup)StartedGame.Popup!).ChestsContainer.Children[0].Get<ChestAdUI>()!.Button.ActiveButton.Press();
    game.Run(20);
    Assert.IsType(shown, StartedGame.Popup);
    Assert.Equal((coins, 0), (StartedGame.Profile.SoftCurrency, StartedGame.Profile.ChestAdOpenedCount));
    ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
    Assert.Contains(StartedGame.Popup!.Object.AllInChildren<ChestAdUI>(), each => each.Button.ActiveButton.Object.ActiveInTree);
  }
}
