/*
 * Gathers quads in unmanaged memory and notes where each run of equal texture, clip and effect
 * begins, so that a run is painted with one draw call. Begin comes first, because the clips and
 * the regrouping depend on its size; Add then appends, and Flush paints and empties. DrawInto
 * paints the same quads elsewhere and has to come before Flush. Both go through Send, which
 * regroups and uploads, and then DrawRuns, which walks the runs and switches program and clip only
 * where they change.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>
/// The order and sizes of these fields are fixed by the offsets 0, 8, 16, 24 and 32 that the
/// constructor of Batch hands to the graphics card; change both together.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex(Vector2 position, Vector2 texel, in VertexColors colors) {
  public Vector2 Position = position, Texel = texel;
  public ulong Tint = colors.Tint, Grade = colors.Grade;
  public uint Mode = colors.Mode;
}

/// <summary>
/// Add writes this straight over four vertices in the buffer, so it may hold nothing else, and its
/// corner order is the one that the triangle indices count on.
/// </summary>
internal record struct Quad(Vertex LowerLeft, Vertex LowerRight, Vertex UpperRight, Vertex UpperLeft);

/// <summary>Collects the quads of a frame and hands them to the graphics card in as few calls as their textures and clips allow.</summary>
internal sealed unsafe partial class Batch {
  /// <summary>
  /// 16384 quads have 65536 corners, the most that 16-bit indices can tell apart.
  /// </summary>
  private const int MaxQuads = 16384, Buffers = 3;
  private const int Float = 0x1406, Byte = 0x1401, Short = 0x1403;

  private readonly Vertex* _vertices = (Vertex*)NativeMemory.AllocZeroed((nuint)(MaxQuads * 4 * sizeof(Vertex)));
  private readonly uint[] _arrays = new uint[Buffers], _buffers = new uint[Buffers];
  private readonly PictureShader[] _shaders = new PictureShader[4];
  private Run[] _runs = new Run[256];
  private int _quads, _runCount, _buffer;
  private Vector2 _size;

  public Batch() {
    // Bit 0 of the index means graded and bit 1 clipped; ShaderOf computes the same index.
    for (int i = 0; i < _shaders.Length; i++) _shaders[i] = new PictureShader(graded: (i & 1) != 0, clipped: (i & 2) != 0);
    ushort[] corners = new ushort[MaxQuads * 6];
    ReadOnlySpan<int> twoTriangles = [0, 1, 2, 0, 2, 3];
    // Each quad becomes two triangles that share a diagonal: quad 1 gets the indices 4, 5, 6 and
    // 4, 6, 7.
    for (int quad = 0; quad < MaxQuads; quad++)
      for (int i = 0; i < 6; i++) corners[quad * 6 + i] = (ushort)(quad * 4 + twoTriangles[i]);
    uint cornerBuffer = 0;
    for (int i = 0; i < Buffers; i++) {
      _arrays[i] = Rlgl.LoadVertexArray();
      Rlgl.EnableVertexArray(_arrays[i]);
      _buffers[i] = Rlgl.LoadVertexBuffer(null, MaxQuads * 4 * sizeof(Vertex), dynamic: true);
      Attribute(0, 2, Float, 0);
      Attribute(1, 2, Float, 8);
      Attribute(2, 4, Short, 16);
      Attribute(3, 4, Short, 24);
      Attribute(4, 4, Byte, 32);
      // A vertex array remembers its own index buffer, so the shared one must be bound while each
      // array is enabled; the first round creates it.
      if (i > 0) Rlgl.EnableVertexBufferElement(cornerBuffer);
      else fixed (ushort* first = corners) cornerBuffer = Rlgl.LoadVertexBufferElement(first, corners.Length * sizeof(ushort), dynamic: false);
    }
    Rlgl.DisableVertexArray();
  }

  /// <summary>The texture that the last quad used; one more with the same costs no call.</summary>
  public uint Texture => _runCount > 0 ? _runs[_runCount - 1].Texture : 0;

  public void Begin(Vector2 size) {
    _size = size;
    _effects.Clear();
    _effect = 0;
    DropAll();
  }

  /// <summary>
  /// The effects stay listed; only Begin clears them.
  /// </summary>
  public void DropAll() => _quads = _runCount = 0;

  public void Add(uint texture, in Quad quad, bool graded, in ClipZone clip) {
    // A full buffer is painted to the screen early. That leaves no runs, so the quad at hand opens
    // a new one.
    if (_quads == MaxQuads) Flush();
    if (_runCount == 0 || !Continues(ref _runs[_runCount - 1], texture, graded, clip)) {
      if (_runCount == _runs.Length) Array.Resize(ref _runs, _runCount * 2);
      _runs[_runCount++] = new() { Texture = texture, First = _quads, Graded = graded, Clip = clip, Effect = _effect };
    }
    ((Quad*)_vertices)[_quads++] = quad;
  }

  /// <summary>Paints what has been collected.</summary>
  public void Flush() {
    if (_quads == 0) return;
    Send();
    DrawRuns(framebuffer: 0, _size, upsideDown: false);
    // The list of effects is kept, because an effect that is still open gives its number to the
    // quads that follow.
    _quads = _runCount = 0;
  }

  /// <summary>Paints what has been collected into a small texture too, the first row at the top.</summary>
  public void DrawInto(uint framebuffer, int width, int height) {
    // The quads are not dropped here, so a later Flush still paints them on the screen.
    if (_quads > 0) Send();
    Rlgl.EnableFramebuffer(framebuffer);
    Rlgl.Viewport(0, 0, width, height);
    Rlgl.ClearColor(0, 0, 0, 255);
    Rlgl.ClearScreenBuffers();
    DrawRuns(framebuffer, new(width, height), upsideDown: true);
    Rlgl.DisableFramebuffer();
    Rlgl.Viewport(0, 0, (int)_size.X, (int)_size.Y);
  }

  /// <summary>
  /// A plain quad may join a graded run, but a graded quad can't join a plain one, whose program
  /// was chosen without grading.
  /// </summary>
  private bool Continues(ref Run run, uint texture, bool graded, in ClipZone clip) =>
    run.Texture == texture && (run.Graded || !graded) && run.Clip.Number == clip.Number && run.Effect == _effect;

  private void Send() {
    // This moves vertices and rewrites the runs, so it has to happen before the upload.
    Regroup();
    Rlgl.DrawRenderBatchActive(); // what raylib itself has pending comes first
    // Taking the buffers in turn means that an upload goes to the one whose last use lies furthest
    // back.
    _buffer = (_buffer + 1) % Buffers;
    Rlgl.EnableVertexArray(_arrays[_buffer]);
    Rlgl.UpdateVertexBuffer(_buffers[_buffer], _vertices, _quads * 4 * sizeof(Vertex), 0);
  }

  private void DrawRuns(uint framebuffer, Vector2 target, bool upsideDown) {
    Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    Rlgl.DisableBackfaceCulling(); // mirrored pictures are seen from behind
    Rlgl.EnableVertexArray(_arrays[_buffer]);
    Rlgl.ActiveTextureSlot(0);
    PictureShader? shaderInUse = null;
    // No clip at all has the number 0, so -1 makes the first run set its scissor too.
    int clipInUse = -1;
    for (int i = 0; i < _runCount; i++) {
      ref var run = ref _runs[i];
      var shader = ShaderOf(run);
      if (shader != shaderInUse) {
        shader.Use(_size, upsideDown);
        shaderInUse = shader;
        // The turned clip is handed to one program, so after a change of program it must be handed
        // over again, even if the clip is the same.
        clipInUse = -1;
      }
      if (run.Clip.Number != clipInUse) {
        clipInUse = run.Clip.Number;
        Scissor(run.Clip, target / _size, upsideDown);
        shader.Clip(run.Clip.IsTurned ? run.Clip.Turned : TurnedClip.Everywhere);
      }
      int end = i + 1 < _runCount ? _runs[i + 1].First : _quads;
      if (run.Effect > 0) DrawWithEffect(run, end, shader, framebuffer, target, upsideDown);
      else Draw(run, end);
    }
    // From here on the state is put back for raylib's own drawing.
    Rlgl.DisableScissorTest();
    Rlgl.DisableTexture();
    Rlgl.DisableVertexArray();
    Rlgl.DisableShader();
    Rlgl.EnableBackfaceCulling();
    Rlgl.SetBlendMode(BlendMode.Alpha);
  }

  private static void Draw(in Run run, int end) {
    Rlgl.EnableTexture(run.Texture);
    // Six indices belong to each quad: a run from quad 10 up to 12 starts at index 60 and draws
    // 12.
    Rlgl.DrawVertexArrayElements(run.First * 6, (end - run.First) * 6, null);
  }

  private void Scissor(in ClipZone clip, Vector2 scale, bool upsideDown) {
    if (!clip.IsLimited) {
      Rlgl.DisableScissorTest();
      return;
    }
    int left = (int)MathF.Round(clip.Left * scale.X), right = (int)MathF.Round(clip.Right * scale.X);
    int top = (int)MathF.Round(clip.Top * scale.Y), bottom = (int)MathF.Round(clip.Bottom * scale.Y);
    Rlgl.EnableScissorTest();
    // OpenGL measures from the lower edge: in a window 1080 high, a clip from 100 to 300 begins at
    // 780. Upside down, the first row is already the lowest, so top serves as it is. A negative
    // size would be an error, hence the zero.
    Rlgl.Scissor(left, upsideDown ? top : (int)_size.Y - bottom, Math.Max(0, right - left), Math.Max(0, bottom - top));
  }

  private static void Attribute(uint index, int count, int type, int offset) {
    Rlgl.EnableVertexAttribute(index);
    // Whole-number attributes are normalised, so the program receives them as fractions of their
    // range.
    Rlgl.SetVertexAttribute(index, count, type, type != Float, sizeof(Vertex), offset);
  }

  private struct Run {
    public uint Texture;
    /// <summary>
    /// First is a quad, not a vertex, and the run ends where the next begins or at _quads. Effect
    /// counts from 1 in _effects.
    /// </summary>
    public int First, Effect;
    public bool Graded;
    public ClipZone Clip;
  }
}

/// <summary>Where painting is allowed: an upright rectangle in pixels and, within it, one that may be turned.</summary>
internal struct ClipZone {
  /// <summary>Differs between all clips of a frame; 0 is none.</summary>
  public int Number;

  public float Left, Top, Right, Bottom;
  public bool IsTurned;
  public TurnedClip Turned;

  public readonly bool IsLimited => Number != 0;
}
