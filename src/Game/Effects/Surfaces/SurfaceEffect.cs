using Morvane.Game.Effects.Materials;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Surfaces;

/// <summary>Has the object's graphic painted by a program for as long as it is enabled.</summary>
public abstract class SurfaceEffect(string program) : UpdateInEditorCore {
  private float? _additiveBefore;

  protected Shading Shading { get; } = new(program);
  protected Graphic? Graphic { get; private set; }

  /// <summary>Takes over settings that were changed.</summary>
  public abstract void Refresh();

  protected override void OnCreate() => Graphic = Get<Graphic>();

  protected override void OnEnable() {
    base.OnEnable();
    Shade(on: true);
    Refresh();
  }

  protected override void OnDisable() {
    base.OnDisable();
    Shade(on: false);
    AddLight(adds: false);
  }

  protected void Shade(bool on) {
    if (Graphic != null) Graphic.Shade(Shading, on);
  }

  /// <summary>Adds the graphic to what lies behind it, or leaves it as its layout has it.</summary>
  protected void AddLight(bool adds) {
    if (Graphic == null) return;
    if (adds) _additiveBefore ??= Graphic.Grade.Additive;
    Graphic.Grade.Additive = adds ? 1 : _additiveBefore ?? Graphic.Grade.Additive;
    if (!adds) _additiveBefore = null;
  }
}
