using Morvane.Engine;
using Morvane.Engine.Time;

namespace Morvane.Game.Outside.Cloud;

/// <summary>
/// Keeps a copy of the player's profile outside the PC. Only the latest copy is sent, one at a time, and none before it is known
/// that what lies there isn't later.
/// </summary>
public sealed partial class CloudDatabase(ICloudStore store) {
  /// <summary>Minutes between copies that nobody insists on.</summary>
  private const double SAVE_INTERVAL = 2;
  private const double RetryPause = 15, LongestFlush = 3;

  private UserData? _due;
  private bool _isForced, _isBusy, _mayWrite;
  private double _nextWrite = double.NegativeInfinity, _nextTry = double.NegativeInfinity;

  /// <summary>The player's copy; null when there is none. Fails when that can't be found out.</summary>
  public async Task<UserData?> ReadUserData() {
    string? document = await store.Read(DeviceId);
    if (document == null) return null;
    try {
      return await Background.Run(() => CloudDocument.Read(document));
    } catch (FormatException error) {
      Faults.Report(error, "cloud");
      await PutAside();
      return null;
    }
  }

  /// <summary>Keeps a copy that makes no sense, for whoever wants to look into it.</summary>
  public Task PutAside() => store.PutAside(DeviceId);

  /// <summary>The copy in the cloud has been merged: from now on it may be replaced.</summary>
  public void AllowWriting() => _mayWrite = true;

  /// <summary>Has a copy sent, at the latest after the interval.</summary>
  public void WriteUserData(UserData userData) => _due = userData;

  /// <summary>What waits to be sent matters too much to wait.</summary>
  public void SendAtOnce() => _isForced |= _due != null;

  /// <summary>Sends what waits, and holds the game until that is done, if it doesn't take long.</summary>
  public void Flush() {
    (_isForced, _nextTry) = (true, double.NegativeInfinity);
    Background.FinishUntil(() => {
      Update();
      return !_isBusy;
    }, LongestFlush);
  }

  /// <summary>Once a frame.</summary>
  public void Update() {
    if (_due == null || _isBusy || Clock.RealNow < _nextTry || !_isForced && Clock.RealNow < _nextWrite) return;
    _ = _mayWrite ? Send() : LookAgain();
  }

  private async Task Send() {
    UserData sent = _due!;
    (_due, _isForced, _isBusy) = (null, false, true);
    _nextWrite = Clock.RealNow + SAVE_INTERVAL * 60;
    try {
      string node = DeviceId;
      long now = new DateTimeOffset(Clock.Utc).ToUnixTimeSeconds();
      await store.Write(node, await Background.Run(() => CloudDocument.Write(sent, node, now), CloudFolder.Lane));
    } catch (Exception error) {
      Faults.Report(error, "cloud");
      _due ??= sent;
      _nextWrite = _nextTry = Clock.RealNow + RetryPause;
    }
    _isBusy = false;
  }

  /// <summary>The copy couldn't be read at the login. If it turns out to be the later one it is left for the next login to merge.</summary>
  private async Task LookAgain() {
    _isBusy = true;
    _nextTry = Clock.RealNow + RetryPause;
    try {
      UserData? copy = await ReadUserData();
      _mayWrite = copy == null || copy.Counter <= _due!.Counter;
    } catch (Exception error) {
      Faults.Report(error, "cloud");
    }
    _isBusy = false;
  }
}
