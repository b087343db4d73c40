namespace Morvane.Engine.Signals;

/// <summary>
/// A list of listeners that hear an event in the order in which they were added. Listeners may come and go while one is
/// being told; those present at the start of a dispatch are told, unless they were removed meanwhile.
/// One that throws is logged and never stops the others.
/// </summary>
public abstract class SignalBase<TListener> : ISignal where TListener : Delegate {
  private readonly List<(TListener Listener, bool Once)> _listeners = [];

  public int Count => _listeners.Count;

  /// <summary>Adding a listener that is already there changes nothing.</summary>
  public void Add(TListener listener) {
    if (IndexOf(listener) < 0) _listeners.Add((listener, false));
  }

  /// <summary>The listener is told once and then forgotten.</summary>
  public void AddOnce(TListener listener) {
    if (IndexOf(listener) < 0) _listeners.Add((listener, true));
  }

  public void Remove(TListener listener) {
    int at = IndexOf(listener);
    if (at >= 0) _listeners.RemoveAt(at);
  }

  public void RemoveAll() => _listeners.Clear();

  protected void Tell<TState>(TState state, Action<TListener, TState> call) {
    int count = _listeners.Count;
    if (count == 0) return;
    var told = System.Buffers.ArrayPool<(TListener Listener, bool Once)>.Shared.Rent(count);
    _listeners.CopyTo(told);
    try {
      for (int i = 0; i < count; i++) {
        var (listener, once) = told[i];
        if (IndexOf(listener) < 0) continue;
        if (once) Remove(listener);
        try { call(listener, state); }
        catch (Exception error) { Faults.Report(error, "signal"); }
      }
    } finally {
      System.Buffers.ArrayPool<(TListener Listener, bool Once)>.Shared.Return(told, clearArray: true);
    }
  }

  private int IndexOf(TListener listener) {
    for (int i = 0; i < _listeners.Count; i++)
      if (_listeners[i].Listener.Equals(listener)) return i;
    return -1;
  }
}

/// <summary>What a run leaves behind in static signals is cleared through this.</summary>
public interface ISignal {
  void RemoveAll();
}

public sealed class Signal : SignalBase<Action> {
  public void Dispatch() => Tell(0, static (listener, _) => listener());
}

public sealed class Signal<T> : SignalBase<Action<T>> {
  public void Dispatch(T value) =>
    Tell(value, static (listener, told) => listener(told));
}

public sealed class Signal<T1, T2> : SignalBase<Action<T1, T2>> {
  public void Dispatch(T1 first, T2 second) =>
    Tell((first, second), static (listener, told) => listener(told.Item1, told.Item2));
}

public sealed class Signal<T1, T2, T3> : SignalBase<Action<T1, T2, T3>> {
  public void Dispatch(T1 first, T2 second, T3 third) =>
    Tell((first, second, third), static (listener, told) => listener(told.Item1, told.Item2, told.Item3));
}

public sealed class Signal<T1, T2, T3, T4> : SignalBase<Action<T1, T2, T3, T4>> {
  public void Dispatch(T1 first, T2 second, T3 third, T4 fourth) =>
    Tell((first, second, third, fourth), static (listener, told) => listener(told.Item1, told.Item2, told.Item3, told.Item4));
}
