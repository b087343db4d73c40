using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Services.Rating;

/// <summary>Decides when a player may be asked to rate the game: seldom, and never where there is no page on which to do it.</summary>
public sealed class RateUsMediator {
  private const double FirstWait = 240, WaitAfterNo = 300;
  private const int MostRatings = 2, MostRefusals = 10, MostRefusalsInRun = 2;

  private double _notBefore = FirstWait;
  private int m_CurrentSessionShowCount;
  private bool m_SessionRated;

  public static RateUsMediator Instance { get => field ??= new(); set; }

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public bool CanRateUse() =>
    !Quiet.IsOn && GameSettings.Current.StoreUrl != "" && Clock.UnscaledNow >= _notBefore
    && !m_SessionRated && m_CurrentSessionShowCount < MostRefusalsInRun
    && Profile.RateUsDialogRated < MostRatings && Profile.RateUsDialogShowCount < MostRefusals;

  public bool TryShowRateDialog() {
    if (!CanRateUse()) return false;
    ScreenHolder.Instance.ShowScreen<RateUsPopupView>();
    return true;
  }

  public void RateClicked() {
    m_SessionRated = true;
    Profile.RateUsDialogRated++;
    Profile.Save(byPlayer: true);
  }

  public void LaterClicked() => NeverClicked();

  public void NeverClicked() {
    _notBefore = Clock.UnscaledNow + WaitAfterNo;
    m_CurrentSessionShowCount++;
    Profile.RateUsDialogShowCount++;
    Profile.Save();
  }
}
