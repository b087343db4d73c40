using System.Collections;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.Play;

// What a play holds to be true of the picture itself, where a shader could silently do nothing. Without a window there is none to judge.
public sealed partial class PlayRunner {
  private const double TimeToMove = .3;

  /// <summary>A figure may be caught in a pause between two moves.</summary>
  private const int MostLooks = 10;

  /// <summary>Mean differences of a colour channel, of 255.</summary>
  private const float Alike = 1, Unlike = 2, SameColor = 3;

  private IEnumerator ExpectPixels(string[] words) {
    var thing = Find(words.ElementAtOrDefault(0) ?? "");
    byte[]? seen = Camera?.Sample(thing);
    for (int look = 0; words is [_, "move"] && look < MostLooks; look++) {
      for (var pause = Pause(TimeToMove); pause.MoveNext();) yield return null;
      if (seen is null || Difference(seen, Camera!.Sample(thing)) >= Unlike) yield break;
    }
    var other = words is [_, "like" or "unlike", var name] ? Find(name) : thing;
    if (seen is null) yield break;
    if (words is [_, "are", var hex] && Color.TryParse($"#{hex}", out var color)) {
      byte[] wanted = [(byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255)], middle = seen[(seen.Length / 6 * 3)..][..3];
      if (Difference(middle, wanted) > SameColor) throw new PlayException($"its middle is {Convert.ToHexString(middle)}");
      yield break;
    }
    if (words is not ([_, "move"] or [_, "like" or "unlike", _]))
      throw new PlayException("pixels NAME move, like OTHER, unlike OTHER or are RRGGBB");
    float difference = Difference(seen, Camera!.Sample(other));
    if (words[1] == "like" ? difference > Alike : difference < Unlike) throw new PlayException($"they differ by {difference:0.0} of 255");
  }

  private static float Difference(byte[] one, byte[] other) => (float)one.Zip(other, (x, y) => Math.Abs(x - y)).Average();
}
