namespace Morvane.Game.Offers;

/// <summary>A ticker: slides a strip of captions from stop to stop, and then lets it come in again from the right.</summary>
public sealed class SpecialOfferButtonScript : Component {
  private const float Entrance = 130, ShareOfWay = .2f;

  private static readonly Pair[] pairs = [new(0, 2), new(-122, 2), new(-257, 5), new(-387, 3)];

  private int m_Index;
  private double m_Time = pairs[0]._TimeToPosition;

  public SceneObject textInfo;
  public bool _ResetAnimatioOnEnabled;

  protected override void OnEnable() {
    if (_ResetAnimatioOnEnabled) HeadFor(0);
  }

  protected override void OnFrame() {
    textInfo.At = textInfo.At with { X = float.Lerp(textInfo.At.X, pairs[m_Index]._PositionX, ShareOfWay) };
    m_Time -= Clock.Delta;
    if (m_Time >= 0) return;
    HeadFor((m_Index + 1) % pairs.Length);
    if (m_Index == 0) textInfo.At = new(Entrance, 0);
  }

  private void HeadFor(int stop) {
    m_Index = stop;
    m_Time = pairs[stop]._TimeToPosition;
  }

  /// <summary>A stop, and the seconds until the strip heads for the next.</summary>
  private readonly record struct Pair(float _PositionX, float _TimeToPosition);
}
