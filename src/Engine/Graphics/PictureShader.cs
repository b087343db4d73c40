/*
 * Assembles one GLSL program out of the shared picture shaders, switches and an optional effect,
 * then feeds it the values it draws with. The constructor compiles both stages, links them, and
 * looks up the uniforms once. Afterwards Use makes the program current, and Clip and Take write
 * into whichever program is current, so Use must come first. Texture slots 1 to 3 belong to the
 * patterns and the next to the copy of what lies behind.
 */
using System.Numerics;
using System.Text;
using Morvane.Engine.Content;
using Morvane.Engine.Window;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>The program that paints pictures, with or without colour grading, turned clips, an effect and a copy of what lies behind.</summary>
internal sealed unsafe class PictureShader {
  /// <summary>
  /// BehindSlot comes right after the pattern slots, 1 + i for each name in PatternNames; a fourth
  /// pattern would collide with it.
  /// </summary>
  private const int VertexStage = 0x8B31, FragmentStage = 0x8B30, BehindSlot = 4;

  private readonly uint _program;
  private static readonly string[] PatternNames = ["first", "second", "third"];

  private readonly int _view, _clipX, _clipY, _frameX, _frameY, _a, _b, _paint, _blend;
  private readonly int[] _places = new int[PatternNames.Length];

  public PictureShader(bool graded, bool clipped, string? effect = null, bool readsBehind = false) {
    // GLSL wants #version ahead of everything else, so the switches open the source of both
    // stages.
    string switches = "#version 330\n" + (graded ? "#define GRADED\n" : "") + (clipped ? "#define CLIPPED\n" : "")
      + (effect is null ? "" : "#define SHADED\n") + (readsBehind ? "#define BEHIND\n" : "");
    string[] helpers = [.. effect is null ? [] : new[] { "effect", $"effects/{effect}" }, .. readsBehind ? new[] { "behind" } : []];
    uint vertex = Compile("shaders/picture.vert.glsl", VertexStage, switches);
    // GLSL knows a name only below its declaration, so the helpers go in ahead of the fragment
    // code that calls them.
    uint fragment = Compile("shaders/picture.frag.glsl", FragmentStage,
      switches + string.Concat(helpers.Select(name => Read(ContentFolder.Path($"shaders/{name}.glsl")))));
    _program = Rlgl.LoadShaderProgram(vertex, fragment);
    if (_program == 0) throw new ContentException(ContentFolder.Path("shaders/picture.frag.glsl"), line: 0, RaylibLog.LastWarning);
    _view = Uniform("view");
    _clipX = Uniform("clipX");
    _clipY = Uniform("clipY");
    (_frameX, _frameY, _a, _b, _paint, _blend) =
      (Uniform("frameX"), Uniform("frameY"), Uniform("a"), Uniform("b"), Uniform("paint"), Uniform("blend"));
    // Uniforms are written to the current program and stay with it, so the slots are set just this
    // once. For i = 1, "secondPage" gets slot 2.
    Rlgl.EnableShader(_program);
    for (int i = 0; i < PatternNames.Length; i++) {
      _places[i] = Uniform($"{PatternNames[i]}Place");
      Set(Uniform($"{PatternNames[i]}Page"), 1 + i);
    }
    Set(Uniform("behind"), BehindSlot);
    Rlgl.DisableShader();
  }

  /// <param name="upsideDown">For textures that are read back from the top.</param>
  public void Use(Vector2 size, bool upsideDown) {
    Rlgl.EnableShader(_program);
    // Clip space is 2 units across: at a width of 800, one pixel is 2 / 800 = 0.0025.
    var view = new Vector3(2 / size.X, 2 / size.Y, upsideDown ? -1 : 1);
    Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec3, 1);
  }

  public void Clip(in TurnedClip clip) {
    Set(_clipX, clip.X);
    Set(_clipY, clip.Y);
  }

  public void Take(in Effect effect, uint behind) {
    if (effect.ReadsBehind) {
      // Counted from Darken, which the shader gets as 0.
      Set(_blend, effect.Blend - Blend.Darken);
      Bind(BehindSlot, behind);
    }
    if (effect.Program is null) return;
    // A column of the matrix: x in the frame is x * M11 + y * M21 + M31.
    Set(_frameX, new Vector4(effect.ToFrame.M11, effect.ToFrame.M21, effect.ToFrame.M31, 0));
    Set(_frameY, new Vector4(effect.ToFrame.M12, effect.ToFrame.M22, effect.ToFrame.M32, 0));
    Set(_a, effect.A);
    Set(_b, effect.B);
    Set(_paint, new Vector4(effect.Color.R, effect.Color.G, effect.Color.B, effect.Color.A));
    ReadOnlySpan<Pattern> patterns = [effect.First, effect.Second, effect.Third];
    for (int i = 0; i < patterns.Length; i++) {
      Set(_places[i], patterns[i].Place);
      Bind(1 + i, patterns[i].Texture);
    }
  }

  private static void Bind(int slot, uint texture) {
    Rlgl.ActiveTextureSlot(slot);
    Rlgl.EnableTexture(texture);
    // Back to slot 0, so that textures bound later don't replace this one.
    Rlgl.ActiveTextureSlot(0);
  }

  private static void Set(int uniform, Vector4 value) => Rlgl.SetUniform(uniform, &value, (int)ShaderUniformDataType.Vec4, 1);

  private static void Set(int uniform, int value) => Rlgl.SetUniform(uniform, &value, (int)ShaderUniformDataType.Int, 1);

  private static string Read(string path) {
    try { return File.ReadAllText(path); }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw ContentException.In(path, error); }
  }

  private static uint Compile(string name, int stage, string switches) {
    string path = ContentFolder.Path(name);
    // #line restarts the count, so errors name lines of the file itself, not of the text put
    // before it. The closing zero ends the C string.
    byte[] code = Encoding.UTF8.GetBytes(switches + "\n#line 1\n" + Read(path) + "\0");
    fixed (byte* text = code) {
      uint shader = Rlgl.CompileShader((sbyte*)text, stage);
      return shader != 0 ? shader : throw new ContentException(path, line: 0, RaylibLog.LastWarning);
    }
  }

  private int Uniform(string name) {
    // A name the compiled program doesn't use gives -1, and OpenGL ignores values set there.
    fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) return Rlgl.GetLocationUniform(_program, (sbyte*)text);
  }
}

/// <summary>A rectangle that doesn't stand upright, as its two axes: direction, offset and half the length, in pixels.</summary>
internal readonly record struct TurnedClip(Vector4 X, Vector4 Y) {
  /// <summary>
  /// With no direction and no offset every point measures 0, well within half the length.
  /// </summary>
  public static readonly TurnedClip Everywhere = new(new(0, 0, 0, 1e6f), new(0, 0, 0, 1e6f));
}
