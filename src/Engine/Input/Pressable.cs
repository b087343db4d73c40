using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Input;

/// <summary>Something that takes presses, and keeps them from what lies behind it.</summary>
public abstract class Pressable : Component {
  /// <summary>The touch area in the object's units; by default its rectangle.</summary>
  protected virtual Rect TouchArea => Object.Area;

  /// <summary>A drag that scrolls takes the press away from this.</summary>
  public virtual bool GivesWayToScrolling => true;

  public bool Contains(Vector2 world) => TouchArea.Contains(Object.ToLocal(world));

  public Vector2 TouchMiddle => Object.ToWorldPoint(TouchArea.Middle);

  protected internal virtual void OnPress(Vector2 world) { }
  protected internal virtual void OnRelease(Vector2 world, bool inside) { }
  protected internal virtual void OnCancel() { }
  protected internal virtual void OnHover(bool over) { }
}

/// <summary>Keeps presses from what lies behind the object's rectangle.</summary>
public sealed class Blocker : Pressable;
