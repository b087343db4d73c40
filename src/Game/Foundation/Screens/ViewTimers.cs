namespace Morvane.Game.Foundation.Screens;

/// <summary>The timers of one showing of a view. They stand still while it is covered, so none fires into what lies above it.</summary>
internal sealed class ViewTimers : Component {
  private readonly List<(double Due, Action Call)> _timers = [];
  private double _shownFor;

  public void Add(double seconds, Action call) => _timers.Add((_shownFor + seconds, call));

  public void Remove(Action call) => _timers.RemoveAll(timer => timer.Call == call);

  public void Clear() => _timers.Clear();

  protected override void OnFrame() {
    _shownFor += Clock.Delta;
    for (int i = 0; i < _timers.Count && IsActiveAndEnabled; i++) {
      var (due, call) = _timers[i];
      if (due > _shownFor) continue;
      _timers.RemoveAt(i--);
      call();
    }
  }
}
