using System.Numerics;
using Morvane.Engine.Content;

namespace Morvane.Engine.Graphics;

// A driver makes a program ready in the frame that first uses it, and once more for the first snapshot. So each paints unseen pixels
// into the window and into a texture while the game loads, one in a frame.
public sealed partial class Painter {
  private const int SnapshotSize = 3;

  private readonly Queue<(string? Program, bool IsGraded, bool IsTurned)> _unrehearsed = new([
    (null, false, false), (null, true, false), (null, false, true), (null, true, true),
    .. Directory.GetFiles(ContentFolder.Path("shaders/effects"), "*.glsl").Select(file => (Path.GetFileNameWithoutExtension(file), true, false)),
  ]);

  private void RehearseNext() {
    if (!_unrehearsed.TryDequeue(out var next)) return;
    var unseen = new VertexColors(new() { Tint = Color.Clear, Saturation = next.IsGraded ? 0 : 1 });
    PushClip(next.IsTurned ? Matrix3x2.CreateRotation(1) : Matrix3x2.Identity, Rect.Unit);
    if (next.Program is { } program) BeginEffect(new(program), Blend.Normal, Matrix3x2.Identity, Rect.Unit);
    Placed(_pages.FirstPage, Matrix3x2.Identity, Rect.Unit, texels: default, unseen);
    EndEffect();
    PopClip();
    uint snapshot = TexturePages.CreateTexture(SnapshotSize, SnapshotSize);
    DrawInto(snapshot, SnapshotSize, SnapshotSize);
    TexturePages.ReleaseTexture(snapshot);
    Flush();
  }
}
