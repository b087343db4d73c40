namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>A flip book of objects: each is shown alone for its time, then the next, round and round.</summary>
public sealed class AnimationSequenceObjects : Component {
  public List<Animation> Animations = [];

  private double _currentTime;
  private bool _isPlaying;
  private int _currentIndex;

  public void Play() {
    _isPlaying = true;
    ResetSettingsDefaults();
  }

  public void StopAndReset() {
    _isPlaying = false;
    ResetSettingsDefaults();
  }

  /// <summary>Back to the first page.</summary>
  public void ResetSettingsDefaults() {
    _currentIndex = 0;
    RuntimeReset();
  }

  /// <summary>Hides all pages, and gives the present one its whole time again.</summary>
  public void RuntimeReset() {
    _currentTime = 0;
    foreach (var page in Animations)
      if (page.ObjectToEnable != null) page.ObjectToEnable.Active = false;
  }

  protected override void OnEnable() => Play();

  protected override void OnDisable() => StopAndReset();

  protected override void OnFrame() {
    if (!_isPlaying || Animations.Count == 0) return;
    if (_currentTime >= Animations[_currentIndex].Delay) {
      RuntimeReset();
      _currentIndex = (_currentIndex + 1) % Animations.Count;
    }
    _currentTime += Clock.Delta;
    var page = Animations[_currentIndex].ObjectToEnable;
    if (page != null) page.Active = true;
  }

  public sealed class Animation {
    /// <summary>For how many seconds it is shown.</summary>
    public float Delay = 1;
    public SceneObject? ObjectToEnable;
  }
}
