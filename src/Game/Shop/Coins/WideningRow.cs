namespace Morvane.Game.Shop.Coins;

/// <summary>A row that opens to both sides. What stands at its ends moves with them.</summary>
public sealed class WideningRow : Component {
  private const double Seconds = .5;
  private const float Overshoot = 1.5f;

  public float Narrow, Wide;
  public SceneObject LeftEnd, RightEnd;

  public void Close() => SetWidth(Narrow);

  public Tween Open() => Tweens.Value(Narrow, Wide, Seconds, SetWidth, this).Ease(Eases.OutBackBy(Overshoot));

  private void SetWidth(float width) {
    Object.Size = Object.Size with { X = width };
    LeftEnd.At = new(-width / 2, 0);
    RightEnd.At = new(width / 2, 0);
  }
}
