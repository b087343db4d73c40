namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>What the next spin costs. A bet that has risen without the player's doing rolls up before his eyes and is named once.</summary>
public sealed class BetField : Component {
  private const double RollSeconds = .9, FlashSeconds = .45, LookSeconds = 2;
  private const float Swollen = 1.3f;

  private long _bet;
  private long? _risenFrom;
  private (long Bet, double Until) _rise;

  public TextHelper Amount;
  public InfoBoxBetPlusScript Bubble;

  /// <summary>Lies over the field, and is seen only while it flashes.</summary>
  public SceneObject Flash;

  public void Show(long bet) {
    if (bet == _bet) return;
    _bet = bet;
    Amount.SetNumber(bet);
    Bubble.HideNewBetUnlocked();
    _rise = default;
  }

  /// <summary>Waits until the machine can be seen.</summary>
  public void RiseFrom(long bet) => _risenFrom ??= bet;

  /// <summary>A spin begins: the bet stands there as it is taken.</summary>
  public void Settle() {
    _risenFrom = null;
    _rise = default;
    Amount.SetNumber(_bet);
  }

  /// <summary>What covers the machine meanwhile, such as its welcome, has it shown again.</summary>
  protected override void OnDisable() {
    if (Clock.Now < _rise.Until) _risenFrom = _rise.Bet;
  }

  protected override void OnFrame() {
    if (_risenFrom is not { } before || ScreenHolder.Instance.IsLoading) return;
    _risenFrom = null;
    if (before < _bet) Rise(before);
  }

  private void Rise(long before) {
    _rise = (before, Clock.Now + LookSeconds);
    Amount.SetNumber(before);
    Amount.SetNumberWithAnimation(_bet, RollSeconds);
    SoundModelNew.Instance.Play("star");
    Bubble.ShowNewBet(_bet);
    SceneObject text = Amount.Object;
    Tweens.Kill(text);
    text.LocalScale = Vector3.One;
    text.ScaleTo(Swollen, RollSeconds).Ease(Eases.OutQuad).OnComplete(() => text.ScaleTo(1, .25).Ease(Eases.OutBack));
    Tweens.Kill(Flash);
    Flash.Opacity = 1;
    Flash.FadeTo(0, FlashSeconds).OnComplete(() => {
      Flash.Opacity = 1;
      Flash.FadeTo(0, FlashSeconds);
    });
  }
}
