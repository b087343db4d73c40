using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Angel;

/// <summary>The mystic box: the player opens it, sees what all his bets have put into it, and collects that.</summary>
[ScreenViewPath("AngelMysticBoxPopup"), Alone(Machine = SlotsFactory.SlotDefAngelNew)]
public sealed class AngelMysticBoxView : PrizePopupView {
  private const double CountSeconds = 10.05;
  private const int Closed = 0, Opening = 1;

  public SceneObject Panel;
  /// <summary>What circles the box while it is shut.</summary>
  public SceneObject PointsMove;
  public Button OpenBoxButton, CollectButton;
  /// <summary>Its opening brings out the amount and the button.</summary>
  public AnimationBasic AnimationBasic;
  public TextHelper _TextHelper;

  public void SetParams(Due addCurrency) {
    Award(addCurrency);
    AnimationBasic.PlayOnIndex(Closed, force: true);
    _TextHelper.SetNumber(0);
    _TextHelper.Object.Active = CollectButton.Object.Active = false;
    OpenBoxButton.Object.Active = PointsMove.Active = true;
  }

  public override void SetSampleParams() => SetParams(Ledger.Owe(100 * MasterEngine.Ins.Bet));

  public override void FadeIn() {
    SoundModelNew.Instance.Play(AngelSounds.BoxMusic);
    Tweens.Kill(Panel);
    Panel.At = Vector2.Zero;
    Panel.MoveYFrom(-250, .4).Ease(Eases.OutBack).Delay(.1);
  }

  public override void NavigationBackClicked() { }

  protected override void OnCreate() {
    OpenBoxButton.Click.Add(OpenBoxClick);
    CollectButton.Click.Add(CollectClick);
    // Whatever the clip does, there is a way out.
    _TextHelper.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(() => CollectButton.Object.Active = true);
  }

  private void OpenBoxClick() {
    OpenBoxButton.Object.Active = PointsMove.Active = false;
    ButtonClick.Report(this);
    SoundModelNew.Instance.Play(AngelSounds.BoxOpens);
    AnimationBasic.PlayOnIndex(Opening, force: true);
    _TextHelper._prefix = "$";
    _TextHelper.SetNumberWithAnimation(Prize, CountSeconds);
  }

  private void CollectClick() => ButtonClick.Close(this);
}
