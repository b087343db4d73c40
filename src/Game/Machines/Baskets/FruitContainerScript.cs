using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Baskets;

/// <summary>The prize of one kind of fruit, and the places for those that were found.</summary>
public sealed class FruitContainerScript : Component {
  private const double AppearAt = .1, AppearSeconds = .4, FlyAt = .6, FlySeconds = 1;
  private const float PlacedScale = .5f;

  /// <summary>Each flies to its parent.</summary>
  public List<SceneObject> FruitImages = [];
  public Label WinCreditsText;

  /// <summary>The frame of the kind that has won.</summary>
  public SceneObject Ramcek;

  /// <summary>Marks the last place while only one fruit is missing.</summary>
  public SceneObject OneMissing;

  public int FruitCount { get; private set; }
  public long WinCredits { get; private set; }

  public void Init(long winCredits) {
    (WinCredits, FruitCount) = (winCredits, 0);
    WinCreditsText.Text = StringHelper.FormatCurrency(winCredits, prefix: true);
    foreach (var fruit in FruitImages) fruit.Active = false;
    Ramcek.Active = OneMissing.Active = false;
  }

  public void AddFruit(Vector3 fromPosition) {
    if (FruitCount >= FruitImages.Count) return;
    var fruit = FruitImages[FruitCount++];
    (fruit.Active, fruit.Position, fruit.LocalScale, fruit.Opacity) = (true, fromPosition, Vector3.One, 0);
    Tweens.Sequence()
      .Insert(AppearAt, fruit.FadeTo(1, AppearSeconds))
      .Insert(FlyAt, fruit.MoveTo(Vector2.Zero, FlySeconds)).Join(fruit.ScaleTo(PlacedScale, FlySeconds))
      .Named(MasterEngine.TweensId).OnComplete(() => OneMissing.Active = FruitCount == FruitImages.Count - 1);
  }
}
