namespace Morvane.Game.Outside.Cloud;

public sealed partial class CloudDatabase {
  /// <summary>Minutes between copies that nobody insists on.</summary>
  private const double SAVE_INTERVAL = 2;
  private const double RetryPause = 15, LongestFlush = 3;

  /// <summary>The latest copy that hasn't been sent, and who waits to hear of it.</summary>
  private UserData? _due;
  private Action<bool>? _onDueWritten;
  private UserData? _latest;
  private double lastWriteTime = double.NegativeInfinity, _dueAt, _pausedUntil;

  /// <summary>The <see cref="UserData.Order"/> that the player has received. Any other waits in the cloud for the next login.</summary>
  public string TakenOrder { get; set; } = "";

  /// <summary>Another PC has written since the login, and its copy is to be replaced. False when what is to replace it lacks something of it.</summary>
  public Func<UserData, bool>? MergeLesser { get; init; }

  /// <summary>Another PC's copy has come further than the second one. Returns it with what it lacks of that; null when that is nothing.</summary>
  public Func<UserData, UserData, UserData?>? AddPurchases { get; init; }

  /// <summary>
  /// Has a copy sent. One that comes too soon is answered with false, and goes out when the interval is over unless a later one does.
  /// </summary>
  public void WriteUserData(bool force, UserData userData, Action<bool>? onDataWritten = null) {
    double allowedAt = lastWriteTime + SAVE_INTERVAL * 60;
    bool isTooSoon = !force && Clock.RealNow < allowedAt;
    if (!isTooSoon) lastWriteTime = Clock.RealNow;
    if (userData.d != "") {
      _dueAt = isTooSoon ? _due is null ? allowedAt : _dueAt : 0;
      _due = _latest = userData;
    }
    if (isTooSoon || userData.d == "") onDataWritten?.Invoke(false);
    else _onDueWritten += onDataWritten;
  }

  /// <summary>What waits to be sent matters too much to wait.</summary>
  /// <param name="evenAfterFailure">The player may leave next, so a write that has just failed is tried again.</param>
  public void SendAtOnce(bool evenAfterFailure = false) => (_dueAt, _pausedUntil) = (0, evenAfterFailure ? 0 : _pausedUntil);

  /// <summary>Once a frame.</summary>
  public void Update() {
    if (_line.IsCompleted && Clock.RealNow >= Math.Max(_dueAt, _pausedUntil)) SendDue();
  }

  /// <summary>Sends what waits, and holds the game until that is done, if it doesn't take long.</summary>
  public void Flush() {
    SendDue();
    Background.FinishUntil(() => _line.IsCompleted, LongestFlush);
  }

  private void SendDue() {
    if (_due is not { } record) return;
    var told = _onDueWritten;
    (_due, _onDueWritten, lastWriteTime) = (null, null, Clock.RealNow);
    _ = Send(record, DataId, DataType, told);   // one that fails at once is due again
  }

  private void DropUnsent() {
    var told = _onDueWritten;
    (_due, _latest, _onDueWritten) = (null, null, null);
    told?.Invoke(false);
  }

  private async Task Send(UserData record, string node, DBDataType kind, Action<bool>? onDataWritten) {
    bool isWritten = false;
    if (!await InTurn(nameof(WriteUserData), async () => isWritten = await Put(record, node, kind))) {
      (IsStarted, CloudUser, _pausedUntil) = (false, null, Clock.RealNow + RetryPause);
      if (record == _latest) (_due, _dueAt) = (record, 0);
    }
    onDataWritten?.Invoke(isWritten);
  }

  /// <summary>False when the node holds what has to be merged first: a copy that has come further, or something that is given to the player.</summary>
  private async Task<bool> Put(UserData record, string node, DBDataType kind) {
    var (found, there) = await Look(node);
    bool replacesAny = kind == DBDataType.device && IsNodeOutdated;
    if (there is not null && there.Order != "" && there.Order != TakenOrder) return false;
    if (there is not null && !replacesAny) {
      bool hasSameDeeds = kind == DBDataType.social && there.Order == "" && there.Progress.HasSameDeeds(record.Progress);
      if (!hasSameDeeds && there.Progress > record.Progress) {
        if (await Background.Run(() => AddPurchases?.Invoke(there, record), CloudFolder.Lane) is { } richer) await Write(richer);
        return false;
      }
      if (found != _known.Document && MergeLesser?.Invoke(there) == false) return false;
      // Another PC's evening may be on its way into the account's folder, which would take a copy without a new deed for the later one.
      if (hasSameDeeds) {
        Know(node, (found, there));   // it may be this game's own, of which the cloud has told too late
        return true;
      }
    }

    Know(node, (await Write(record), record));
    if (replacesAny) IsNodeOutdated = false;
    return true;

    async Task<string> Write(UserData copy) {
      long now = new DateTimeOffset(Clock.Utc).ToUnixTimeSeconds();
      string document = await Background.Run(() => CloudDocument.Write(copy, node, now, kind == DBDataType.social), CloudFolder.Lane);
      await store.Write(node, document).InTime();
      return document;
    }
  }
}
