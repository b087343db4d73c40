using System.Numerics;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.UI;

/// <summary>A line of one colour round whatever an image shows, moving parts included. It stands beside the image, before it in the tree.</summary>
public sealed class Outline : Graphic {
  private const int Copies = 4;

  public Image Of;

  /// <summary>In the image's units.</summary>
  public float Width = 3;

  protected internal override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    // Without contrast every colour is middle grey, which twice the brightness turns into the tint.
    var flat = grade with { Contrast = 0, Brightness = 2 };
    // A clip ends the run of graded quads, which would take all that follows through the slower program.
    painter.PushClip(placement, Rect.Centered(Of.Object.At, Of.Object.Size * 3));
    for (int i = 0; i < Copies; i++) {
      var (sine, cosine) = MathF.SinCos((i + .5f) * MathF.Tau / Copies);
      Of.Draw(painter, Matrix3x2.CreateTranslation(Of.Object.At + new Vector2(cosine, sine) * Width) * placement, flat);
    }
    painter.PopClip();
  }
}
