using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

// Moving between the node of this PC and that of an account, and wiping them.
public sealed partial class CloudDatabase {
  private const string OutdatedPrefName = "cloudDeviceNodeOutdated";

  /// <summary>Whose progress counts when a PC that has some is connected to an account that has some. By default it is the greater.</summary>
  public enum ConflictPolicy {
    none = 0,
    biggerCounter = 1,
    device = 2,
    social = 3,
  }

  /// <summary>The PC's node holds what was played before the last login: its counter says nothing about the present profile.</summary>
  public static bool IsNodeOutdated {
    get => IsAnonymous && SimpleLocalStorage.Get<bool>(OutdatedPrefName);
    set => SimpleLocalStorage.Set(OutdatedPrefName, value);
  }

  public static UserData ResolveConflict(ConflictPolicy policy, UserData? deviceData, UserData socialData) =>
    ResolveConflict(policy, deviceData, socialData, out _);

  /// <summary>The copy that counts, with the higher of both counters.</summary>
  public static UserData ResolveConflict(ConflictPolicy policy, UserData? deviceData, UserData socialData, out DBDataType winner) {
    winner = DBDataType.social;
    if (deviceData is null) return socialData;
    bool deviceWins = policy == ConflictPolicy.biggerCounter ? deviceData.Progress > socialData.Progress : policy != ConflictPolicy.social;
    if (deviceWins) winner = DBDataType.device;
    UserData kept = deviceWins ? deviceData : socialData;
    kept.c = Math.Max(deviceData.c, socialData.c);
    return kept;
  }

  /// <summary>
  /// Moves to the node of an account and answers with the copy that counts. When that node can't be read, nothing changes. What it
  /// holds is replaced only after the login that follows has merged it.
  /// </summary>
  public async void LinkWithSocialAccount(string socialUserId, UserData? currentUserData, Action<bool, UserData?> onLinked) {
    string node = GetMD5(socialUserId);
    UserData? there = null;
    SendDue();
    if (!IsAnonymous || !await InTurn(nameof(LinkWithSocialAccount), async () => (_, there) = await Look(node))) {
      onLinked(false, null);
      return;
    }
    MoveTo(node, DBDataType.social);
    UserData? kept = there is null ? currentUserData : ResolveConflict(conflictPolicy, currentUserData, there);
    if (kept is null || there is not null) onLinked(true, kept);
    else WriteUserData(force: true, kept, isWritten => onLinked(isWritten, kept));
    SendDue();
  }

  /// <summary>Moves back to the node of this PC, where the profile goes on. The account gets what it hasn't got yet.</summary>
  public void UnlinkFromSocialAccount(UserData? currentUserData, Action<bool>? onComplete = null) {
    if (IsAnonymous) return;
    SendDue();
    IsNodeOutdated = true;
    MoveTo(node: null, DBDataType.device);
    WriteUserData(force: true, currentUserData ?? new(), onComplete);
  }

  /// <summary>Wipes the node in use and that of this PC. Answers with true whatever became of it.</summary>
  public async void ClearProfile(Action<bool>? onComplete) {
    string current = DataId, device = GetDeviceId();
    await ClearProfileWithId(current);
    if (device != current) await ClearProfileWithId(device);
    onComplete?.Invoke(true);
    OnUserDataCleared?.Invoke();
  }

  public async Task ClearProfileWithId(string profileId) {
    if (profileId == "") return;
    DropUnsent();
    await InTurn(nameof(ClearProfile), () => store.Write(profileId, CloudDocument.Cleared(profileId)).InTime());
  }

  private void MoveTo(string? node, DBDataType kind) {
    DropUnsent();
    (_seen, _pausedUntil) = (default, 0);
    // Two records: a run that ends between them must not leave an account's node passing for this PC's.
    DataType = DBDataType.social;
    DataId = node;
    DataType = kind;
  }
}
