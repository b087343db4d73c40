using Morvane.Engine.Input;
using Morvane.Game.Effects.Moves;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>
/// The great button: a press spins, hurries or collects at once, holding it lets the machine spin by itself. A touch ends that, and does
/// no more.
/// </summary>
public sealed class SpinButtonScript : Component {
  private const float AutoplayHoldSeconds = 1.25f, Sunk = .94f;

  /// <summary>How long a press counts that has come a moment too early, as between the last reel's landing and the next spin.</summary>
  private const double EarlySeconds = .5;

  public const int STATE_SPIN = 1, STATE_AUTO_SPIN = 2, STATE_COLLECT = 3;

  public enum States { Spin = STATE_SPIN, AutoSpin = STATE_AUTO_SPIN, Collect = STATE_COLLECT }

  /// <summary>Says whether the machine takes presses; they come through the detector on the same object.</summary>
  public Button SpinButton;
  public Image _buttonImage;
  public Label _bigText, _infoText;
  public Picture _spinButton, _autoSpinButton;

  /// <summary>Breathes while the machine waits for the player.</summary>
  public TransformAnimator2 Breath;

  private double _pressEnd;

  public void SetState(int state) {
    var (big, bigY, info, infoY) = (States)state switch {
      States.Collect => ("COLLECT", -5, "", -18.3f),
      States.AutoSpin => ("STOP", 5, "AUTOPLAY ACTIVE", -16.3f),
      States.Spin when IsFree => ("FREE\nSPIN", 0, "", -18.3f),
      States.Spin => ("SPIN", 5, "HOLD FOR AUTOPLAY", -18.3f),
      _ => ("SPIN", 8.5f, "HOLD FOR AUTOPLAY", -18.3f),
    };
    (_bigText.Text, _infoText.Text) = (big, info);
    (_bigText.Object.At, _infoText.Object.At) = (new(0, bigY), new(0, infoY));
    _buttonImage.Picture = (States)state == States.AutoSpin ? _autoSpinButton : _spinButton;
  }

  /// <summary>For good: it takes no press, and looks like it.</summary>
  public void SwitchOff() {
    SpinButton.Interactable = SpinButton.Get<SaveMouseDown>()!.interactable = false;
    _buttonImage.Grade = new() { Saturation = .15f };
    _infoText.Text = "";
  }

  private static MasterEngine Engine => LevelScreenView.Instance.CurrentLevelEngine!;

  /// <summary>The next spin costs nothing.</summary>
  private static bool IsFree {
    get {
      var engine = MasterEngine.Ins;
      return engine != null && (engine.HasPlannedSpin || engine.IsFeatureSpin && engine.Rules.HasStoredSpins
        || ProfileHelper.FreeSpinsHasAny(engine.SlotsDefinition._SlotId));
    }
  }

  /// <summary>Presses on it do what those on the button do.</summary>
  public void Connect(SaveMouseDown press) {
    press.ClicksAtOnce = true;
    press.SetHoldTime(AutoplayHoldSeconds);
    press.CLICK.Add(() => {
      if (Engine.IsAutoSpin) Haste.Replace(press, by: null);   // whoever pressed STOP twice doesn't want another spin, be it a free one
      bool mustNotBet = Haste.IsSecond && !Engine.IsFeatureSpin;
      if (!(mustNotBet && Engine.IsAtRest) && Engine.SpinButtonClick()) ForgetPress();
      else if (mustNotBet) Haste.Refuse();
      else _pressEnd = Clock.UnscaledNow + EarlySeconds;
    });
    press.HOLD.Add(Engine.StartAutoSpin);
    press.DOWN.Add(() => Sink(Sunk, .06, Eases.OutQuad));
    press.UP.Add(() => Sink(1, .2, Eases.OutBack));
  }

  protected override void OnCreate() {
    Connect(SpinButton.Get<SaveMouseDown>()!);
    // What was pressed for free spins isn't meant to bet.
    Engine.OnFeatureEnd.Add(ForgetPress);
  }

  // Nor is what was pressed before a window came.
  protected override void OnDisable() => ForgetPress();

  protected override void OnFrame() {
    Breath.Enabled = SpinButton.Interactable && !Engine.IsSpinning && !Engine.IsCountingWin && !Engine.IsAutoSpin;
    if (Clock.UnscaledNow < _pressEnd && !Pointer.IsBlocked && HitTest.Reaches(SpinButton) && Engine.SpinButtonClick()) ForgetPress();
  }

  private void ForgetPress() => _pressEnd = 0;

  private void Sink(float scale, double seconds, Ease ease) {
    Tweens.Kill(_buttonImage.Object);
    _buttonImage.Object.ScaleTo(scale, seconds).Ease(ease);
  }
}
