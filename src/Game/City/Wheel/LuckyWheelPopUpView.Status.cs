/*
 * Decides how the city's wheel appears by comparing the present city status with the status and
 * wheel look stored in the profile. RedrawStatus makes that choice and hands it through Refresh to
 * AnimateDefaults, which prepares rows, banner and status display and then opens the wheel. The
 * callback of the opening counts the prizes up after a plain status rise, or starts
 * AnimateBurnWheel, which does so once the old look has faded. The stored values also steer the
 * painting, so after a rise they are overwritten only when Refresh has returned.
 */
using Morvane.Game.City.Status;
using Morvane.Game.Effects.Surfaces;

namespace Morvane.Game.City.Wheel;

// The wheel comes in as the player saw it last. Then its prizes grow, or the old wheel burns away over a finer one.
public sealed partial class LuckyWheelPopUpView {
  public enum EPostAnim { None = 0, CityUpgraded = 1, WheelUpgraded = 2 }

  private const float BurnSeconds = 3, AshSeconds = .3f;

  public SceneObject[] EffectsPerWheelLvl = [];
  public Image _OldWheelImage, Stand;
  public CityStatusProgress _CityStatusProgress;
  public Label _NotificationText;

  /// <summary>The status, and the look of the wheel, that the player saw last.</summary>
  public static ref int CityLvl => ref Profile.CityBuilderState.LastCityLvl;
  public static ref int WheelSpriteLvl => ref Profile.CityBuilderState.LastWheelLvl;

  private static CityStatusProgressDefinition Graphics => CityStatusProgressSingleton.Looks;

  public void RefreshNormal() => Refresh(EPostAnim.None);

  public void RefreshStatusUpgrd() => Refresh(EPostAnim.CityUpgraded);

  /// <summary>
  /// Replays the burning with the look one below the stored one, and leaves the stored values as
  /// they are.
  /// </summary>
  public void RefreshWheelUpgrd() => Refresh(EPostAnim.WheelUpgraded, oldLevel: WheelSpriteLvl - 1);

  /// <summary>Lets the banner rise with some words, for three seconds.</summary>
  public void AnimateFireworks(string notification) {
    SceneObject banner = _CityStatusProgress.CityStatusNotification!;
    // An earlier sequence must end first, or its callback would hide the new banner too soon.
    Tweens.KillNamed(CityStatusProgress.Banner);
    Tweens.Kill(banner);
    (banner.At, banner.Opacity, banner.Active, _NotificationText.Text) = (new(0, -55), 1, true, notification);
    Tweens.Sequence().Append(banner.MoveYTo(34, .5)).InsertCallback(3.5, () => banner.Active = false).Named(CityStatusProgress.Banner);
  }

  private void RedrawStatus() {
    int status = ProfileHelper.GetCityStatus()._Status, level = Graphics.GetLayoutIndex(status);
    // With 2 stored, a status of 3 is a rise: WheelUpgraded if its layout index also exceeds the
    // stored one, else CityUpgraded. Status 1, or one not above the stored, gives None.
    var post = status < 2 || status <= CityLvl ? EPostAnim.None : level > WheelSpriteLvl ? EPostAnim.WheelUpgraded : EPostAnim.CityUpgraded;
    if (post == EPostAnim.None) (CityLvl, WheelSpriteLvl) = (status, level);
    // After a rise the stored values are still the old ones here, so the wheel is first painted in
    // its old look.
    Refresh(post, oldLevel: WheelSpriteLvl);
    (CityLvl, WheelSpriteLvl) = (status, level);
    Profile.Save();

    // Asked for now, the new look is painted when the old one catches fire.
    var next = Graphics.GetWheel(level);
    foreach (Picture? part in (ReadOnlySpan<Picture?>)[next.spriteBg, next.spriteFrame, next.spriteSpin, next.Pointer, next.Stand])
      _ = part?.IsReady;
  }

  /// <param name="oldLevel">The look that burns away, if one does.</param>
  private void Refresh(EPostAnim post, int oldLevel = 0) {
    // Stops what an earlier run left bound to this view, such as rows waiting to light up or a
    // fade that would release the clicks.
    Tweens.Kill(this);
    _OldWheelImage.Picture = post == EPostAnim.WheelUpgraded ? Graphics.GetWheel(oldLevel).spriteAll : null;
    _OldWheelImage.SetNativeSize();
    AnimateDefaults(post);
    UpdateSprites(WheelSpriteLvl);
  }

  private void AnimateDefaults(EPostAnim post) {
    // After a rise the rows first show the prizes of the last status; the callback below or the
    // end of the burning counts them up.
    RefreshPositions(fullAnim: true, renewCurrency: post == EPostAnim.None);
    _NotificationText.Text = post == EPostAnim.WheelUpgraded ? "WHEEL UPGRADED" : "CITY STATUS UPGRADED";
    _CityStatusProgress.CityStatusNotification!.Active = false;
    _CityStatusProgress.m_LastCityStatus = post == EPostAnim.None ? CityLvl : Math.Max(1, CityLvl - 1);
    _CityStatusProgress.RefreshUpgrade(fastAnimation: true);
    _OldWheelImage.Object.Active = false;
    m_LockedClick = true;
    OpenWheel(() => {
      m_LockedClick = false;
      if (post == EPostAnim.CityUpgraded) RefreshPositions(fullAnim: false, renewCurrency: true);
      else if (post == EPostAnim.WheelUpgraded) AnimateBurnWheel(BurnSeconds);
    });
  }

  private void AnimateBurnWheel(float duration) {
    m_LockedClick = true;
    // Laid at the same angle, the old picture covers the body exactly while the new look is put on
    // beneath it.
    _OldWheelImage.Object.LocalTurn = _WheelEngine.BodyWheel.LocalTurn;
    (_OldWheelImage.Object.Active, _OldWheelImage.Object.Opacity) = (true, 1);
    UpdateSprites(WheelSpriteLvl);
    _OldWheelImage.Get<DissolveEdgeFxOld>()!.AnimateProgress(from: 1, to: 0, duration, delay: 0);
    SoundModelNew.Instance.Play("wheel_burn");
    // For 3 seconds the fade waits 1.7 and ends at 2.0, one second before the dissolve; a duration
    // under 1.3 would make the delay negative.
    _OldWheelImage.Object.FadeTo(0, AshSeconds).Delay(duration - 1 - AshSeconds).For(this).OnComplete(() => {
      RefreshPositions(fullAnim: false, renewCurrency: true);
      m_LockedClick = _OldWheelImage.Object.Active = false;
    });
  }

  private void UpdateSprites(int level) {
    var look = Graphics.GetWheel(level);
    Wear(_WheelEngine.BodyWheel, look.spriteBg);
    Wear(SpinButton.Object, look.spriteFrame);
    Wear(_SpinButton, look.spriteSpin);
    Wear(Pointer.Object, look.Pointer);
    Wear(Stand.Object, look.Stand);
    // Ids count from 1 and colours from 0, so id 3 takes FieldColors[2].
    foreach (var row in _Items) row.Badge.Color = look.FieldColors[row._Id - 1];
    SwitchEffects(WheelSpriteLvl);

    static void Wear(SceneObject part, Picture? picture) {
      var image = part.Get<Image>()!;
      image.Picture = picture;
      image.SetNativeSize();
    }
  }

  private void SwitchEffects(int level) {
    // A level without an entry leaves the effects as they are, rather than hiding them.
    if (level < 0 || level >= EffectsPerWheelLvl.Length) return;
    foreach (var (index, effect) in EffectsPerWheelLvl.Index()) effect.Active = index == level;
  }

  private void HideEffects() {
    foreach (var effect in EffectsPerWheelLvl) effect.Active = false;
  }
}
