namespace Morvane.Engine.Audio;

/// <summary>Gives samples the echoes of a room, once, when they are decoded.</summary>
public static class Echoes {
  private const float Wet = .16f, Damping = .3f, Scatter = .6f;

  /// <summary>Seconds between echoes; no two in a simple ratio, or the room would ring.</summary>
  private static readonly double[] Walls = [.0297, .0371, .0411, .0437], Corners = [.005, .0017];

  /// <summary>How long the room goes on sounding.</summary>
  public static double Seconds(this Reverb room) => room switch { Reverb.Room => .5, Reverb.Hall => 1.5, Reverb.Cave => 3, _ => 0 };

  /// <param name="dry">The channels by turns.</param>
  public static float[] Add(ReadOnlySpan<float> dry, int channels, int rate, Reverb room) {
    var wet = new float[dry.Length + (int)(room.Seconds() * rate) * channels];
    foreach (double wall in Walls) {
      int delay = (int)(wall * rate) * channels;
      float left = (float)Math.Pow(.001, wall / room.Seconds());
      var echo = new float[wet.Length];
      for (int i = delay; i < echo.Length; i++) {
        float heard = (i - delay < dry.Length ? dry[i - delay] : 0) + left * echo[i - delay];
        wet[i] += echo[i] = float.Lerp(heard, echo[i - channels], Damping);
      }
    }
    foreach (double corner in Corners) Smear(wet, (int)(corner * rate) * channels);
    for (int i = 0; i < wet.Length; i++) wet[i] = Math.Clamp(Wet * wet[i] + (i < dry.Length ? dry[i] : 0), -1, 1);
    return wet;
  }

  /// <summary>For a loop: it keeps its length, and what rings on past its end is heard over its beginning.</summary>
  public static float[] AddAround(ReadOnlySpan<float> dry, int channels, int rate, Reverb room) {
    float[] wet = Add(dry, channels, rate, room), turn = wet[..dry.Length];
    for (int i = turn.Length; i < wet.Length; i++) turn[i % turn.Length] = Math.Clamp(turn[i % turn.Length] + wet[i], -1, 1);
    return turn;
  }

  private static void Smear(float[] samples, int delay) {
    float[] before = [.. samples];
    for (int i = delay; i < samples.Length; i++) samples[i] = before[i - delay] + Scatter * (samples[i - delay] - before[i]);
  }
}
