using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Baskets;

/// <summary>The prize of one kind of fruit, and the places for those that were found.</summary>
public sealed class FruitContainerScript : Component {
  private const double AppearAt = .1, AppearSeconds = .3, FlyAt = .45, FlySeconds = .75;
  private const double LeapSeconds = .18, LeapAfterLeap = .1;
  private const float PlacedScale = .5f, LeapHeight = 20;

  /// <summary>How long a fruit takes from its basket to its place.</summary>
  public const double WaySeconds = FlyAt + FlySeconds;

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

  /// <summary>This kind has won: its fruits leap within their frame.</summary>
  public void Cheer() {
    OneMissing.Active = false;
    Ramcek.Active = true;
    foreach (var (order, fruit) in FruitImages.Index()) {
      var leap = Tweens.Sequence();
      leap.For(fruit).Named(MasterEngine.TweensId);
      for (int time = 0; time < 2; time++)
        leap.Append(fruit.MoveYTo(LeapHeight, LeapSeconds).Ease(Eases.OutQuad)).Append(fruit.MoveYTo(0, LeapSeconds).Ease(Eases.InQuad));
      leap.Delay(order * LeapAfterLeap);
    }
  }
}
