using Morvane.Game.App.PiggyBank;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Shop.Piggy;

/// <summary>Shows what the piggy bank holds, and sells the hammer.</summary>
public abstract class PiggyPopupView : ScreenView {
  /// <summary>Where the needle points for each of the four piggies, in degrees.</summary>
  private static readonly float[] NeedleAngles = [80, 10, -57, -128];

  public SceneObject Panel;
  public Button CloseButton, BuyButton;
  public Label _CoinInfoText, _PriceText;
  public List<SceneObject> _PiggyList = [];
  public SceneObject Tachometer;

  public override void Init() {
    base.Init();
    int index = PiggyBankHelper.GetPiggyIndexDefinition();
    for (int i = 0; i < _PiggyList.Count; i++) _PiggyList[i].Active = i == Math.Min(index, _PiggyList.Count - 1);
    Tachometer.LocalTurn = NeedleAngles[index];
    Track("show", Hammer);
    PriceInfo info = PurchaseHelper.GetLocalizedPriceStringByGameProcutId(Hammer);
    _PriceText.Text = $"BREAK NOW FOR {info.Price}";
    _CoinInfoText.Text = info.CoinsValueString;
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel).OnComplete(FadeInComplete);

  /// <summary>What the reports of this showing end in.</summary>
  protected string GetAutoInfo { get; set; } = "";

  protected virtual void FadeInComplete() { }

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseClick);
    BuyButton.Click.Add(BuyClick);
  }

  private static string Hammer => PiggyBankHelper.GetCurrentPiggyDefinition().GameProductId;

  private void BuyClick() {
    ButtonClick.Report(this);
    Track("click", Hammer);
    PurchaseScript.Instance.BuyProductById(Hammer, (productId, isBought) => {
      if (isBought) Track("buy", productId);
    });
  }

  private void CloseClick() => ButtonClick.Close(this);

  private void Track(string type, string productId) => AnalyticsWrapper.TrackOfferConversion(GetType().Name, productId, type + GetAutoInfo);
}

/// <summary>There is still room in the bank.</summary>
[ScreenViewPath("PiggyBankEmptyPopup")]
public sealed class PigyEmptyPopupView : PiggyPopupView;

/// <summary>The bank is full.</summary>
[ScreenViewPath("PiggyBankFullPopup")]
public sealed class PigyFullPopupView : PiggyPopupView {
  /// <summary>The next showing comes by itself, not from the top bar.</summary>
  public static bool AutoShowPiggy;

  public override void Init() {
    GetAutoInfo = AutoShowPiggy ? "_auto" : "";
    AutoShowPiggy = false;
    base.Init();
  }

  protected override void FadeInComplete() => SoundModelNew.Instance.Play(AudioConstants.Piggy_full);
}
