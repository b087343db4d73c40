using Morvane.Engine.Audio;

namespace Morvane.Tests.Game.Sound;

/// <summary>Notes when each effect begins.</summary>
public sealed class Ear : Component {
  private readonly Dictionary<Playback, double> _begun = [];

  public static IEnumerable<string> Music => Audible.Where(IsMusic).Select(sound => sound.Name);

  /// <summary>Nothing pushes it back.</summary>
  public static bool HearsMusicInFront => Audible.Any(sound => IsMusic(sound) && sound.Volume > .79f);

  private static IEnumerable<Playback> Audible => AudioDevice.Sounds.Where(sound => sound.IsPlaying && sound.Volume > 0);

  public static Ear Listen() => new SceneObject("Ear").Add<Ear>();

  /// <summary>The effects that began between two moments.</summary>
  public List<string> Heard(double from, double to = double.MaxValue) {
    OnFrame();
    return [.. _begun.Where(sound => sound.Value >= from && sound.Value <= to).Select(sound => sound.Key.Name)];
  }

  /// <summary>The effects that began before a moment and still sound.</summary>
  public List<string> Outlasting(double moment) =>
    [.. Audible.Where(sound => _begun.TryGetValue(sound, out double at) && at <= moment).Select(sound => sound.Name)];

  protected override void OnFrame() {
    foreach (var sound in Audible)
      if (!IsMusic(sound)) _begun.TryAdd(sound, Clock.UnscaledNow);
  }

  private static bool IsMusic(Playback sound) => sound.Name.StartsWith("music/");
}
