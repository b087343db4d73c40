namespace Morvane.Game.Hud.TopBar;

// Particles above everything. Each ends by itself.
public sealed partial class EffectHelper {
  /// <summary>Rains coins for a while: over everything, or wherever the rain is moved.</summary>
  public SceneObject ShowParticlesCoinsFall() => Burst("Prefabs/ParticleCoinsFall");

  /// <summary>The same within a popup. It ends with this showing: hidden, it would wait there for the next one.</summary>
  public void RainCoinsIn(SceneObject place) {
    SceneObject rain = ShowParticlesCoinsFall();
    rain.SetParent(place, keepPlace: false);
    rain.Add<EndsWhenHidden>();
  }

  public void ShowParticlesSpecialOfferActivated(Vector3 position) => Burst("Prefabs/ParticleSpecialOfferActivated").Position = position;

  public void ShowParticlesStarsSmall(Vector3 position) => Burst("Prefabs/ParticleStarsSmall").Position = position;

  private SceneObject Burst(string layout) {
    Object.MoveToLast();
    return Layouts.Create(layout, Object);
  }

  private sealed class EndsWhenHidden : Component {
    protected override void OnDisable() => Object.Destroy();
  }
}
