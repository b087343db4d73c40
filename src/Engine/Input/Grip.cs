using System.Numerics;

namespace Morvane.Engine.Input;

/// <summary>One press of one thing, by the pointer or by a key. It comes to nothing when the thing is hidden or covered meanwhile.</summary>
internal sealed class Grip {
  private readonly Vector2 _at;
  private bool _isOver;

  public Grip(Pressable thing, Vector2 at, bool byKey) {
    Thing = thing;
    _at = at;
    thing.IsHeldByKey = byKey;
    thing.OnPress(at);
  }

  public Pressable Thing { get; }

  public void Check() {
    if (!_isOver && (!Thing.IsOn || Pointer.IsBlocked || IsCovered)) Cancel();
  }

  public void Release(Vector2 at) {
    Haste.Answer();
    Check();
    if (End()) Thing.OnRelease(at, Thing.Contains(at));
  }

  public void Cancel() {
    if (End()) Thing.OnCancel();
  }

  private bool IsCovered => Thing.Contains(_at) && HitTest.Find(_at) is Blocker cover && !ReferenceEquals(cover, Thing);

  /// <summary>Tells whether the thing is still to hear of it.</summary>
  private bool End() {
    if (_isOver) return false;
    _isOver = true;
    return !Thing.IsDoomed;
  }
}
