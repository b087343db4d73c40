using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;

namespace Morvane.Engine.Input;

/// <summary>Something that takes presses, and keeps them from what lies behind it.</summary>
public abstract class Pressable : Component {
  /// <summary>The player has clicked one, and its own listeners have been told.</summary>
  public static readonly Signal Answered = new();

  /// <summary>The touch area in the object's units; by default its rectangle.</summary>
  protected virtual Rect TouchArea => Object.Area;

  /// <summary>A press would do something now: the pointer shows a hand over it.</summary>
  public virtual bool InvitesPress => true;

  /// <summary>The last press came from a key, wherever the pointer is.</summary>
  protected internal bool IsHeldByKey { get; internal set; }

  /// <summary>Narrows the touch area to the points of the world for which it holds.</summary>
  public Func<Vector2, bool>? Shape;

  /// <summary>The list that the wheel turns over it, if that isn't the one around it.</summary>
  public ScrollView? Turns;

  /// <summary>What is scaled to nothing, as a popup that begins to grow, contains no point.</summary>
  public bool Contains(Vector2 world) =>
    Object.ToWorld.GetDeterminant() != 0 && TouchArea.Contains(Object.ToLocal(world)) && Shape?.Invoke(world) != false;

  public Vector2 TouchMiddle => Object.ToWorldPoint(TouchArea.Middle);

  protected internal virtual bool AnswersTo(string key) => false;
  protected internal virtual void OnPress(Vector2 world) { }
  protected internal virtual void OnRelease(Vector2 world, bool inside) { }
  protected internal virtual void OnCancel() { }
  protected internal virtual void OnHover(bool over) { }
}

/// <summary>Keeps presses from what lies behind the object's rectangle.</summary>
public class Blocker : Pressable {
  public override bool InvitesPress => false;
}
