namespace Morvane.Game.Effects.Particles;

/// <summary>Gives the object's particles their picture and way of blending, and removes the object once they are gone.</summary>
public sealed class ParticleSystemAdvanced : Component {
  public bool _AutoDestroy = true, _BlendModeAdd;

  /// <summary>Without it the picture keeps its own colours, and only fades.</summary>
  public bool _Colorize = true;
  public Picture? _Texture;

  private ParticleEmitter? _particles;

  public void Init() => _particles = Get<ParticleEmitter>();

  public void Refresh() {
    if (_particles == null || _Texture is null) return;
    (_particles.Sprites, _particles.Grade.Additive, _particles.IsColored) = ([_Texture], _BlendModeAdd ? 1 : 0, _Colorize);
  }

  protected override void OnEnable() {
    Init();
    Refresh();
    if (_particles != null) _particles.IsHidden = false;
  }

  protected override void OnDisable() {
    if (_particles != null) _particles.IsHidden = true;
  }

  protected override void OnFrame() {
    if (_AutoDestroy && _particles != null && !_particles.IsAlive) Object.Destroy();
  }
}

/// <summary>Removes the object once its particles are gone.</summary>
public sealed class ParticleSystemAutoDestroy : Component {
  protected override void OnFrame() {
    if (Get<ParticleEmitter>() is { IsAlive: false }) Object.Destroy();
  }
}
