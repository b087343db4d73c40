/*
 * Sells one spin of a wheel and lists what it can win, richest prize first. WheelPopupView runs
 * the spin, and the overrides here supply the product, the prizes and the lights. The prizes are
 * reckoned from the first product in _actualProductList, so that list must be filled before
 * RefreshPositions lays out the rows. A payment replaces the list and lays them out anew, and the
 * end of the spin makes room for the row that won.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Wheels.Popups;

/// <summary>The golden wheel: one spin to buy, which pays its product's coins between half and more than three times.</summary>
[ScreenViewPath("DealOfFunPopUp")]
public sealed class DealOfFunPopUpView : WheelPopupView {
  private const float TopRow = -30;

  private List<GameProductVo> _actualProductList = [];

  public SceneObject _LightOnStart;
  public SceneObject? _LightInSpinning, _LightOnEndSpin;

  public override void Init() {
    Reset();
    _LightOnStart.Active = true;
    ShowLights(spinning: false, ended: false);
    OpenWheel();
    RefreshPositions();
    // Without a product there is only the way out.
    SpinButton.Interactable = _SpinButton.Active = _actualProductList.Count > 0;
    Object.LoadPictures();
    base.Init();
  }

  public override void FadeIn() => RollUpPanel(x: 0);

  public long GetCurrencyById(int id) => ProfileHelper.GetIncomeCreditsDealOfFunById(id, _actualProductList.FirstOrDefault());

  /// <summary>
  /// The rows take these ids by index, so there must be at least as many ids as rows.
  /// </summary>
  protected override IReadOnlyList<int> SortedIdsByMultyplicator() =>
    RichestFirst(AllDefinitions.InAppPurchases.GetWheelDealOfFunDefinitionList());

  protected override string GetTypeAnalyticsString() => nameof(DealOfFunPopUpView);

  protected override void SetSettings() {
    _WheelEngine._Ids = [1, 5, 2, 8, 6, 3, 9, 7, 4, 10];
    m_TypeOfWheel = DEAL_OF_FUN;
    _actualProductList = PurchaseHelper.GetActualDealOfFunProducts();
    m_GameProductId = _actualProductList.FirstOrDefault()?.GameProductId ?? "";
  }

  /// <summary>The purchase may have moved the player on to another offer; he turns the wheel that he has paid for.</summary>
  protected override void TakePayment(GameProductVo product) {
    base.TakePayment(product);
    // GetCurrencyById reads the first product, so from here on the prizes are those of the product
    // paid for.
    _actualProductList = [product];
    RefreshPositions();
  }

  protected override void StartSpin() {
    base.StartSpin();
    ShowLights(spinning: true, ended: false);
  }

  protected override void SpinCompleted(int id) {
    base.SpinCompleted(id);
    _LightOnStart.Active = false;
    ShowLights(spinning: false, ended: true);
    // The winner drops 40 below its place and takes up 115 instead of 40, which leaves a gap on
    // both sides. If the third row wins, the rows go to -30, -70, -150 and -225.
    float y = TopRow;
    foreach (var row in _Items) {
      bool hasWon = row._Id == id;
      row.Amount.FontSize = 35;
      row.Object.MoveYTo(hasWon ? y - 40 : y, .5);
      if (hasWon) Select(row, y - 40, shift: 50);
      y -= hasWon ? 115 : 40;
    }
  }

  /// <summary>
  /// _LightOnStart is left out, as it stays lit through the spin until SpinCompleted puts it out.
  /// </summary>
  private void ShowLights(bool spinning, bool ended) {
    if (_LightInSpinning != null) _LightInSpinning.Active = spinning;
    if (_LightOnEndSpin != null) _LightOnEndSpin.Active = ended;
  }

  /// <summary>The rows fly in and count up, the poorest first.</summary>
  private void RefreshPositions() {
    var ids = SortedIdsByMultyplicator();
    float y = TopRow;
    foreach (var (index, row) in _Items.Index()) {
      // Counts down, so the top row waits longest. With ten rows the last sets off after .06
      // seconds and the first after .6, and the font shrinks from 50 at the top to 32 at the
      // bottom.
      int turn = _Items.Length - index;
      row.SetPrize(ids[index], GetCurrencyById(ids[index]));
      row.ClearAmount();
      row._TextHelper.SetNumberWithAnimation(row._Currency, .1 * turn, .1 * turn + .35);
      var shine = row._IconDynamicMaterialAnimator;
      shine.GlobalTimeSettings.Duration = shine.GlobalTimeSettings.FirstDelay = .1f * turn;
      shine.ResetAnimation();
      (row.Amount.FontSize, row.Amount.Color) = (30 + 20f * (10 - index) / _Items.Length, Color.White);

      // A payment can bring us here while the rows still move from the first time. The old tweens
      // would pull against the new start position.
      Tweens.Kill(row.Object);
      (row.Object.LocalScale, row.Object.At) = (new Vector3(.1f, .1f, 1), new(20, -500));
      row.Object.ScaleTo(1, .6).Delay(.06 * turn + .15);
      row.Object.MoveXTo(0, .7).Delay(.06 * turn);
      row.Object.MoveYTo(y, .5).Delay(.06 * turn);
      y -= row._height;
    }
  }
}
