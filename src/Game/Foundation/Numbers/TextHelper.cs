using System.Diagnostics.CodeAnalysis;

namespace Morvane.Game.Foundation.Numbers;

/// <summary>
/// Shows an amount in a label, grouped as the player's culture does, and counts it up or down to a new one. A count runs on real
/// time, also while its label is hidden or the game is hurried, and always ends on the exact number. One that climbs for a second or
/// more slows down towards its end; only a meter's runs evenly.
/// </summary>
public sealed class TextHelper : Component {
  private const double SlowsFrom = 1, Slowing = 2.2;

  private (long From, long To, double Start, double Seconds) _count;
  private readonly Action _tick;
  private Action? _onTick;
  private bool _counting;
  private double _nextText;

  /// <summary>The label; by default the one on the same object.</summary>
  public Label? Text;

  /// <summary>Written before and after the number, from the next number on.</summary>
  public string _prefix = "", _suffix = "";

  /// <summary>Shows nothing in place of 0.</summary>
  public bool _clearZero;

  /// <summary>A meter that never rests: it counts evenly, and rewrites its text at most once in so many seconds.</summary>
  public bool _OverrideDurationUpdate;
  public float _UpdateDuration;

  /// <summary>A count came to its end by itself.</summary>
  public Signal SIGNAL_ANIMATION_TEXT_COMPLETED { get; } = new();

  /// <summary>The number on show, or the value that a running count has reached.</summary>
  public long _currentNumber { get; private set; }

  public TextHelper() => _tick = Count;

  public void TryToInicialize() {
    if (Text == null) Text = Get<Label>();
  }

  [MemberNotNullWhen(true, nameof(Text))]
  public bool isInicialized() => Text != null;

  public void SetText(string text) {
    if (HasLabel()) Text.Text = text;
  }

  public void SetPrefix(string prefix) => _prefix = prefix;

  public void SetSuffix(string suffix) => _suffix = suffix;

  /// <summary>Shows the number at once; a running count ends.</summary>
  public void SetNumber(long number) {
    StopTweeen();
    _currentNumber = number;
    ShowNumber();
  }

  /// <summary>Counts from the number on show.</summary>
  /// <param name="onTickCompleted">Called whenever the counted value changes.</param>
  public void SetNumberWithAnimation(long number, double animationTime, double delay = 0, Action? onTickCompleted = null) {
    StopTweeen();
    if (animationTime <= 0) {
      SetNumber(number);
      return;
    }
    _count = (_currentNumber, number, Clock.UnscaledNow + delay, animationTime);
    _onTick = onTickCompleted;
    _nextText = Clock.UnscaledNow + _UpdateDuration;
    _counting = true;
    CallBackManager.Instance.AddUpdate(_tick);
  }

  /// <summary>Counts from 0, whatever is on show.</summary>
  public void CountUp(long number, double seconds, double delay = 0, Action? onTick = null) {
    SetNumber(0);
    SetNumberWithAnimation(number, seconds, delay, onTick);
  }

  /// <summary>Ends a running count where it is, without a signal.</summary>
  public void StopTweeen() {
    if (!_counting) return;
    _counting = false;
    CallBackManager.Instance.RemoveUpdate(_tick);
  }

  protected override void OnCreate() => TryToInicialize();

  protected override void OnDestroy() => StopTweeen();

  private void Count() {
    double progress = (Clock.UnscaledNow - _count.Start + Clock.Tolerance) / _count.Seconds;
    // A count that was stopped earlier in this frame is called once more.
    if (!_counting || progress <= 0) return;
    long value = progress >= 1 ? _count.To : Between(_count.From, _count.To, Eased(progress));
    if (value != _currentNumber) {
      _onTick?.Invoke();
      if (!_counting) return;
      _currentNumber = value;
      if (progress < 1) ShowOnTime();
    }
    if (progress < 1) return;
    StopTweeen();
    ShowNumber();
    SIGNAL_ANIMATION_TEXT_COMPLETED.Dispatch();
  }

  private double Eased(double progress) =>
    _OverrideDurationUpdate || _count.Seconds < SlowsFrom || _count.To < _count.From ? progress : 1 - Math.Pow(1 - progress, Slowing);

  // Amounts may be larger than a floating number can tell apart.
  private static long Between(long from, long to, double progress) =>
    (long)(from + (((Int128)to - from) * (long)(progress * (1L << 32)) + (1L << 31) >> 32));

  private void ShowOnTime() {
    if (_OverrideDurationUpdate && Clock.UnscaledNow < _nextText) return;
    _nextText = Clock.UnscaledNow + _UpdateDuration;
    ShowNumber();
  }

  private void ShowNumber() {
    if (!HasLabel()) return;
    if (_clearZero && _currentNumber == 0) {
      Text.Text = "";
      return;
    }
    // Put together by hand: an interpolated text would allocate in every frame of a count.
    Span<char> text = stackalloc char[_prefix.Length + _suffix.Length + 64];
    _prefix.CopyTo(text);
    _currentNumber.TryFormat(text[_prefix.Length..], out int digits, "#,##0");
    _suffix.CopyTo(text[(_prefix.Length + digits)..]);
    Text.Write(text[..(_prefix.Length + digits + _suffix.Length)]);
  }

  // Others may write before this is made, from their own creation hooks.
  [MemberNotNullWhen(true, nameof(Text))]
  private bool HasLabel() {
    TryToInicialize();
    return isInicialized();
  }
}
