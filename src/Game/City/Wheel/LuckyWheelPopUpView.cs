using Morvane.Game.Data.Products;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;

namespace Morvane.Game.City.Wheel;

/// <summary>The city's wheel: free for one who holds its free spin, else sold. Its prizes and its look grow with the city's status.</summary>
[ScreenViewPath("LuckyWheelPopup")]
public sealed partial class LuckyWheelPopUpView : WheelPopupView {
  private Vector2[] _places = [];

  public override void Init() {
    Reset();
    HideEffects();
    RedrawStatus();
    Object.LoadPictures();
    base.Init();
  }

  /// <summary>Its parts come in one by one, from <see cref="Init"/> on.</summary>
  public override void FadeIn() { }

  public override void FadeOut() {
    base.FadeOut();
    LuckyWheelButtonScript.GiveBackFreeSpin();
  }

  /// <param name="previousStatus">What the field paid one city status ago.</param>
  public long GetCurrencyById(int id, bool previousStatus) => ProfileHelper.GetIncomeCreditsLuckyWheelById(id, previousStatus);

  protected override IReadOnlyList<int> SortedIdsByMultyplicator() =>
    RichestFirst(AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(Profile.SpinCollected));

  protected override string GetTypeAnalyticsString() => m_TypeOfWheel == SPIN ? nameof(LuckyWheelPopUpView) : "LuckyWheelPopUpView_Respin";

  protected override void OnCreate() {
    base.OnCreate();
    _places = Array.ConvertAll(_Items, row => row.Object.At);
  }

  protected override void SetSettings() {
    m_TypeOfWheel = Profile.HoldsFreeWheelSpin ? SPIN : RESPIN;
    m_GameProductId = GameProductIds.LUCKY_WHEEL_RESPIN_1;
  }

  protected override void StartSpin() {
    base.StartSpin();
    HideEffects();
  }

  protected override void SpinCompleted(int id) {
    base.SpinCompleted(id);
    if (RowOf(id) is var row && row != null) Select(row, row.Object.At.Y, shift: 33);
    SwitchEffects(WheelSpriteLvl);
  }

  /// <param name="fullAnim">The list comes in anew.</param>
  /// <param name="renewCurrency">The rows count up to the prizes of the present status; else they show those of the last.</param>
  private void RefreshPositions(bool fullAnim, bool renewCurrency) {
    var ids = SortedIdsByMultyplicator();
    // Short numbers leave the wheel more room.
    if (fullAnim) RollUpPanel(x: (10 - $"{GetCurrencyById(ids[0], previousStatus: false)}".Length) * 20);
    foreach (var (index, row) in _Items.Index()) {
      int turn = _Items.Length - index;
      double beat = turn * .16, extra = fullAnim ? 0 : turn * .2;
      row.SetPrize(ids[index], GetCurrencyById(ids[index], previousStatus: !renewCurrency));
      if (fullAnim) {
        row.ClearAmount();
        FlyIn(row.Object, _places[index], delay: beat * .3);
      }
      if (renewCurrency) row._TextHelper.SetNumberWithAnimation(row._Currency, beat * .5, extra + beat * .6);
      else row._TextHelper.SetNumber(row._Currency);
      ShowFont(row, lightsUp: renewCurrency, beat * .3, delay: .15 + beat * .6 + extra);
    }
  }

  private static void FlyIn(SceneObject row, Vector2 place, double delay) {
    Tweens.Kill(row);
    (row.At, row.LocalScale) = (new(-128, -512), new(.1f, .1f, 1));
    row.ScaleTo(1, .6).Delay(delay + .15);
    row.MoveXTo(place.X, .7).Delay(delay);
    row.MoveYTo(place.Y, .5).Delay(delay);
  }

  /// <summary>The amount is pale until its turn has come to light up.</summary>
  private void ShowFont(WheelTableItem row, bool lightsUp, double seconds, double delay) {
    var (pale, lit, amount) = (Graphics.GetDefaultFontMaterial(), Graphics.GetFontMaterial(WheelSpriteLvl), row.Amount);
    Label number = row._TextNumberLeft;
    (amount.Style, amount.Color) = (pale.fontMaterial, pale.fontColor);
    (number.FontSize, number.Style, number.Color) = (amount.FontSize, lit.indexFontMaterial, lit.indexFontColor);
    if (!lightsUp) return;
    Tweens.Pause(delay, this).OnComplete(() => {
      amount.Style = lit.fontMaterial;
      row._IconDynamicMaterialAnimator.ResetAnimation();
      SoundModelNew.Instance.Play(row.LightSound);
      Tweens.Value(0, 1, seconds, share => amount.Color = Engine.Graphics.Color.Lerp(pale.fontColor, lit.fontColor, share), this);
    });
  }
}
