using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Foundation.Motion;

/// <summary>Plays the clips of a layout by their index, and tells when one has ended. It pauses while its object is hidden.</summary>
public sealed class AnimationBasic : Component {
  public enum WrapMode { Once, Loop, PingPong }
  public enum AutoPlayIndex { Random, RandomOnce, Index, IndexOnce, None }
  public enum StartTime { Random, RandomOnce, FromStart, FromStartOnce }

  private Clip? _clip;
  private Action<float>? _show;
  private float _time;
  private bool _autoPlayed, _startTimeSet;

  public Clip[] Animations = [];

  /// <summary>Only clips that play once come to an end.</summary>
  public WrapMode _WrapMode;

  /// <summary>What plays whenever the object appears.</summary>
  public AutoPlayIndex _AutoPlayIntex = AutoPlayIndex.Index;
  public int StartIndex;

  /// <summary>Where a clip begins when it is asked for while it plays already.</summary>
  public StartTime _StartTimeMode = StartTime.FromStartOnce;

  /// <summary>Goes back to the first moment of a clip that has ended.</summary>
  public bool OnComepleteAnimationDefault;

  public Signal<AnimationBasic> SIGNAL_ANIMATION_COMPLETED { get; } = new();

  public void PlayOnIndex() => PlayOnIndex(StartIndex);

  /// <param name="force">Starts the clip over when it plays already. Nothing happens when there is no such clip.</param>
  public void PlayOnIndex(int index, bool force = false) {
    if (index < 0 || index >= Animations.Length) return;
    if (force || _clip != Animations[index]) {
      _clip = Animations[index];
      _show = _clip.Bind(Object);
      _time = 0;
    }
    SetStartTime();
    _show!(_time);
  }

  protected override void OnEnable() {
    bool once = _AutoPlayIntex is AutoPlayIndex.RandomOnce or AutoPlayIndex.IndexOnce;
    if (_AutoPlayIntex == AutoPlayIndex.None || once && _autoPlayed) return;
    _autoPlayed = true;
    bool random = _AutoPlayIntex is AutoPlayIndex.Random or AutoPlayIndex.RandomOnce;
    PlayOnIndex(random ? Randomizer.Range(0, Animations.Length) : StartIndex);
  }

  protected override void OnFrame() {
    if (_clip is null) return;
    _time += (float)Clock.Delta;
    if (_WrapMode == WrapMode.Once && _time >= _clip.Length) End(_clip);
    else _show!(Wrapped(_clip.Length));
  }

  private void End(Clip clip) {
    _show!(OnComepleteAnimationDefault ? 0 : clip.Length);
    _clip = null;
    SIGNAL_ANIMATION_COMPLETED.Dispatch(this);
  }

  private float Wrapped(float length) {
    if (_time <= length || length <= 0) return _time;
    float within = _time % length;
    return _WrapMode == WrapMode.PingPong && (int)(_time / length) % 2 == 1 ? length - within : within;
  }

  private void SetStartTime() {
    bool once = _StartTimeMode is StartTime.RandomOnce or StartTime.FromStartOnce;
    if (once && _startTimeSet) return;
    _startTimeSet = true;
    _time = _StartTimeMode is StartTime.Random or StartTime.RandomOnce ? Randomizer.Value() * _clip!.Length : 0;
  }
}
