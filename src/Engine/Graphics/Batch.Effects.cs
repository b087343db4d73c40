using System.Numerics;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>The runs of graphics that have a program or a way of blending of their own.</summary>
internal sealed unsafe partial class Batch {
  private const int Zero = 0, SourceColor = 0x0300, OneMinusSourceAlpha = 0x0303, TargetColor = 0x0306, Sum = 0x8006;

  private readonly List<Effect> _effects = [];
  private readonly Dictionary<(string? Program, bool ReadsBehind), PictureShader> _effectShaders = [];
  private uint _behindScreen, _behindTexture;
  private Vector2 _behindSize;

  /// <summary>Which of the frame's effects the next quads get, counted from 1; 0 is none.</summary>
  private int _effect;

  public bool HasEffect => _effect > 0;

  public void BeginEffect(in Effect effect) {
    _effects.Add(effect);
    _effect = _effects.Count;
  }

  public void EndEffect() => _effect = 0;

  /// <summary>An effect has one program for all clips: a second would have to be made ready when its graphic begins to turn.</summary>
  private PictureShader ShaderOf(in Run run) {
    if (run.Effect > 0 && _effects[run.Effect - 1] is var effect && (effect.Program is not null || effect.ReadsBehind)) {
      var kind = (effect.Program, effect.ReadsBehind);
      return _effectShaders.TryGetValue(kind, out var known) ? known
        : _effectShaders[kind] = new(graded: true, clipped: true, effect.Program, effect.ReadsBehind);
    }
    return _shaders[(run.Graded ? 1 : 0) + (run.Clip.IsTurned ? 2 : 0)];
  }

  private void DrawWithEffect(in Run run, int end, PictureShader shader, uint framebuffer, Vector2 target, bool upsideDown) {
    var effect = _effects[run.Effect - 1];
    if (effect.ReadsBehind) CopyBehind(run.First, end, framebuffer, target, upsideDown);
    shader.Take(effect, _behindTexture);
    bool ownFactors = effect.Blend is Blend.Opaque or Blend.Shade;
    if (ownFactors) {
      if (effect.Blend == Blend.Opaque) Rlgl.SetBlendFactors(SourceColor, Zero, Sum);
      else Rlgl.SetBlendFactors(TargetColor, OneMinusSourceAlpha, Sum);
      Blending(BlendMode.Custom, shader, upsideDown);
    }
    Draw(run, end);
    if (ownFactors) Blending(BlendMode.AlphaPremultiply, shader, upsideDown);
  }

  // A change of the mode makes raylib empty its own batch, which lets go of our program and vertices.
  private void Blending(BlendMode mode, PictureShader shader, bool upsideDown) {
    Rlgl.SetBlendMode(mode);
    Rlgl.EnableVertexArray(_arrays[_buffer]);
    shader.Use(_size, upsideDown);
  }

  private void CopyBehind(int first, int end, uint framebuffer, Vector2 target, bool upsideDown) {
    if (_behindSize != _size) {
      if (_behindScreen != 0) Rlgl.UnloadFramebuffer(_behindScreen);
      if (_behindTexture != 0) TexturePages.ReleaseTexture(_behindTexture);
      (_behindSize, _behindScreen, _behindTexture) = (_size, Rlgl.LoadFramebuffer(), TexturePages.CreateTexture((int)_size.X, (int)_size.Y));
      Rlgl.FramebufferAttach(_behindScreen, _behindTexture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }
    var (low, high) = (_size, Vector2.Zero);
    for (var corner = _vertices + first * 4; corner < _vertices + end * 4; corner++)
      (low, high) = (Vector2.Min(low, corner->Position), Vector2.Max(high, corner->Position));
    (low, high) = (Vector2.Max(low * target / _size - Vector2.One, Vector2.Zero), Vector2.Min(high * target / _size + Vector2.One, target));
    var (bottom, top) = upsideDown ? ((int)low.Y, (int)high.Y) : ((int)(target.Y - high.Y), (int)(target.Y - low.Y));
    var place = ((int)low.X, bottom);
    PixelCopy.Copy(framebuffer, place, _behindScreen, place, ((int)high.X - (int)low.X, top - bottom));
    Rlgl.EnableFramebuffer(framebuffer);
  }
}
