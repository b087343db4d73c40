using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Outside.Cloud;

/// <summary>
/// Keeps a copy of the player's profile outside the PC. Every operation answers on the game's thread, with false when the cloud
/// fails or stays silent; nothing is written before it is known what lies there.
/// </summary>
public sealed partial class CloudDatabase(ICloudStore store) {
  private ConflictPolicy conflictPolicy = ConflictPolicy.biggerCounter;
  private bool debugLogs;
  private Task _line = Task.CompletedTask;

  public event Action? OnLoggedIn;
  public event Action? OnUserDataCleared;

  public bool IsStarted { get; private set; }

  public CloudUser? CloudUser { get; private set; }

  public bool LoggedIn => CloudUser is not null;

  public string? UserId => CloudUser?.UserId;

  public static DateTime GetCurrentTime() => TimeManager.IsReady ? TimeManager.Instance.GetCurrentTime() : Clock.Utc;

  public async void Init(Action<bool> onInitComplete, ConflictPolicy policy, bool enableDebugLogs) {
    (conflictPolicy, debugLogs) = (policy, enableDebugLogs);
    onInitComplete(await Attempt(nameof(Init), Start));
  }

  public async void Login(Action<bool> onComplete) => onComplete(await Attempt(nameof(Login), SignIn));

  /// <param name="onComplete">Isn't called: signing out takes no time.</param>
  public void SignOut(Action<bool>? onComplete = null) => CloudUser = null;

  /// <summary>Tells whether a task has ended well, and reports why if it has failed.</summary>
  public bool CheckTaskCompletion(Task task, string operation) {
    if (debugLogs) Log.Info($"{GetCurrentTime():u} cloud {operation}: {task.Status}");
    if (task.Exception?.InnerException is { } error) Faults.Report(error, $"cloud {operation}");
    return task.IsCompletedSuccessfully;
  }

  private async Task Start() {
    await store.Start().InTime();
    IsStarted = true;
  }

  private async Task SignIn() {
    if (!IsStarted) await Start();
    CloudUser = await store.SignIn().InTime();
    OnLoggedIn?.Invoke();
  }

  private async Task<bool> Attempt(string operation, Func<Task> work) {
    Task task = work();
    await Task.WhenAny(task);
    return CheckTaskCompletion(task, operation);
  }

  /// <summary>What reads or changes a player's node waits for all that was asked before it, so an older copy never arrives later.</summary>
  private Task<bool> InTurn(string operation, Func<Task> work) {
    Task before = _line;
    Task<bool> turn = Attempt(operation, async () => {
      await before;
      if (!LoggedIn) await SignIn();
      await work();
    });
    _line = turn;
    return turn;
  }
}
