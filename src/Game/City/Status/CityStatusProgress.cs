using Morvane.Game.City.Buildings;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Status;

/// <summary>
/// The bar to the next city status. Gems that were spent fly to it as a spark; when it runs over, it shows the new status, and the
/// player waits until it has.
/// </summary>
public sealed class CityStatusProgress : Component {
  public const string Banner = "CityStatusProgressNotification";
  public const double BannerSeconds = 5;

  private const double FillSeconds = .3, CatchUpSeconds = .3, GatherSeconds = .35, FlySeconds = .9;

  /// <summary>The sum that the house pays stands between its roof and the spark.</summary>
  private const float AboveRoof = 64;

  private const int LastYoungLayout = 1;

  private bool m_LevelUp, disableRedrawStatusOnEnable, _isLocked, _isShowing;
  private float statusNotificationLocalY;

  public Image Arrow, ArrowLight, _StatusIcon, _StatusLayout;
  public SceneObject Flare;
  public Label CityStatusText;
  public Button? InfoButton;

  /// <summary>Only the city's own bar has these. The spark stands beside the bar's parent.</summary>
  public SceneObject? MovingFlare, CityStatusNotification;
  public Label? NewStatusText;

  /// <summary>Where the next spark starts.</summary>
  public Building? m_Building { get; set; }

  /// <summary>The status that the bar shows.</summary>
  public int m_LastCityStatus { get; set; }

  /// <summary>The bar has caught up with the profile.</summary>
  public Signal COMPLETED { get; } = new();
  public Signal LEVEL_UP_START { get; } = new();
  public Signal LEVEL_UP_END { get; } = new();

  private bool IsBehind => ProfileHelper.GetCityStatus()._Status != m_LastCityStatus;
  private bool IsOfTheCity => CityStatusProgressSingleton.Instance != null && CityStatusProgressSingleton.Instance._CityStatusProgress == this;

  public void SetTrackingBuilding(Building building) => m_Building = building;

  public void DisableRedrawStatusOnEnable(bool disable) => disableRedrawStatusOnEnable = disable;

  public void InitProgressBar(float current) {
    Flare.Active = ArrowLight.Object.Active = false;
    Arrow.FillAmount = ArrowLight.FillAmount = current;
  }

  /// <summary>Shows a status without any motion.</summary>
  public void ShowAtOnce(CityStatusInfo info) {
    m_LastCityStatus = info._Status;
    InitProgressBar(info._Progress);
    RedrawStatus(info);
  }

  public void RedrawStatus() => RedrawStatus(ProfileHelper.GetCityStatus());

  public void RedrawStatus(CityStatusInfo info) {
    if (CityStatusProgressSingleton.Instance == null) return;
    var graphics = CityStatusProgressSingleton.Instance.Graphics();
    CityStatusText.Text = $"CITY STATUS {info._Status}";
    (_StatusIcon.Picture, _StatusLayout.Picture) = (graphics.GetBadge(info._Status), graphics.GetLayout(info._Status));
    if (IsOfTheCity && IsActiveAndEnabled) SwitchSoundtrack(graphics.GetLayoutIndex(info._Status));
  }

  public void SwitchSoundtrack(int layoutIndex) =>
    SoundModelNew.Instance.Play(layoutIndex > LastYoungLayout ? CitySounds.ProudCityMusic : CitySounds.YoungCityMusic);

  /// <summary>Lets the spark fly from the building on which gems were spent last.</summary>
  /// <param name="delay">Seconds until the spark is seen.</param>
  public void AnimateBuildingCollect(double delay = 0) {
    if (IsBehind) LEVEL_UP_START.Dispatch();
    if (m_Building == null || MovingFlare == null) {
      if (IsBehind && !_isShowing) RefreshUpgrade(fastAnimation: false);
      return;
    }
    if (IsBehind) LockNewCityStatus();
    _isShowing = true;
    var (spark, start) = (MovingFlare, m_Building);
    m_Building = null;
    Tweens.Kill(spark);
    spark.Active = false;
    // The view may still be gliding while the spark gathers.
    Tweens.Pause(GatherSeconds, spark).Delay(delay).OnUpdate(() => {
      spark.Active = true;
      if (start != null) spark.Position = new(start.Object.ToWorldPoint(new(0, start.Height() + AboveRoof)), spark.Position.Z);
    });
    spark.MoveTo(Object.Parent!.At, FlySeconds).Ease(Eases.InOutQuad).Delay(delay + GatherSeconds).OnComplete(() => {
      spark.Active = false;
      RefreshUpgrade(fastAnimation: false);
      SoundModelNew.Instance.Play(CitySounds.SparkArrives);
    });
  }

  /// <summary>Fills the bar up to the present status, over its end once if that is a new one.</summary>
  public void RefreshUpgrade(bool fastAnimation) {
    var status = ProfileHelper.GetCityStatus();
    bool isNew = status._Status != m_LastCityStatus;
    m_LevelUp |= isNew;
    _isShowing = true;
    if (isNew && IsActiveAndEnabled) LockNewCityStatus();
    if (!fastAnimation) FillingBar.Flash(Flare, scale: 1);
    Tweens.Kill(this);
    FillingBar.Fill(this, ArrowLight, Arrow, isNew ? 1 : status._Progress, fastAnimation ? 0 : .5).OnComplete(() => Filled(status));
  }

  public void LockNewCityStatus() {
    if (_isLocked) return;
    AnalyticsWrapper.TrackNewCityStatus();
    SetLocked(true);
  }

  public void UnlockItems() {
    if (_isLocked) SetLocked(false);
  }

  protected override void OnCreate() {
    ShowAtOnce(ProfileHelper.GetCityStatus());
    if (InfoButton != null) InfoButton.Click.Add(InfoButtonClick);
    if (CityStatusNotification != null) statusNotificationLocalY = CityStatusNotification.At.Y;
  }

  protected override void OnEnable() {
    if (disableRedrawStatusOnEnable) return;
    RedrawStatus(ProfileHelper.GetCityStatus() with { _Status = m_LastCityStatus });
    // Gems that were spent fly also when the popup in which they were was left by the back key.
    if (IsOfTheCity) Tweens.Pause(CatchUpSeconds, Object).OnComplete(() => {
      if ((IsBehind || m_Building != null) && !_isShowing && IsActiveAndEnabled) AnimateBuildingCollect();
    });
  }

  protected override void OnDisable() {
    UnlockItems();
    // The wheel that opens now has a banner of its own, and ends the motion of this one.
    if (CityStatusNotification != null) CityStatusNotification.Active = false;
  }

  protected override void OnDestroy() => UnlockItems();

  private void Filled(CityStatusInfo status) {
    ArrowLight.Object.Active = false;
    RedrawStatus(status);
    if (status._Status != m_LastCityStatus) {
      m_LastCityStatus = status._Status;
      Arrow.FillAmount = ArrowLight.FillAmount = 0;
      RefreshUpgrade(fastAnimation: true);
      ShowBanner();
      return;
    }
    _isShowing = MovingFlare != null && MovingFlare.Active;
    UnlockItems();
    COMPLETED.Dispatch();
    if (!m_LevelUp) return;
    m_LevelUp = false;
    LEVEL_UP_END.Dispatch();
  }

  private void ShowBanner() {
    SoundModelNew.Instance.Play(CitySounds.NewStatus);
    Tweens.Kill(_StatusIcon.Object.Parent!, complete: true);
    _StatusIcon.Object.Parent!.ScaleFrom(1.8f, .9).Ease(Eases.OutElastic);
    if (CityStatusNotification == null) return;
    var banner = CityStatusNotification;
    if (NewStatusText != null) NewStatusText.Text = $"{m_LastCityStatus}";
    Tweens.KillNamed(Banner);
    banner.Active = false;
    (banner.At, banner.Opacity, banner.Active) = (new(20, -55), 1, true);
    Tweens.Sequence()
      .Append(banner.MoveYTo(statusNotificationLocalY, .5))
      .Insert(BannerSeconds - FillSeconds, banner.FadeTo(0, FillSeconds))
      .InsertCallback(BannerSeconds, () => banner.Active = false)
      .Named(Banner);
  }

  private void SetLocked(bool locked) {
    _isLocked = locked;
    ScreenHolder.Instance.HoldBackButton(this, locked);
    CanvasScalerCustom.Instance.DisableMouseEvents(locked);
  }

  private void InfoButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<CityStatusInfoPopup>();
  }
}
