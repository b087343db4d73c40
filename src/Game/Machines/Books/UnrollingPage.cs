using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Books;

/// <summary>A papyrus that rolls out from the top of a cell to its bottom and brings a symbol with it.</summary>
public sealed class UnrollingPage : Component {
  /// <summary>Shows what lies above the rod: page and symbol hang in it from its upper edge.</summary>
  public SceneObject Opening;

  public SceneObject Sheet;
  public Image Symbol;
  public SceneObject Rod;

  /// <summary>It stays where it ends, for the next cell or until it is hidden.</summary>
  public Tween RollOver(DefaultCylinderItem cell, Picture symbol, double seconds) {
    Object.Active = true;
    (Object.Position, Object.WorldScale) = (cell.Object.Position, cell.Object.WorldScale);
    Symbol.Picture = symbol;
    float height = Object.Size.Y;
    return Tweens.Value(0, 1, seconds, Roll, Object).Ease(Eases.InOutSine).Named(MasterEngine.TweensId);

    void Roll(float share) {
      Opening.Size = new(Opening.Size.X, height * share);
      Opening.At = new(0, height * (1 - share) / 2);
      Sheet.At = -Opening.At;
      Rod.At = new(0, height * (.5f - share));
    }
  }

  protected override void OnCreate() => Object.Active = false;
}
