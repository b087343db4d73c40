using System.Runtime.CompilerServices;
using Morvane.Game.Data.Products;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Offers.Popups;

/// <summary>A popup that sells something. Each showing counts towards cheaper offers, and reports how far the player went.</summary>
public abstract class OfferPopupView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton;

  /// <summary>Each offer comes with a sound of its own.</summary>
  public string Sound = "";

  /// <summary>What is sold in this showing.</summary>
  protected List<GameProductVo> _actualProductList { get; private set; } = [];

  protected virtual string PopupId => GetType().Name;

  public override void Init() {
    base.Init();
    ProfileHelper.AddImpressionBuySomething();
    _actualProductList = ChooseProducts();
    if (_actualProductList.Count == 0) {
      After(0, Close);
      return;
    }
    TrackShow();
    ShowProducts();
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, Sound);

  protected abstract List<GameProductVo> ChooseProducts();

  protected abstract void ShowProducts();

  protected override void OnCreate() => CloseButton.Click.Add(CloseClick);

  protected virtual void TrackShow() => Track("show", _actualProductList[0].GameProductId);

  protected void Track(string type, string gameProductId) => AnalyticsWrapper.TrackOfferConversion(PopupId, gameProductId, type);

  protected void ReportClick([CallerMemberName] string handler = "") => ButtonClick.Report(PopupId, handler);

  private void CloseClick() {
    ReportClick();
    Close();
  }
}
