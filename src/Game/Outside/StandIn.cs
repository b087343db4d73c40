using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Outside;

/// <summary>Does the work of a service on this PC, as badly as the setting `Troubles` asks for under its name.</summary>
public abstract class StandIn(string name) {
  private const double SlowSeconds = 4;

  protected bool TalksNonsense => Trouble == Trouble.Nonsense;

  private Trouble Trouble => GameSettings.Current.Troubles.GetValueOrDefault(name);

  /// <summary>The way to the service, to be awaited before an answer is given.</summary>
  protected Task Reach() => Trouble switch {
    Trouble.Fails => Task.FromException(Failure()),
    Trouble.Slow => Patience.Wait(SlowSeconds),
    Trouble.Silent => new TaskCompletionSource().Task,
    _ => Task.CompletedTask,
  };

  /// <summary>For a call that nobody waits for.</summary>
  protected void Do(Action work) {
    if (Trouble == Trouble.Fails) throw Failure();
    if (Trouble == Trouble.Slow) CallBackManager.Instance.AddCallBack(SlowSeconds, work);
    else if (Trouble != Trouble.Silent) work();
  }

  private IOException Failure() => new($"{name} was told to fail");
}
