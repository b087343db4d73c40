using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Morvane.Engine.Text;

/// <summary>One weight of the game's font: outlines to paint with, and widths as shares of the font size.</summary>
internal sealed class Typeface {
  private static readonly ConcurrentDictionary<string, Lazy<Typeface>> Loaded = new();

  private static readonly Feature[] WithoutLigatures = [Feature.Parse("-liga")];

  private readonly Font _shaper;
  private readonly float _unitsPerEm;
  private readonly Dictionary<(Rune, Rune), float> _kerning = [];

  /// <param name="weight">"Black", "Bold" or "Regular".</param>
  public static Typeface Get(string weight) =>
    Loaded.TryGetValue(weight, out var face) ? face.Value : Loaded.GetOrAdd(weight, static name => new(() => new Typeface(name))).Value;

  private Typeface(string weight) {
    using var stream = typeof(Typeface).Assembly.GetManifestResourceStream($"Roboto-{weight}.ttf")
      ?? throw new ArgumentException($"There is no font weight '{weight}': use Black, Bold or Regular");
    byte[] bytes = new byte[stream.Length];
    stream.ReadExactly(bytes);
    Outlines = SKTypeface.FromData(SKData.CreateCopy(bytes));
    // HarfBuzz reads the bytes as long as the program runs.
    nint kept = Marshal.AllocHGlobal(bytes.Length);
    Marshal.Copy(bytes, 0, kept, bytes.Length);
    var face = new Face(new Blob(kept, bytes.Length, MemoryMode.ReadOnly), 0);
    _unitsPerEm = face.UnitsPerEm;
    _shaper = new Font(face);
    _shaper.SetFunctionsOpenType();
  }

  public SKTypeface Outlines { get; }

  public ushort Glyph(Rune rune) => _shaper.TryGetNominalGlyph((uint)rune.Value, out uint glyph) ? (ushort)glyph : (ushort)0;

  public float Advance(ushort glyph) => _shaper.GetHorizontalGlyphAdvance(glyph) / _unitsPerEm;

  /// <summary>The letters of a line, kerned. Any thread may ask.</summary>
  public (ushort Glyph, float Advance)[] Shape(string text) {
    using var line = new HarfBuzzSharp.Buffer();
    line.AddUtf16(text);
    line.GuessSegmentProperties();
    _shaper.Shape(line, WithoutLigatures);
    return [.. line.GlyphInfos.Zip(line.GlyphPositions, (info, position) => ((ushort)info.Codepoint, position.XAdvance / _unitsPerEm))];
  }

  /// <summary>How much closer two letters stand than their widths say. Digits keep their places, so that a running number doesn't shake.</summary>
  public float Kerning(Rune left, Rune right) {
    if (Rune.IsDigit(left) || Rune.IsDigit(right)) return 0;
    if (_kerning.TryGetValue((left, right), out float known)) return known;
    float width = Shape($"{left}{right}").Sum(glyph => glyph.Advance);
    return _kerning[(left, right)] = width - Advance(Glyph(left)) - Advance(Glyph(right));
  }
}
