namespace Morvane.Game.Shop.Pages;

/// <summary>A tile for something that is bought once: its price, the price before, and a cover when the player has it.</summary>
public sealed class ShopItemScriptSpecial : Component {
  public readonly Signal<string> SignalButtonClick = new();

  public string ItemId = "";
  public Label ButtonText, OldPrice;
  public Button Button;
  public SceneObject Overlay;
  public Image MainImage;

  public void SetButtonText(string text) => ButtonText.Text = text;

  public void SetOldPriceText(string text) => OldPrice.Text = text;

  public void SetIsOwned(bool owned) {
    Overlay.Active = owned;
    MainImage.Enabled = !owned;
  }

  protected override void OnCreate() => Button.Click.Add(OnButtonClick);

  private void OnButtonClick() => SignalButtonClick.Dispatch(ItemId);
}
