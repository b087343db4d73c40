namespace Morvane.Game.Foundation.Motion;

/// <summary>
/// Runs the per-frame work of the effect components: first what prepares others, then the rest, then what needs their results.
/// Within each group those added last come last.
/// </summary>
public static class FastUpdate {
  // A change replaces a list, so the one that is being walked stays as it is.
  private static Action? m_OnBeforeUpdate, m_OnUpdate, m_OnAfterUpdate;
  private static FrameCalls? _calls;

  public static void AddOnBeforeUpdate(Action callback) => Add(ref m_OnBeforeUpdate, callback);
  public static void AddOnUpdate(Action callback) => Add(ref m_OnUpdate, callback);
  public static void AddOnAfterUpdate(Action callback) => Add(ref m_OnAfterUpdate, callback);

  public static void RemoveOnBeforeUpdate(Action callback) => m_OnBeforeUpdate -= callback;
  public static void RemoveOnUpdate(Action callback) => m_OnUpdate -= callback;
  public static void RemoveOnAfterUpdate(Action callback) => m_OnAfterUpdate -= callback;

  private static void Add(ref Action? list, Action callback) {
    World.FrameLists ??= UpdateFromMono;
    list += callback;
  }

  private static void UpdateFromMono() {
    Run(m_OnBeforeUpdate);
    Run(m_OnUpdate);
    Run(m_OnAfterUpdate);
  }

  private static void Run(Action? list) {
    foreach (Action callback in Delegate.EnumerateInvocationList(list))
      if (callback.Target is not UpdateInEditorCore { IsActiveAndEnabled: false }) (_calls ??= new()).Run(callback);
  }
}
