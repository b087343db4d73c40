/*
 * Animates the heading row of the shop's table. PrepateForAnimations must come before each
 * StartAnimation: it stops a running sequence and folds the bars away, which StartAnimation
 * doesn't do itself.
 */
namespace Morvane.Game.Shop.Coins;

/// <summary>The names of the columns. Two of them come out only when the packs open.</summary>
public sealed class ShopPopupTableTitleScrip : Component {
  private const float Hidden = -28;

  private Sequence? _opening;

  public WideningRow Row;
  public SceneObject BonusBar, TotalBar;

  public void PrepateForAnimations() {
    _opening?.Kill();
    Row.Close();
    foreach (SceneObject bar in new[] { BonusBar, TotalBar }) {
      bar.At = bar.At with { Y = Hidden };
      bar.LocalScale = new(1, 0, 1);
      bar.Active = false;
    }
  }

  /// <summary>
  /// The row has opened by 1.0, before the bars appear at 1.1. TotalBar unfolds together with
  /// BonusBar but rises .2 later.
  /// </summary>
  public void StartAnimation() => _opening = Tweens.Sequence()
    .Insert(.5, Row.Open())
    .InsertCallback(1.1, () => BonusBar.Active = TotalBar.Active = true)
    .Insert(1.1, ComeUp(BonusBar)).Insert(1.1, Unfold(BonusBar))
    .Insert(1.3, ComeUp(TotalBar)).Insert(1.1, Unfold(TotalBar));

  private static Tween ComeUp(SceneObject bar) => bar.MoveYTo(0, .2).Ease(Eases.OutBackBy(1.5f));

  private static Tween Unfold(SceneObject bar) => bar.ScaleYTo(1, .2).Ease(Eases.OutBackBy(1.2f));
}
