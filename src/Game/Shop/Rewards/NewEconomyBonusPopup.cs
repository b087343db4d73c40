namespace Morvane.Game.Shop.Rewards;

/// <summary>A present of coins from the house, with a line that says what for.</summary>
[ScreenViewPath("NewEconomyBonusPopup")]
public sealed class NewEconomyBonusPopup : RewardPopupView {
  public void SetParams(long creditsPurchased, string title) => SetAmount(creditsPurchased, title);

  public override void SetSampleParams() => SetParams(5_000_000, "Thank you for playing!");
}
