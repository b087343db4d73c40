using System.Numerics;
using System.Text;
using Morvane.Engine.Content;
using Morvane.Engine.Window;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>The program that paints pictures, with or without colour grading and turned clips.</summary>
internal sealed unsafe class PictureShader {
  private const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

  private readonly uint _program;
  private readonly int _view, _clipX, _clipY;

  public PictureShader(bool graded, bool clipped) {
    string switches = "#version 330\n" + (graded ? "#define GRADED\n" : "") + (clipped ? "#define CLIPPED\n" : "") + "#line 1\n";
    uint vertex = Compile("shaders/picture.vert.glsl", VertexStage, switches);
    uint fragment = Compile("shaders/picture.frag.glsl", FragmentStage, switches);
    _program = Rlgl.LoadShaderProgram(vertex, fragment);
    if (_program == 0) throw new ContentException(ContentFolder.Path("shaders/picture.frag.glsl"), 0, RaylibLog.LastWarning);
    _view = Uniform("view");
    _clipX = Uniform("clipX");
    _clipY = Uniform("clipY");
  }

  /// <param name="upsideDown">For textures that are read back from the top.</param>
  public void Use(Vector2 size, bool upsideDown) {
    Rlgl.EnableShader(_program);
    var view = new Vector3(2 / size.X, 2 / size.Y, upsideDown ? -1 : 1);
    Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec3, 1);
  }

  public void Clip(in TurnedClip clip) {
    var (x, y) = (clip.X, clip.Y);
    Rlgl.SetUniform(_clipX, &x, (int)ShaderUniformDataType.Vec4, 1);
    Rlgl.SetUniform(_clipY, &y, (int)ShaderUniformDataType.Vec4, 1);
  }

  private static uint Compile(string name, int stage, string switches) {
    string path = ContentFolder.Path(name);
    byte[] code = Encoding.UTF8.GetBytes(switches + File.ReadAllText(path) + "\0");
    fixed (byte* text = code) {
      uint shader = Rlgl.CompileShader((sbyte*)text, stage);
      return shader != 0 ? shader : throw new ContentException(path, 0, RaylibLog.LastWarning);
    }
  }

  private int Uniform(string name) {
    fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) return Rlgl.GetLocationUniform(_program, (sbyte*)text);
  }
}

/// <summary>A rectangle that doesn't stand upright, as its two axes: direction, offset and half the length, in pixels.</summary>
internal readonly record struct TurnedClip(Vector4 X, Vector4 Y);
