using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>
/// Someone or something beside the reels that feels with the player. Its clips are named after its picture and the mood, such as
/// "Machines/x/joker-win", and loop; "-loss" plays once after a spin that brought nothing. Where one is missing a calmer one serves.
/// Whoever comes in is greeted with "-greet", or the first leap of a win. Who can sulk also draws breath when the reels do, and feels
/// the ground give under each of them that lands.
/// </summary>
public sealed class ReelFigure : Component {
  private const float GreetSeconds = .95f;
  private const float Breath = -.18f, Blow = .1f, Stiffness = 300, Damping = 11, LongestStep = .04f, Still = .001f;

  /// <summary>By mood. A dictionary would box each one that it is asked for, until its code is compiled anew.</summary>
  private Clip?[] _clips;

  private MasterEngine _engine;
  private Image _image;
  private Clip? _loss, _playing;
  private Action<float>? _show;
  private float _time, _sway;
  private bool _hasWon;

  /// <summary>Played to its end before the mood counts again, unless there is something to be glad of.</summary>
  private (Clip? Clip, float Seconds) _once;

  /// <summary>At which second its clips start, so that two of a kind needn't go in step.</summary>
  public float Ahead;

  protected override void OnCreate() {
    (_engine, _image) = (Object.GetInParents<MasterEngine>()!, Get<Image>()!);
    _clips = [.. Enum.GetValues<Mood>().Select(ClipFor)];
    _loss = Named("loss");
    _image.Pose.Rest();
    _engine.OnSpinStart.Add(_ => _hasWon = false);
    _engine.OnWin.Add(win => _hasWon &= win.Win > 0 || _engine.TotalWin == 0);   // what was gambled away is lost
    _engine.OnSpinEnd.Add(() => {
      if (!_hasWon && !_engine.IsFeatureSpin) Sulk();
    });
    if (_loss is not null) {
      _engine.OnSpinStart.Add(_ => _sway += Breath * _engine.ReelWeight.Overshoot);
      _engine.OnCylinderStop.Add(_ => _sway += Blow * _engine.ReelWeight.Overshoot);
    }
    _once = (Named("greet") ?? Named("win"), GreetSeconds);
  }

  protected override void OnEnable() {
    if (_engine.IsWin && _engine.CurrentWin == 0) Sulk();   // it was gambled away meanwhile
    _image.Pose.Rest(atOnce: true);
    OnFrame();
  }

  protected override void OnFrame() {
    var mood = _engine.Mood();
    _hasWon |= mood.IsGlad();
    // What moves under the cover of a screen that opens is lost.
    if (!ScreenHolder.Instance.IsLoading) _time += (float)Clock.UnscaledDelta;
    if (mood is not (Mood.Idle or Mood.Spin) || _playing == _once.Clip && _time >= _once.Seconds) _once = default;
    var wanted = _once.Clip ?? _clips[(int)mood];
    if (wanted != _playing) {
      _image.Pose.Rest();
      (_playing, _show, _time) = (wanted, wanted?.Bind(Object), _once.Clip is null ? Ahead : 0);
    }
    if (_playing is { Length: > 0 }) _show!(_time % _playing.Length);
    Sway(Math.Min((float)Clock.UnscaledDelta, LongestStep));
  }

  private void Sulk() {
    if (_loss is not null) _once = (_loss, _loss.Length);
  }

  private void Sway(float seconds) {
    float squash = _image.Pose.Squash;
    _sway -= (Stiffness * squash + Damping * _sway) * seconds;
    squash += _sway * seconds;
    if (Math.Abs(squash) + Math.Abs(_sway) * seconds < Still) squash = _sway = 0;
    _image.Pose.Squash = squash;
  }

  private Clip? ClipFor(Mood mood) => Named(mood.ToString().ToLowerInvariant()) ?? mood switch {
    Mood.Idle => null,
    Mood.LeadIn => ClipFor(Mood.Great),
    Mood.Great or Mood.Collect => ClipFor(Mood.Win),
    Mood.Tense => ClipFor(Mood.Spin),
    _ => ClipFor(Mood.Idle),
  };

  private Clip? Named(string occasion) => Clip.Find($"{OwnClip.NameFor(_image.Picture!)}-{occasion}");
}
