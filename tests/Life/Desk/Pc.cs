using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using Morvane.Engine;
using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Start.Run;

namespace Morvane.Life.Desk;

/// <summary>A PC with the game on it: a data folder, a clock that goes on while the game is off, and a plug that can be pulled.</summary>
public sealed class Pc : IDisposable {
  private readonly ConcurrentQueue<Finding> _faults = [];
  private readonly string _data, _copy;
  private GameRun? _run;
  private string? _notedProfile;
  private bool _wasKilled;

  public Pc(string folder, DateTime now) {
    (_data, _copy, Now) = (Path.Combine(folder, "game"), Path.Combine(folder, "kill"), now);
    Faults.Sink = (error, where) => _faults.Enqueue(error as Finding ?? new($"the game reported a fault: {where}: {error}"));
  }

  public event Action? Updated;

  public DateTime Now { get => _run is null ? field : Clock.Utc; private set; }

  /// <summary>False also from the moment at which the player has told the game to end.</summary>
  public bool IsOn => _run is not null && !Application.IsOver;

  private static string? StoredProfile => SimpleLocalStorage.Store.Get(UserModel.USER_PROFILE_VO_KEY);

  public void Write(string file, string text) => File.WriteAllText(Path.Combine(Directory.CreateDirectory(_data).FullName, file), text);

  /// <summary>Up to the first picture.</summary>
  /// <param name="profile">Lies on the disk in place of what did.</param>
  public void Start(int seed, UserProfileVo? profile = null) {
    _run = new GameRun(new() { DataFolder = _data, Seed = seed }, Now);
    if (_wasKilled && StoredProfile != _notedProfile) throw new Finding("the start doesn't find the profile that was written before the kill");
    _wasKilled = false;
    if (profile is not null) SimpleLocalStorage.Set(UserModel.USER_PROFILE_VO_KEY, profile);
    if (!WaitFor(() => ScreenHolder.Instance != null, seconds: 10)) throw new Finding("the game doesn't start");
  }

  public void Update() {
    if (!IsOn) return;
    _run!.Update();
    Updated?.Invoke();
    ThrowFault();
  }

  public void Wait(double seconds) => WaitFor(() => false, seconds);

  /// <summary>Tells whether it came in time.</summary>
  public bool WaitFor(Func<bool> condition, double seconds) {
    for (double end = Clock.UnscaledNow + seconds; !condition(); Update())
      if (Clock.UnscaledNow >= end || !IsOn) return false;
    return true;
  }

  /// <summary>The time of the world jumps ahead. The timers of a running game look at it once a second.</summary>
  public void Later(TimeSpan time) {
    if (_run is null) Now += time;
    else {
      Clock.Skip(time.TotalSeconds);
      Wait(1.1);
    }
  }

  /// <summary>The orderly end, as when the window is closed.</summary>
  public void Stop() {
    End();
    ThrowFault();
  }

  /// <summary>Keeps the data folder as a kill at this moment would leave it.</summary>
  public void NoteKill() {
    DiskWriter.Flush();
    Folders.Copy(_data, _copy);
    _notedProfile = StoredProfile;
  }

  /// <summary>Ends the game, and takes back all that it has written since <see cref="NoteKill"/>.</summary>
  public void Kill() {
    Stop();
    Folders.Copy(_copy, _data);
    _wasKilled = true;
  }

  public void Dispose() {
    End();
    Faults.Sink = null;
  }

  private void End() {
    // What was the game's time is the PC's from here on.
    Now = Now;
    _run?.Dispose();
    _run = null;
    // As the end of its process would: a connection that is kept open goes on with a file that has been replaced.
    SqliteConnection.ClearAllPools();
  }

  private void ThrowFault() {
    if (_faults.TryDequeue(out Finding? fault)) throw fault;
  }
}
