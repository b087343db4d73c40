using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Books;

/// <summary>Shows the symbol that expands and how many free spins are left.</summary>
public sealed class BooksFeatureFreeSpin : Component {
  private const float Below = -800, CountSeconds = .4f;
  private const double SlideSeconds = .5;

  public TextHelper Text;
  public Image Image;

  private float height;

  public void SetSpins(int spins) => Text.SetNumberWithAnimation(spins, CountSeconds);

  public void SetType(Picture? sprite) => Image.Picture = sprite;

  public void Show() {
    Object.Active = true;
    Tweens.Kill(Object);
    Object.At = Object.At with { Y = height };
    Object.MoveYFrom(Below, SlideSeconds).Named(MasterEngine.TweensId);
  }

  public void Hide() => Object.Active = false;

  protected override void OnCreate() {
    height = Object.At.Y;
    Hide();
  }
}
