using Morvane.Game.Shop.Pages;

namespace Morvane.Tests.Game.Shop;

public sealed class ShopTileTests {
  [Fact]
  public void A_tile_names_its_goods_when_pressed_and_covers_them_once_they_are_owned() {
    using var game = new StartedGame().ToMenu();
    var tile = Layouts.Create("Gallery/ShopPages").GetInChildren<ShopItemScriptSpecial>()!;
    List<string> pressed = [];
    tile.SignalButtonClick.Add(pressed.Add);
    tile.Button.Press();
    Assert.Equal(["pack-1"], pressed);

    tile.SetButtonText("OWNED");
    tile.SetOldPriceText("");
    tile.SetIsOwned(true);
    Assert.Equal(("OWNED", "", true, false), (tile.ButtonText.Text, tile.OldPrice.Text, tile.Overlay.Active, tile.MainImage.Enabled));
  }
}
