namespace Morvane.Game.Slots.Engine.Sound;

/// <summary>The ids of a machine's sounds; what has none is silent.</summary>
public class MasterEngineAudioData {
  public SoundId SoundtrackMusic = new();

  /// <summary>Greets whoever comes to the machine.</summary>
  public SoundId HelloSound = new();

  /// <summary>While a win waits to be collected. Where none is named, the soundtrack plays on.</summary>
  public SoundId CollectMusic = new();
  public SoundId CollectSound = new();
  public SoundId SpinSound = new();
  public SoundId SpinStopSound = new();
  public SoundId BigWinPreAnim = new();

  public void PlayCollectMusic() => (CollectMusic.Id != "" ? CollectMusic : SoundtrackMusic).Play();

  public sealed class SoundId {
    public string Id = "";

    public void Play() => SoundModelNew.Instance.Play(Id);

    public void Stop() => SoundModelNew.Instance.StopSfx(Id);
  }
}

/// <summary>The sounds of a feature game; machines add their own.</summary>
public class FeatureAudioData : MasterEngineAudioData;
