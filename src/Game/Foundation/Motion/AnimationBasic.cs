namespace Morvane.Game.Foundation.Motion;

/// <summary>Plays the clips of a layout by their index, and tells when one has ended. It pauses while its object is hidden.</summary>
public sealed class AnimationBasic : Component {
  public enum WrapMode { Once, Loop, PingPong }
  public enum AutoPlayIndex { Random, RandomOnce, Index, IndexOnce, None }
  public enum StartTime { Random, RandomOnce, FromStart, FromStartOnce }

  private Clip? _clip;
  private Action<float>? _show;
  private float _time;
  private bool _autoPlayed, _startTimeSet, _isPaused;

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

  public void PlayOnIndexForce() => PlayOnIndex(StartIndex, force: true);

  /// <summary>Nothing happens when there is no such clip.</summary>
  public void PlayOnIndex(int index, bool force = false) {
    if (index >= 0 && index < Animations.Length) PlayAnimation(Animations[index], force);
  }

  /// <param name="force">Starts the clip over when it plays already.</param>
  public void PlayAnimation(Clip clip, bool force = false) {
    if (force || _clip != clip) (_clip, _show, _time, _isPaused) = (clip, clip.Bind(Object), 0, false);
    SetStartTime();
  }

  /// <summary>Plays what the layout asks for when the object appears.</summary>
  public void PlayOnIndexByType() {
    bool once = _AutoPlayIntex is AutoPlayIndex.RandomOnce or AutoPlayIndex.IndexOnce;
    if (_AutoPlayIntex == AutoPlayIndex.None || once && _autoPlayed) return;
    _autoPlayed = true;
    bool random = _AutoPlayIntex is AutoPlayIndex.Random or AutoPlayIndex.RandomOnce;
    PlayOnIndex(random ? Randomizer.Range(0, Animations.Length) : StartIndex);
  }

  public void SetStartTime() {
    if (_clip is null) return;
    if (!_startTimeSet || _StartTimeMode is StartTime.Random or StartTime.FromStart)
      _time = _StartTimeMode is StartTime.Random or StartTime.RandomOnce ? Randomizer.Value() * _clip.Length : 0;
    _startTimeSet = true;
    _show!(Wrapped(_clip.Length));
  }

  /// <summary>What is done only once will be done once more.</summary>
  public void ResetOnceSetttings() => _autoPlayed = _startTimeSet = false;

  /// <summary>Ends the clip at once, a looping one too, and tells of its end unless that is its first moment.</summary>
  public void StopCurrentAnimation() {
    if (_clip is not null) EndAnimation(_clip, isTold: !OnComepleteAnimationDefault);
  }

  public void PauseCurrentAnimation() => _isPaused = true;

  public void ContinueCurrentAnimation() => _isPaused = false;

  /// <summary>Tries every clip on the object, which finds those that don't fit it, and plays the first.</summary>
  public void DebugAnimation() {
    foreach (var clip in Animations) clip.Bind(Object);
    PlayOnIndex(0, force: true);
  }

  protected override void OnEnable() {
    ContinueCurrentAnimation();
    PlayOnIndexByType();
    SetStartTime();
  }

  protected override void OnFrame() {
    if (_clip is not { } clip || _isPaused) return;
    float before = _time;
    _time += (float)Clock.Delta;
    if (clip.Events.Count > 0) TellEvents(clip, before, _time);
    if (_clip != clip) return;   // a listener has asked for another
    if (_WrapMode == WrapMode.Once && _time >= clip.Length) EndAnimation(clip);
    else _show!(Wrapped(clip.Length));
  }

  private void EndAnimation(Clip clip, bool isTold = true) {
    _show!(OnComepleteAnimationDefault ? 0 : clip.Length);
    _clip = null;
    if (isTold) SIGNAL_ANIMATION_COMPLETED.Dispatch(this);
  }

  private void TellEvents(Clip clip, float from, float to) {
    if (Get<AnimationEventTrigger>() is not { } trigger) return;
    float round = _WrapMode == WrapMode.PingPong ? 2 * clip.Length : clip.Length;
    foreach (var passed in clip.Events)
      if (Passes(passed.Time) || _WrapMode == WrapMode.PingPong && Passes(round - passed.Time)) trigger.Receive(passed);

    bool Passes(float moment) => _WrapMode == WrapMode.Once
      ? from <= moment && (moment < to || to >= round)
      : MathF.Ceiling((from - moment) / round) < MathF.Ceiling((to - moment) / round) && to > moment;
  }

  private float Wrapped(float length) {
    if (_time <= length || length <= 0) return _time;
    float within = _time % length;
    return _WrapMode == WrapMode.PingPong && (int)(_time / length) % 2 == 1 ? length - within : within;
  }
}
