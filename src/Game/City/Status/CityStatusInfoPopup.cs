using Morvane.Game.City.Rules;
using Morvane.Game.Data.Products;

namespace Morvane.Game.City.Status;

/// <summary>The city's status beside the next one: what the wheel pays at each, and the city in figures.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/CityStatusInfoPopup")]
public sealed class CityStatusInfoPopup : ScreenView {
  public SceneObject PanelHolder, setToCenterOnMaxLevelReached;
  public SceneObject[] disableOnMaxLevelReached, enableOnMaxLevelReached;
  public Label RequiredExtraCurrencyText, TotalIncome, NumberOfBuildings, NumberOfUpgrades, CurrentWheelReward, NextWheelReward;
  public Image CurrentWheelImage, NextWheelImage;
  public CityStatusProgress CurrentCityStatus, NextCityStatus;
  public Button CloseButton;

  private Vector2 _besideTheNext;

  public override void Init() {
    base.Init();
    var now = ProfileHelper.GetCityStatus();
    int next = now._Status + 1;
    Show(now, CurrentCityStatus, CurrentWheelImage);
    Show(now with { _Status = next, _Progress = 0 }, NextCityStatus, NextWheelImage);
    RequiredExtraCurrencyText.Text = $"{(long)now._TotalCurrencySpend:#,##0} / {now._RequiredCurrencyForNextCityStatus:#,##0}";
    CurrentWheelReward.Text = $"{TopPrize(now._Status):#,##0}";
    NextWheelReward.Text = $"{TopPrize(next):#,##0}";

    var city = CityHelper.GetCityInfo();
    (TotalIncome.Text, NumberOfBuildings.Text, NumberOfUpgrades.Text) =
      ($"{city.DailySoftCurrencyIncomeTotal:#,##0}", $"{city.Buildings}", $"{city.Upgrades}");
    bool isHighest = now._Status >= AllDefinitions.Economy.GetCityStatusInterval().Count;
    foreach (var thing in disableOnMaxLevelReached) thing.Active = !isHighest;
    foreach (var thing in enableOnMaxLevelReached) thing.Active = isHighest;
    setToCenterOnMaxLevelReached.At = isHighest ? Vector2.Zero : _besideTheNext;
  }

  /// <summary>The coins on the richest field of the lucky wheel, in a city of this status.</summary>
  public static long TopPrize(int status) => (long)MathHelper.RoundToSignificantDigits(SortedIdsByMultyplicator()[0]._BaseCreditsMultiplicator
    * LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(status, AllDefinitions.Economy.GetIncomeHourlyProgressIntervals()), 2);

  /// <summary>The fields of the lucky wheel, the richest first.</summary>
  public static List<WheelDefinition> SortedIdsByMultyplicator() => [
    .. AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(UserModel.Instance.UserProfileVo.SpinCollected)
      .OrderByDescending(field => field._BaseCreditsMultiplicator),
  ];

  public override void FadeIn() => PopupEntrance.ScaleIn(PanelHolder);

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => ClosePopUp();

  public void ClosePopUp() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
  }

  protected override void OnCreate() {
    base.OnCreate();
    _besideTheNext = setToCenterOnMaxLevelReached.At;
    CloseButton.Click.Add(ClosePopUp);
  }

  private static void Show(CityStatusInfo status, CityStatusProgress bar, Image wheel) {
    var graphics = CityStatusProgressSingleton.Looks;
    bar.DisableRedrawStatusOnEnable(true);
    bar.ShowAtOnce(status);
    wheel.Picture = graphics.GetWheel(graphics.GetLayoutIndex(status._Status)).spriteAll;
  }
}
