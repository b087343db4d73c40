using System.Text.Json;
using System.Text.Json.Serialization;
using Morvane.Engine;
using Morvane.Engine.Content;

namespace Morvane.Game.App.Sound;

/// <summary>All sounds of the game by their ids, from content/sounds/catalogue.json.</summary>
public sealed class SoundDefinitionsSo {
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

  /// <summary>Without a readable catalogue the game is silent.</summary>
  public static SoundDefinitionsSo Load() {
    string path = ContentFolder.Path("sounds/catalogue.json");
    try {
      return Read(path);
    } catch (Exception error) when (error is JsonException or IOException or InvalidDataException) {
      Faults.Report(ContentException.In(path, error), "sounds");
      return new([]);
    }
  }

  private static SoundDefinitionsSo Read(string path) {
    var catalogue = JsonSerializer.Deserialize<Catalogue>(File.ReadAllText(path), Options)!;
    var groups = catalogue.Kinds.ConvertAll(kind => new GroupSetup { Name = kind.Name, Type = kind.Type, Ducking = kind.Ducking, DuckingVolume = kind.DuckingVolume });
    foreach (var sound in catalogue.Sounds) {
      var group = groups.Find(kind => kind.Name == sound.Kind) ?? throw new InvalidDataException($"the sound {sound.Name} is of no known kind: {sound.Kind}");
      group.Audios.Add(new() {
        Id = sound.Id, Name = sound.Name, AudioUrl = sound.File, Volume = sound.Volume, Pitch = sound.Pitch, Delay = sound.Delay,
        TTL = sound.Ttl, Looping = sound.Looping, CutType = sound.Cut,
      });
    }
    return new(groups);
  }

  public AudioData? GetAudio(string audioId) => _byId.TryGetValue(audioId, out var found) ? found.Data : null;

  public GroupSetup? GetAudioGroup(AudioData data) => _byId.TryGetValue(data.Id, out var found) ? found.Group : null;

  private sealed record Catalogue(List<Kind> Kinds, List<Entry> Sounds);

  private sealed record Kind(string Name, EAudioGroupType Type, Ducking Ducking = Ducking.DoNotDuck, float DuckingVolume = 1);

  private sealed record Entry(
    string Id, string Name, string File, string Kind, string Meaning,
    float Volume = 1, float Pitch = 1, float Delay = 0, float Ttl = 0, bool Looping = false, EAudioCutType Cut = EAudioCutType.None);
}
