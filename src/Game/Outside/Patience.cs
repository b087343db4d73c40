namespace Morvane.Game.Outside;

/// <summary>How long the game waits for the world outside, by its own clock.</summary>
public static class Patience {
  private const double Seconds = 10;

  public static Task Wait(double seconds) {
    var over = new TaskCompletionSource();
    CallBackManager.Instance.AddCallBack(seconds, over.SetResult);
    return over.Task;
  }

  /// <exception cref="TimeoutException">The answer took too long.</exception>
  public static async Task InTime(this Task answer) {
    if (!answer.IsCompleted) {
      var over = new TaskCompletionSource();
      CallBackManager.Instance.AddCallBack(Seconds, over.SetResult);
      await Task.WhenAny(answer, over.Task);
      CallBackManager.Instance.RemoveCallBack(over.SetResult);
      if (!answer.IsCompleted) throw new TimeoutException("no answer");
    }
    await answer;
  }

  public static async Task<T> InTime<T>(this Task<T> answer) {
    await ((Task)answer).InTime();
    return await answer;
  }
}
