using System.Collections;
using Morvane.Game.Effects;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The bar of one symbol: how full it is, what it pays, and whether it has been full.</summary>
public sealed class CollectableItem : Component {
  private const double Seconds = 1, FillAfter = 1.9;
  private const float OnTheReel = 1.6f, Lifted = 3;

  public int SymbolType;
  public Image ProgressImgae;
  public Label PrizeText;

  /// <summary>Flies from the reel to its place in the bar.</summary>
  public SceneObject EnableOnComplete;

  /// <summary>The mark of a bar that has been full.</summary>
  public SceneObject EnableTopItem;

  public void SetPrize(long coins) => PrizeText.Text = StringHelper.FormatShortPrize(coins);

  public void SetProgress(float progress, bool alreadyFinished) {
    Tweens.Kill(this);
    ProgressImgae.FillAmount = progress;
    Lingering.Switch(EnableTopItem, alreadyFinished);
  }

  /// <param name="animStartPosition">A place of the world.</param>
  public IEnumerator AnimateFill(Vector3 animStartPosition, float finalProgress) {
    var (flyer, enableOnCompleteStartPos) = (EnableOnComplete, EnableOnComplete.At);
    (flyer.Position, flyer.LocalScale, flyer.Active) = (animStartPosition, new(OnTheReel, OnTheReel, 1), true);
    flyer.ScaleTo(Lifted, Seconds).Ease(Eases.InQuart).Named(MasterEngine.TweensId).OnComplete(() => {
      flyer.ScaleTo(1, Seconds).Ease(Eases.OutQuart).Named(MasterEngine.TweensId);
      flyer.MoveTo(enableOnCompleteStartPos, Seconds).Named(MasterEngine.TweensId).OnComplete(() => flyer.Active = false);
    });
    yield return Wait.Seconds(FillAfter);
    SoundModelNew.Instance.Play("goddess_pearl");
    Tweens.To(() => ProgressImgae.FillAmount, amount => ProgressImgae.FillAmount = amount, finalProgress, Seconds, this)
      .Named(MasterEngine.TweensId);
    yield return Wait.Seconds(Seconds);
    if (finalProgress >= 1) Lingering.Switch(EnableTopItem, on: true);
  }
}
