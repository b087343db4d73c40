using System.Text.Json;
using System.Text.Json.Nodes;
using Morvane.Engine;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

public sealed partial class CloudDatabase {
  private const string DamagedPrefName = "cloudDamagedDocument", KnownPrefName = "cloudKnownDeeds";

  /// <summary>What this game merged at the login or wrote last: replacing it loses nothing.</summary>
  private (string? Document, UserData? Copy) _known;

  /// <summary>What has been seen in its place since.</summary>
  private (string? Document, UserData? Copy) _seen;
  private string? _damagedInThisRun;

  /// <summary>
  /// Fails with a <see cref="JsonException"/> when a copy is damaged, and else notes how far its player has come. It runs on another thread.
  /// </summary>
  public Action<UserData>? Judge { get; init; }

  public static NodeReference GetDatabaseReference(params string[] children) => new(DataId, children);

  public static NodeReference GetDatabaseReference(string root, IReadOnlyList<string> children) => new(root, children);

  /// <summary>Answers with the player's copy, or with false when there is none or it can't be read.</summary>
  public async void ReadUserData(Action<bool, UserData?> onGetData) {
    UserData? copy = null;
    await InTurn(nameof(ReadUserData), async () => copy = Know(DataId, await Look(DataId)).Copy);
    if (IsNodeOutdated && copy is { Order: "" }) copy = null;
    onGetData(copy is not null, copy);
  }

  /// <summary>The cloud has had all that this player has done here, perhaps in an earlier run.</summary>
  public bool HasDeedsOf(Progress player) => _known.Copy is { } copy
    ? copy.Progress.HasSameDeeds(player) : SimpleLocalStorage.Get<string>(KnownPrefName) == DeedsAt(DataId, player);

  /// <summary>
  /// What has come to lie there, when it leads further than this player has come or gives him something, and he loses nothing by going on with it.
  /// </summary>
  public UserData? FurtherThan(Progress player) {
    if (_seen.Copy is not { } copy) return null;
    bool isFurther = copy.Progress.HasSameDeeds(player) ? copy.Order != "" && copy.Order != TakenOrder : copy.Progress > player;
    return isFurther && HasDeedsOf(player) ? copy : null;
  }

  /// <summary>The player goes on with what another PC has written, though it can't be read again now.</summary>
  public void Know(UserData copy) => Know(DataId, (null, copy));

  /// <summary>Looks at what other PCs have written, beside whatever else is under way. What fails says nothing, for the next write will.</summary>
  public async Task LookElsewhere() {
    if (!IsNodeOutdated) await Task.WhenAny(See(DataId));

    async Task See(string node) {
      if (!LoggedIn) await SignIn();
      string? document = await store.Read(node).InTime();
      if (node != DataId || document is null || document == _known.Document || document == _seen.Document) return;
      _seen = (document, null);
      UserData? copy = await Background.Run(() => Unpack(document), CloudFolder.Lane);
      if (document == _seen.Document) _seen.Copy = copy;
    }
  }

  public async void ReadRawJson(string root, IReadOnlyList<string> children, Action<bool, string?> onGetValue) {
    string? json = null;
    await InTurn(nameof(ReadRawJson), async () => json = (await ValueAt(GetDatabaseReference(root, children)))?.ToJsonString());
    onGetValue(json is not null, json);
  }

  /// <summary>Reads one member of the player's node.</summary>
  /// <param name="parseData">Works on the value on another thread.</param>
  /// <param name="internalOnGetValue">Gets the value first, when nothing works on it.</param>
  public async void ReadValue<T>(string nodeValue, Func<T, T?>? parseData, Action<T>? internalOnGetValue, Action<bool, T?> onGetValue) {
    (bool IsThere, T? Value) answer = default;
    await InTurn(nameof(ReadValue), async () => {
      if (await ValueAt(GetDatabaseReference(nodeValue)) is not JsonValue member || !member.TryGetValue(out T? value)) return;
      if (parseData is null) internalOnGetValue?.Invoke(value);
      else value = await Background.Run(() => parseData(value), CloudFolder.Lane);
      answer = (value is not null, value);
    });
    onGetValue(answer.IsThere, answer.Value);
  }

  private async Task<JsonNode?> ValueAt(NodeReference place) =>
    await store.Read(place.Root).InTime() is { Length: > 0 } document
      ? place.Children.Aggregate(JsonNode.Parse(document), (value, child) => (value as JsonObject)?[child]) : null;

  /// <summary>What lies at a node. Fails when that can't be found out.</summary>
  private async Task<(string? Document, UserData? Copy)> Look(string node) {
    if (await store.Read(node).InTime() is not { } document) return default;
    if (document == _known.Document) return _known;
    try {
      return (document, await Background.Run(() => Unpack(document), CloudFolder.Lane));
    } catch (Exception error) when (error is FormatException or JsonException) {
      // It may be on its way still. Only what an earlier run found just so is damaged for good.
      string mark = GetMD5(node + document);
      if (mark == _damagedInThisRun || mark != SimpleLocalStorage.Get<string>(DamagedPrefName)) {
        SimpleLocalStorage.Set(DamagedPrefName, _damagedInThisRun = mark);
        throw;
      }
      await store.PutAside(node, document).InTime();
      Faults.Report(error, "the copy in the cloud is damaged and was put aside");
      return default;
    }
  }

  private (string? Document, UserData? Copy) Know(string node, (string?, UserData?) copy) {
    (_known, _seen) = (copy, default);
    SimpleLocalStorage.Set(KnownPrefName, _known.Copy is { } there ? DeedsAt(node, there.Progress) : "");
    return _known;
  }

  private static string DeedsAt(string node, Progress player) => $"{node} {player.Experience} {player.IsPayer} {player.LastDeed}";

  private UserData? Unpack(string document) {
    UserData? copy = CloudDocument.Read(document);
    if (copy is not null) Judge?.Invoke(copy);
    return copy;
  }

  /// <summary>A node, or a member within it.</summary>
  public sealed record NodeReference(string Root, IReadOnlyList<string> Children);
}
