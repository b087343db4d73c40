using Morvane.Game.Foundation.Motion.Coins;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Rewards;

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

  [Fact]
  public void The_coins_of_a_chest_fly_to_the_balance_beside_the_chests() {
    using var game = new StartedGame().ToMenu();
    // Here it stands far below the top bar.
    World.ScreenSize = new(1000, 760);
    ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
    var treasury = (ChestAdRewardPopup)StartedGame.Popup!;
    treasury.ChestsContainer.Children[0].Get<ChestAdUI>()!.Button.ActiveButton.Press();
    game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView { ClaimButton.Interactable: true });
    ((PurchaseRewardPopupView)StartedGame.Popup!).ClaimButton.Press();
    Assert.Same(treasury, StartedGame.Popup);

    float nearest = float.MaxValue;
    for (double end = Clock.Now + 3; Clock.Now < end; game.Run(Clock.Step))
      foreach (var coin in EffectHelper.Instance.Object.AllInChildren<MoveFromCircle>())
        nearest = Math.Min(nearest, Vector3.Distance(coin.Object.Position, treasury.Purse.GetCoinPosition()));
    Assert.Equal(0, nearest, 20f);
  }
}
