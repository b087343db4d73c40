using Morvane.Game.Effects.Particles;

namespace Morvane.Game.Bonus.Celebrations;

/// <summary>Says where all particles fall to, and how hard. It stays so when this is gone.</summary>
public sealed class Particles : Component {
  public float x, y = -1;

  protected override void OnFrame() => ParticleEmitter.Down = new(x, y);
}
