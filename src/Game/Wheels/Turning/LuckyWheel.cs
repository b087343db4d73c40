namespace Morvane.Game.Wheels.Turning;

/// <summary>The wheel of ten fields, lucky or golden. Its chances depend on how often the player has turned one.</summary>
public sealed class LuckyWheel : GlowingWheel {
  private const double GrowAt = .15, GrowSeconds = .55, WhirlSeconds = 1.1;
  private const double TongueAt = 1.05, DropSeconds = .14, KnobAt = 1.25, KnobSeconds = .3;
  private const float WhirlDegrees = 800, DropHeight = 90;

  private float _tongueHeight;

  /// <summary>Holds all that comes in with the wheel.</summary>
  public SceneObject WheelContainer;

  /// <summary>Come when the disc has run out: first the pointer, with a click, then the button.</summary>
  public SceneObject Tongue, Knob;

  public override int GetRandomId() => Draw(
    AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(UserModel.Instance.UserProfileVo.SpinCollected)
      .Select(field => (field._Id, field._Probability)));

  public override void Spin() {
    Tweens.Kill(WheelContainer, complete: true);
    base.Spin();
  }

  public void OpenAnimation(Action? onComplete = null) {
    Tweens.Kill(WheelContainer);
    WheelContainer.LocalScale = Knob.LocalScale = new Vector3(0, 0, 1);
    Tongue.Opacity = 0;
    Tweens.Sequence()
      .Insert(GrowAt, WheelContainer.ScaleTo(1, GrowSeconds).Ease(Eases.OutBackBy(.8f)))
      .Insert(GrowAt, Tweens.Value(WhirlDegrees, 0, WhirlSeconds, turn => BodyWheel.LocalTurn = turn).Ease(Eases.OutCubic))
      .Insert(TongueAt, Tweens.Value(DropHeight, 0, DropSeconds, DropTongue).Ease(Eases.InQuad))
      .InsertCallback(TongueAt + DropSeconds, () => SoundModelNew.Instance.Play(AudioConstants.Wheel_Tick))
      .Insert(KnobAt, Knob.ScaleTo(1, KnobSeconds).Ease(Eases.OutBack))
      .For(WheelContainer).OnComplete(() => onComplete?.Invoke());
  }

  protected override void OnCreate() => _tongueHeight = Tongue.At.Y;

  private void DropTongue(float height) => (Tongue.Opacity, Tongue.At) = (1 - height / DropHeight, new(0, _tongueHeight + height));
}
