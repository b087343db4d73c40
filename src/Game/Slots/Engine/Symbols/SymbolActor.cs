using Morvane.Game.Effects;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Slots.Engine.Reels;

namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>What a symbol does for as long as it is told to.</summary>
public sealed class SymbolAct : ScriptableData {
  /// <summary>The occasion of <see cref="Gestures"/> that its parts act out, again and again with a pause between.</summary>
  public string Gesture = Gestures.Win;
  public float Pause = .15f;

  /// <summary>A clip that moves the whole symbol meanwhile; it stays at its end unless it repeats.</summary>
  public Clip? Carry;
  public bool CarryRepeats;

  /// <summary>Seconds by which each reel is later than the one before.</summary>
  public float Wave;
}

/// <summary>Lets the picture of a symbol act. A gesture that is no longer wanted is brought to its end, unless the reel runs.</summary>
public sealed class SymbolActor : Component, IAnimToolCylinder {
  private const float ShineFrom = .25f, ShineSeconds = .6f, HardlyBegun = .3f, ReturnSpeed = 14, ShortestRest = 3, LongestRest = 14;

  private readonly Shine _shine = new();
  private readonly Dictionary<Clip, Action<float>> _bound = [];
  private Image _image;
  private SymbolAct? _act, _offered;
  private Clip? _gesture;
  private Action<float>? _showGesture, _showCarry;
  private float _gestureTime, _carryTime, _nextIn, _idleIn = float.PositiveInfinity;
  private bool _isCarried, _isAsked;

  /// <summary>Of the light that passes over a winner.</summary>
  public float ShineStrength { set => _shine.SetSettings(new() { Intensity = value }); }

  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not SymbolAct act) return false;
    _offered = act;
    return true;
  }

  public void Enable(bool enable) {
    if (enable && _act == _offered) return;
    _act = enable ? _offered : null;
    _showCarry = _act == null || _act.Carry is null ? null : Bound(_act.Carry);
    if (_act == null) {
      if (_gesture is not null && _isAsked && _gestureTime < HardlyBegun) End(atOnce: false);
      return;
    }
    _nextIn = Object.GetInParents<DefaultCylinder>() is { } reel ? reel.Index * _act.Wave : 0;
    _carryTime = -_nextIn;
    if (!_isAsked) _gesture = null;   // a win doesn't wait for a landing or a wink
  }

  public void Land() {
    Begin(Gestures.Land, asker: null);
    AwaitIdle();
  }

  /// <summary>For when the picture is exchanged.</summary>
  public void StandStill() {
    _idleIn = float.PositiveInfinity;
    if (_gesture is not null) End(atOnce: true);
  }

  protected override void OnCreate() => _image = Get<Image>()!;

  protected override void OnFirstFrame() => AwaitIdle();

  // What it was glad of may be over when it is seen again.
  protected override void OnDisable() {
    if (_gesture is not null) End(atOnce: true);
  }

  protected override void OnFrame() {
    float delta = (float)Clock.Delta;
    if (_gesture is not null) Act(_gesture, _gestureTime += delta);
    else if (_act != null && (_nextIn -= delta) <= 0) Begin(_act.Gesture, _act);
    else if (_act == null && (_idleIn -= delta) <= 0) {
      if (_image.Color == Color.White) Begin(Gestures.Idle, asker: null);
      AwaitIdle();
    }
    if (_showCarry is not null) Carry(_act!, _carryTime += delta);
    else if (_isCarried) PutBack(1 - MathF.Exp(-ReturnSpeed * delta));
  }

  private void AwaitIdle() =>
    _idleIn = _image.Picture is { } picture && Gestures.Of(picture, Gestures.Idle) is not null
      ? float.Lerp(ShortestRest, LongestRest, Randomizer.Value()) : float.PositiveInfinity;

  private void Begin(string occasion, SymbolAct? asker) {
    if (_image.Picture is not { } picture || Gestures.Of(picture, occasion) is not { } gesture) return;
    (_gesture, _showGesture, _gestureTime) = (gesture, Bound(gesture), 0);
    _image.Pose.Rest();
    _isAsked = asker != null;
    _showGesture(0);
  }

  private Action<float> Bound(Clip clip) => _bound.TryGetValue(clip, out var show) ? show : _bound[clip] = clip.Bind(Object);

  private void Act(Clip gesture, float time) {
    if (time >= gesture.Length) {
      End(atOnce: false);
      return;
    }
    _showGesture!(time);
    _shine.Place = 1 - (time - ShineFrom) / ShineSeconds;
    if (_image.Shading is null || _image.Shading == _shine) _image.Shade(_shine, on: _isAsked && _shine.Place is > 0 and < 1);
  }

  private void End(bool atOnce) {
    (_gesture, _nextIn) = (null, _act == null ? 0 : _act.Pause);
    _image.Pose.Rest(atOnce);
    _image.Shade(_shine, on: false);
  }

  private void Carry(SymbolAct act, float time) {
    _isCarried = true;
    _showCarry!(act.CarryRepeats && time > 0 ? time % act.Carry!.Length : time);
  }

  private void PutBack(float share) {
    _isCarried = Object.At.Length() + Math.Abs(Object.LocalTurn) + 100 * Vector3.Distance(Object.LocalScale, Vector3.One) > .3f;
    if (!_isCarried) share = 1;
    (Object.At, Object.LocalTurn, Object.LocalScale) =
      (Object.At * (1 - share), Object.LocalTurn * (1 - share), Vector3.Lerp(Object.LocalScale, Vector3.One, share));
  }
}
