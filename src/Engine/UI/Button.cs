using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Motion;
using Morvane.Engine.Signals;

namespace Morvane.Engine.UI;

/// <summary>Answers a press at once: it sinks and darkens, springs back, and tells who listens.</summary>
public sealed class Button : Pressable {
  public readonly Signal Click = new();

  /// <summary>Told of the press itself, before the release.</summary>
  public readonly Signal Down = new();

  /// <summary>Told of a press while the button can't be used. Enter and Space come here, too, if anyone listens.</summary>
  public readonly Signal Refused = new();

  /// <summary>Shown while the button can't be used.</summary>
  public Picture? DisabledPicture;

  /// <summary>Enter and Space press it.</summary>
  public bool IsMain;

  /// <summary>Off where a press costs something or leads away: many spin by tapping Space, and would do it unseen.</summary>
  public bool TakesSpace = true;

  private bool _interactable = true, _down, _over;
  private Picture? _normalPicture;
  private float _sunk;

  public bool Interactable {
    get => _interactable;
    set {
      if (_interactable == value) return;
      _interactable = value;
      if (!value) OnCancel();
      ShowState();
    }
  }

  public override bool InvitesPress => _interactable;

  protected override Rect TouchArea {
    get {
      var area = Object.Area;
      float width = Math.Max(area.Width, 40), height = Math.Max(area.Height, 40);
      return Rect.Centered(area.Middle, new(width, height));
    }
  }

  /// <summary>Presses the button by code, whether it can be seen or not.</summary>
  public void Press() => Click.Dispatch();

  protected internal override void OnCreate() {
    _normalPicture = Get<Image>()?.Picture;
    ShowState();
  }

  protected internal override void OnDisable() {
    _down = _over = false;
    Tweens.Kill(this);
    Sink(0);
    ShowState();
  }

  protected internal override bool AnswersTo(string key) =>
    IsMain && (_interactable || Refused.Count > 0) && (key == "Enter" || key == "Space" && TakesSpace);

  protected internal override void OnPress(Vector2 world) {
    if (!_interactable) {
      Refused.Dispatch();
      return;
    }
    _down = true;
    Tweens.Kill(this);
    Tweens.To(() => _sunk, Sink, 1, .06, this);
    ShowState();
    Down.Dispatch();
  }

  protected internal override void OnRelease(Vector2 world, bool inside) {
    if (!_down) return;
    OnCancel();
    if (!inside || !_interactable) return;
    Press();
    Answered.Dispatch();
  }

  protected internal override void OnCancel() {
    if (!_down) return;
    _down = false;
    Tweens.Kill(this);
    Tweens.To(() => _sunk, Sink, 0, .16, this).Ease(Eases.OutBack);
    ShowState();
  }

  protected internal override void OnHover(bool over) {
    _over = over;
    ShowState();
  }

  private void Sink(float amount) {
    float change = (1 - .04f * amount) / (1 - .04f * _sunk);
    Object.LocalScale *= new Vector3(change, change, 1);
    Object.At -= new Vector2(0, 2 * (amount - _sunk));
    _sunk = amount;
  }

  private void ShowState() {
    float light = !_interactable ? 1 : _down ? .88f : _over ? 1.08f : 1;
    Object.Tint = new(light, light, light, Object.Opacity);
    if (DisabledPicture is { } disabled && Get<Image>() is { } image) image.Picture = _interactable ? _normalPicture : disabled;
  }
}
