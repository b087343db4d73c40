using Morvane.Engine.Input;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Foundation.Screens.Controls;

/// <summary>Tells a click from a drag and from a long press.</summary>
public sealed class SaveMouseDown : Pressable {
  /// <summary>A longer press is no click.</summary>
  public const double DRAG_TIME = .7;

  private bool _pressed, _holdOpen;
  private double _start;
  private Vector2 _startPosition;

  public bool interactable = true;

  /// <summary>Seconds after which a press is a hold. It may still end as a click.</summary>
  public float HOLD_TIME = .25f;

  /// <summary>It clicks as it goes down, however long it is held then.</summary>
  public bool ClicksAtOnce;

  /// <summary>Canvas units that the pointer may move within a click.</summary>
  public float DISTANCE = 20;

  /// <summary>A key that does the same as the pointer; none when empty.</summary>
  public string Key = "";

  public Signal DOWN { get; } = new();
  public Signal UP { get; } = new();
  public Signal CLICK { get; } = new();
  public Signal HOLD { get; } = new();

  /// <summary>The pointer came over it, or left it.</summary>
  public Signal<bool> HOVER { get; } = new();

  /// <summary>Off for the ground and the like, over which the pointer stays an arrow.</summary>
  public bool Invites = true;

  public override bool InvitesPress => interactable && Invites;

  /// <summary>How far a press has come on its way to being a hold; 0 without one, and after that.</summary>
  public float HeldShare =>
    _holdOpen && interactable && IsInPlace(Pointer.Position) ? Math.Min((float)(Clock.UnscaledNow - _start) / HOLD_TIME, 1) : 0;

  public void SetHoldTime(float holdTime) => HOLD_TIME = holdTime;

  /// <summary>Tells the tester how long the last press has lasted and how far the pointer has gone.</summary>
  public void MouseUpDebug() => Log.Debug("OnMouseUp!", Clock.UnscaledNow - _start, Vector2.Distance(Pointer.Position, _startPosition));

  protected override void OnEnable() => _pressed = _holdOpen = false;

  protected override bool AnswersTo(string key) => interactable && key == Key;

  protected override void OnPress(Vector2 world) {
    if (!interactable) return;
    _pressed = _holdOpen = true;
    _start = Clock.UnscaledNow;
    _startPosition = world;
    DOWN.Dispatch();
    if (ClicksAtOnce) Click();
  }

  protected override void OnRelease(Vector2 world, bool inside) {
    bool clicked = _pressed && Clock.UnscaledNow - _start < DRAG_TIME && IsInPlace(world);
    _pressed = _holdOpen = false;
    if (!interactable) return;
    UP.Dispatch();
    if (clicked && !ClicksAtOnce) Click();
  }

  protected override void OnCancel() {
    if (!_pressed) return;
    _pressed = _holdOpen = false;
    UP.Dispatch();
  }

  protected override void OnHover(bool over) => HOVER.Dispatch(over);

  protected override void OnFrame() {
    if (!_holdOpen || !interactable || Clock.UnscaledNow < _start + HOLD_TIME) return;
    _holdOpen = false;
    if (IsInPlace(Pointer.Position)) HOLD.Dispatch();
  }

  private void Click() {
    CLICK.Dispatch();
    if (Invites) Answered.Dispatch();
  }

  private bool IsInPlace(Vector2 world) => IsHeldByKey || Vector2.Distance(world, _startPosition) <= DISTANCE * CanvasScalerCustom.Unit;
}
