using Morvane.Engine;

namespace Morvane.Game.App.Sound;

// What there is to hear. A clip is the name of its file below content/sounds.
public sealed partial class SoundModelNew {
  private const string ResourceFolder = "Resources/";

  /// <summary>By id; null for one that can't be loaded, which is tried only once.</summary>
  private readonly Dictionary<string, string?> AudioCache = [];

  public SoundDefinitionsSo Data { get; } = SoundDefinitionsSo.Load();

  public static void Log(string message) => Foundation.Debugging.Log.Warning((object)$"[SoundModel]: {message}");

  /// <summary>The name of a clip from the path of a file in a folder of resources.</summary>
  public static string GetUrlAsset(string url) {
    string path = url.Split('.')[0];
    int start = path.IndexOf(ResourceFolder, StringComparison.Ordinal) + ResourceFolder.Length;
    if (start <= path.Length) return path[start..];
    Log($"'{url}' is too short for the path of a resource");
    return path;
  }

  public AudioData? GetAudio(string audioId) => Data.GetAudio(audioId);

  public GroupSetup? GetAudioGroup(AudioData data) => Data.GetAudioGroup(data);

  public bool HasAnyAudio() => Data.AudioGroups is [{ Audios.Count: > 0 }, ..];

  /// <summary>Of one group, or of all.</summary>
  public List<string> GetAudioIds(GroupSetup? group = null) =>
    [.. (group?.Audios ?? Data.AudioGroups.SelectMany(any => any.Audios)).Select(audio => audio.Id)];

  /// <summary>Music has fewer settings than an effect.</summary>
  public bool ReducedOptions(AudioData data) => ReducedOptions(GetAudioGroup(data));

  public bool ReducedOptions(GroupSetup? group) => group is { IsMusic: true };

  public string? GetAudioClip(AudioData data) =>
    AudioCache.TryGetValue(data.Id, out string? clip) ? clip : AudioCache[data.Id] = PreloadAudio(data);

  public string? PreloadAudio(AudioData data) => Loaded(data, File.Exists(FileOf(data)));

  /// <summary>Looks for the clip in the background, and plays it then.</summary>
  public async void PreloadAudioAsync(AudioData data, Action<AudioData>? onPlayed) {
    string file = FileOf(data);
    if (Loaded(data, await Background.Run(() => File.Exists(file))) is not { } clip) return;
    AudioCache[data.Id] = clip;
    Play(data, onPlayed);
  }

  // A layout that has settings of its own for a sound needn't name its file again.
  private string ClipOf(AudioData data) => data.AudioUrl != "" ? data.AudioUrl : GetAudio(data.Id)?.AudioUrl ?? "";

  private string FileOf(AudioData data) => ContentFolder.Path($"sounds/{ClipOf(data)}.ogg");

  private string? Loaded(AudioData data, bool isThere) {
    if (isThere) return ClipOf(data);
    Faults.Report(new WarningException($"CANNOT LOAD {data.Name} (URL: {data.AudioUrl} | GUID: {data.Guid})"), "[SoundModel]");
    return null;
  }
}
