namespace Morvane.Game.Wheels.Turning;

/// <summary>The wheel of ten fields, lucky or golden. Its chances depend on how often the player has turned one.</summary>
public sealed class LuckyWheel : GlowingWheel {
  /// <summary>Holds all that whirls in with the wheel.</summary>
  public SceneObject WheelContainer;

  public override int GetRandomId() => Draw(
    AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(UserModel.Instance.UserProfileVo.SpinCollected)
      .Select(field => (field._Id, field._Probability)));

  public void OpenAnimation(Action? onComplete = null) {
    Tweens.Kill(WheelContainer);
    WheelContainer.LocalScale = new Vector3(0, 0, 1);
    WheelContainer.LocalTurn = -1000;
    WheelContainer.ScaleTo(1, .65).Ease(Eases.OutSine).Delay(.6);
    WheelContainer.TurnTo(0, 1).Ease(Eases.OutSine).Delay(.7).OnComplete(() => onComplete?.Invoke());
  }
}
