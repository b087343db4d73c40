using System.Collections;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Effects;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Lobby.Menu;

namespace Morvane.Game.Machines.Tigers;

/// <summary>Shows the jackpot of the tigers and how many eyes are open: above the reels, and on the machine's tile.</summary>
public sealed class TigerEyeScript : Component {
  private const double CountSeconds = .8, QuickCount = .1, RoarSeconds = 1.8, FlashSeconds = .5;

  public TextHelper JackpotText, EyeCountText;
  public TigerBigAnimation? _TigerBigAnimation;

  /// <summary>Stands in the jackpot's place while that is empty.</summary>
  public SceneObject? EmptyHint;

  /// <summary>Flashes for a new eye.</summary>
  public DynamicMaterialAnimator? _Animator;

  /// <summary>In the order in which they open.</summary>
  public List<Lingering> Eyes = [];

  private TigersCollectingVo tigersData = new();
  private bool isOnIcon;

  public void Init(TigersCollectingVo tigersData) {
    this.tigersData = tigersData;
    RefreshJackpot();
  }

  /// <summary>On the tile it follows the player's record by itself, and hides while no eye is open.</summary>
  public void SetupOnIcon() {
    if (!isOnIcon) {
      ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(OnScreenChanged);
      UserModel.SignalProfileReplaced.Add(RefreshOnIcon);
    }
    isOnIcon = true;
    RefreshOnIcon();
  }

  public void RefreshJackpot() => JackpotText.SetNumberWithAnimation(tigersData.Jackpot, CountSeconds);

  public void RefreshClear() {
    JackpotText.SetNumberWithAnimation(tigersData.Jackpot, QuickCount);
    EyeCountText.SetNumberWithAnimation(tigersData.JackpotCounter, QuickCount);
    OpenEyes();
  }

  public IEnumerator AddTigerEyeWithAnimation() {
    SoundModelNew.Instance.Play(AudioConstants.tiger_roar);
    if (_TigerBigAnimation != null) _TigerBigAnimation.Animate();
    yield return Wait.Seconds(RoarSeconds);
    yield return ShowTigerAnimationRefreshText();
  }

  protected override void OnCreate() {
    (JackpotText._clearZero, EyeCountText._clearZero) = (true, false);
    if (_Animator != null) _Animator.Enabled = false;
    JackpotText.SetPrefix("$");
    EyeCountText.SetSuffix($"/{TigersRules.EyesToWin}");
  }

  protected override void OnFirstFrame() {
    JackpotText.CountUp(tigersData.Jackpot, CountSeconds);
    EyeCountText.SetNumber(tigersData.JackpotCounter);
    OpenEyes();
    if (_TigerBigAnimation != null) _TigerBigAnimation.Clear();
  }

  protected override void OnFrame() {
    if (EmptyHint != null) EmptyHint.Active = JackpotText._currentNumber == 0;
  }

  protected override void OnDestroy() {
    if (!isOnIcon) return;
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Remove(OnScreenChanged);
    UserModel.SignalProfileReplaced.Remove(RefreshOnIcon);
  }

  private IEnumerator ShowTigerAnimationRefreshText() {
    JackpotText.SetNumberWithAnimation(tigersData.Jackpot, CountSeconds);
    EyeCountText.SetNumber(tigersData.JackpotCounter);
    OpenEyes();
    SoundModelNew.Instance.Play("tiger_eye");
    if (_Animator != null) {
      _Animator.Enabled = true;
      _Animator.ResetAnimation();
    }
    yield return Wait.Seconds(FlashSeconds);
  }

  private void OpenEyes() {
    for (int eye = 0; eye < Eyes.Count; eye++) Lingering.Switch(Eyes[eye].Object, on: eye < tigersData.JackpotCounter);
  }

  private void OnScreenChanged(ScreenItem screen) {
    if (screen.IsScreen<MainMenuScreenView>()) RefreshOnIcon();
  }

  private void RefreshOnIcon() {
    tigersData = UserModel.Instance.UserProfileVo.TigersCollectings.OfMachine(SlotsFactory.SlotDefTigers);
    Object.Active = tigersData.JackpotCounter > 0;
    if (Object.Active) RefreshClear();
  }
}
