namespace Morvane.Engine.Audio;

/// <summary>What is heard of a playback. Files are read and decoded on other threads; a voice begins as soon as that is done.</summary>
internal abstract class Voice {
  protected float Volume = 1, Pitch = 1, Pan;

  public void Mix(float volume, float pitch, float pan) {
    (Volume, Pitch, Pan) = (Math.Clamp(volume, 0, 1), Math.Max(pitch, .01f), Math.Clamp(pan, -1, 1));
    ApplyMix();
  }

  /// <summary>Heard now or very soon; a sound may end a little later than its time on the game's clock.</summary>
  public abstract bool IsSounding { get; }

  public abstract void Update();
  public abstract void Stop();
  protected abstract void ApplyMix();

  // The library counts from the right, 1 being left.
  protected float LibraryPan => .5f - Pan / 2;
}
