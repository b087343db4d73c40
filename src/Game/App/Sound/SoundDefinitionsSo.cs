/*
 * Reads the catalogue's JSON files into groups of sounds and finds a sound or its group by id.
 * Load gathers the kinds of all files before it places any sound, so a sound may name a kind that
 * another file declares. What can't be read or placed is reported and left out, and the
 * constructor then indexes the rest.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Morvane.Engine;
using Morvane.Engine.Audio;

namespace Morvane.Game.App.Sound;

/// <summary>All sounds of the game by their ids, from the files of content/sounds/catalogue.</summary>
public sealed class SoundDefinitionsSo {
  /// <summary>
  /// Enums are written by name. A property that Entry, Kind or Page doesn't know is an error, so
  /// one misspelt setting costs the whole file.
  /// </summary>
  private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) {
    Converters = { new JsonStringEnumConverter() },
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
  };

  private readonly Dictionary<string, (AudioData Data, GroupSetup Group)> _byId = [];

  public List<GroupSetup> AudioGroups { get; }

  private SoundDefinitionsSo(List<GroupSetup> groups) {
    AudioGroups = groups;
    foreach (var group in groups)
      foreach (var audio in group.Audios) _byId.TryAdd(audio.Id, (audio, group));
  }

  /// <summary>A file that can't be read leaves its own sounds silent, no others.</summary>
  public static SoundDefinitionsSo Load() {
    // The list is made at once because it is gone through twice below; a lazy query would read
    // each file, and report its errors, twice.
    var pages = ContentFolder.Files("sounds/catalogue", "*.json").Select(file => (File: file, Page: Read(file))).ToList();
    // Setup draws a new group id at each load, so only the name is the same from one run to the
    // next.
    List<GroupSetup> groups = [.. pages.SelectMany(read => read.Page.Kinds ?? []).Select(kind => new GroupSetup {
      Type = kind.Type, Ducking = kind.Ducking, DuckingVolume = kind.DuckingVolume,
    }.Setup(kind.Name))];
    HashSet<string> ids = [];
    foreach (var (file, page) in pages)
      foreach (var sound in page.Sounds ?? []) {
        var group = groups.Find(kind => kind.Name == sound.Kind);
        // The kind is checked before the id is taken, so a sound without a valid kind doesn't
        // block a later one with the same id. Of two with one id, the first stays. A sound from
        // machines/abc.json gets the Machine "abc", one from any other folder an empty one.
        if (group is null) Report(file, new InvalidDataException(   // the first are for any sound, others for one machine's
          $"the sound '{sound.Id}' needs a kind, such as {string.Join(", ", groups.Take(5).Select(kind => kind.Name))}"));
        else if (!ids.Add(sound.Id)) Report(file, new InvalidDataException($"a second sound {sound.Id}"));
        else group.Audios.Add(new() {
          Id = sound.Id, Name = sound.Name, AudioUrl = sound.File, Volume = sound.Volume, Pitch = sound.Pitch, Delay = sound.Delay,
          TTL = sound.Ttl, Looping = sound.Looping, CutType = sound.Cut, Reverb = sound.Reverb,
          Machine = Path.GetFileName(Path.GetDirectoryName(file)) == "machines" ? Path.GetFileNameWithoutExtension(file) : "",
        });
      }
    return new(groups);
  }

  private static Page Read(string file) {
    try {
      // A file that holds only the word null gives no page, hence the empty one.
      return JsonSerializer.Deserialize<Page>(File.ReadAllText(ContentFolder.Path(file)), Options) ?? new();
    } catch (Exception error) when (error is JsonException or IOException) {
      Report(file, error);
      return new();
    }
  }

  private static void Report(string file, Exception error) => Faults.Report(ContentException.In(file, error), "sounds");

  public AudioData? GetAudio(string audioId) => _byId.TryGetValue(audioId, out var found) ? found.Data : null;

  /// <summary>
  /// Goes by the id alone, so a copy with settings of its own still finds its group.
  /// </summary>
  public GroupSetup? GetAudioGroup(AudioData data) => _byId.TryGetValue(data.Id, out var found) ? found.Group : null;

  private sealed record Page(List<Kind>? Kinds = null, List<Entry>? Sounds = null);

  private sealed record Kind(string Name, EAudioGroupType Type, Ducking Ducking = Ducking.DoNotDuck, float DuckingVolume = 1);

  /// <summary>
  /// Meaning isn't copied into AudioData; it stands here so that files may contain it.
  /// </summary>
  private sealed record Entry(
    string Id, string Name, string File, string Kind, string Meaning,
    float Volume = 1, float Pitch = 1, float Delay = 0, float Ttl = 0, bool Looping = false, EAudioCutType Cut = EAudioCutType.None,
    Reverb Reverb = Reverb.Off);
}
