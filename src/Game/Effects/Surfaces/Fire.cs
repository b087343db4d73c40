using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Effects.Surfaces;

/// <summary>Flames that rise within the outline of the object's graphic, for as long as it is enabled.</summary>
public abstract class Fire : Component {
  private const float UsualSpeed = 64, RisesASecond = .55f;

  private readonly Shading _own = new("fire");
  private Graphic? _graphic;
  private Shading? _shown;
  private float _speed = UsualSpeed;

  /// <summary>Fires that are given this one burn alike.</summary>
  public Shading GetMaterial() => Values.Shared ?? _own;

  protected abstract Flames Values { get; }

  public void CallUpdate() {
    var (values, shading) = (Values, GetMaterial());
    if (_graphic == null) return;
    _graphic.Shade(_shown = shading, on: true);
    shading.First = values.Noise ?? shading.First ?? Pictures.Get("fx/patterns/FireSheet");
    shading.IsOrnament = values.Devouring == 0;
    if (values.AreTaken) {
      shading.A.Y = values.Intensity;
      shading.A.Z = values.Count;
      shading.A.W = values.Devouring;
      shading.B.X = values.Opacity;
      _speed = values.Speed * (Clock.Scale > 1 ? 1.25f : 1);
    }
    // The finer noise rises three times for two of the coarse one.
    shading.A.X = (float)(Clock.Now * _speed / UsualSpeed * RisesASecond % 2);
  }

  protected override void OnCreate() => _graphic = Get<Graphic>();

  protected override void OnEnable() => CallUpdate();

  protected override void OnFrame() => CallUpdate();

  protected override void OnDisable() {
    if (_graphic != null && _shown is not null && Object.ActiveInTree) _graphic.Shade(_shown, on: false);
  }

  protected readonly record struct Flames(
    Shading? Shared, bool AreTaken, Picture? Noise, float Opacity, float Speed, float Intensity, float Count, float Devouring);
}
