using System.Numerics;
using Morvane.Engine.Content;
using Morvane.Engine.Scene;

namespace Morvane.Game.Hud.TopBar;

// Particles above everything. Each ends by itself.
public sealed partial class EffectHelper {
  /// <summary>Rains coins for a while: over everything, or wherever the rain is moved.</summary>
  public SceneObject ShowParticlesCoinsFall() => Burst("Prefabs/ParticleCoinsFall");

  public void ShowParticlesSpecialOfferActivated(Vector3 position) => Burst("Prefabs/ParticleSpecialOfferActivated").Position = position;

  public void ShowParticlesStarsSmall(Vector3 position) => Burst("Prefabs/ParticleStarsSmall").Position = position;

  private SceneObject Burst(string layout) {
    Object.MoveToLast();
    return Layouts.Create(layout, Object);
  }
}
