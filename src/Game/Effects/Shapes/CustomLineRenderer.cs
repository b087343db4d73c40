/*
 * Glides a pair of end points and fits an object between them. Setting positions stores where the
 * ends come from and go to, restarts the time and refreshes at once; each frame then refreshes
 * until the time has run out. After that, changed settings show only at the next refresh. A second
 * component feeds in the places of two objects.
 */
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Shapes;

/// <summary>Stretches, places and turns an object so that it reaches from one point to another, and lets the points glide.</summary>
public sealed class CustomLineRenderer : Component {
  /// <summary>The length becomes the object's width, its scale, or the scale that makes its picture so long.</summary>
  public enum ScaleMode { UI_RECT, TRANSFORM, SPRITE }

  /// <summary>The point of the line at which the object stands.</summary>
  public enum Align { CENTER, LEFT, RIGHT }

  /// <summary>
  /// LOCAL writes the point to LocalPosition; the other two write Position, and differ only in
  /// whether _LinePosition reports that point or the resulting LocalPosition.
  /// </summary>
  public enum POSITIONING { LOCAL, WORLD, WOLD_TO_LOCAL }

  public SceneObject? _Line;
  public ScaleMode _ScaleMode;
  public Align _SourceAlign;
  public POSITIONING _Positioning;
  public bool _OverrideWidth, _MinWidth, _MaxWidth;
  public float _NewReferenceWidth = 1, _WidthMin, _WidthMax = 100;
  public Vector3 _StartPositionFrom, _EndPositionFrom, _StartPositionTo, _EndPositionTo, _StartPosition, _EndPosition;

  /// <summary>Where <see cref="Animate"/> sends the line.</summary>
  public Vector3 Debug1, Debug2;

  private float _time, _timeTotal;

  public float _Width { get; private set; }
  public Vector3 _LinePosition { get; private set; }

  /// <summary>Degrees.</summary>
  public float _Rotation { get; private set; }

  public static float GetAlignOption(Align sourceAlign) => sourceAlign switch { Align.LEFT => 0, Align.RIGHT => 1, _ => .5f };

  /// <summary>
  /// Sets out from the ends as they now stand, so a call in the middle of a glide causes no jump.
  /// </summary>
  public void SetPositions(Vector3 startTo, Vector3 endTo, float time) =>
    SetPositionsAnimation(_StartPosition, _EndPosition, startTo, endTo, time);

  public void SetPositions(Vector3 start, Vector3 end, SceneObject line, float time) {
    _Line = line;
    SetPositions(start, end, time);
  }

  public void SetPositionsAnimation(Vector3 fromStart, Vector3 fromEnd, Vector3 toStart, Vector3 toEnd, float time) {
    _StartPositionFrom = fromStart;
    _EndPositionFrom = fromEnd;
    _StartPositionTo = toStart;
    _EndPositionTo = toEnd;
    (_time, _timeTotal) = (0, time);
    Refresh();
  }

  public void Animate() => SetPositions(Debug1, Debug2, time: 1.5f);

  public void Refresh() {
    // A time of 0 gives 1 here without a division by 0, and a frame that overshoots lands exactly
    // on the goal.
    float share = _time >= _timeTotal ? 1 : TimingWrapper.GetOverrideTime(_time / _timeTotal, TimingWrapper.ANIMATION_TYPE.QUATER_SIN);
    _StartPosition = Vector3.Lerp(_StartPositionFrom, _StartPositionTo, share);
    _EndPosition = Vector3.Lerp(_EndPositionFrom, _EndPositionTo, share);
    if (_Line == null) return;
    Stretch(_Line, Length());
    var (start, end) = (_StartPosition.AsVector2(), _EndPosition.AsVector2());
    var place = new Vector3(MathHelper._pointOnLine(start, end, GetAlignOption(_SourceAlign)), 0);
    if (_Positioning == POSITIONING.LOCAL) _Line.LocalPosition = place;
    else _Line.Position = place;
    _LinePosition = _Positioning == POSITIONING.WORLD ? place : _Line.LocalPosition;
    _Line.Turn = _Rotation = MathHelper.AngleDirectionFromPosition(start, end);
  }

  protected override void OnFrame() {
    if (_time >= _timeTotal) return;
    _time += (float)Clock.Delta;
    Refresh();
  }

  private float Length() {
    // The limits apply after this division: 300 over a reference of 100 gives 3, which a _WidthMax
    // of 2 cuts to 2. The upper limit comes last, so it wins if the two cross.
    float length = Vector3.Distance(_StartPosition, _EndPosition) / (_OverrideWidth ? _NewReferenceWidth : 1);
    if (_MinWidth) length = Math.Max(length, _WidthMin);
    return _MaxWidth ? Math.Min(length, _WidthMax) : length;
  }

  private void Stretch(SceneObject line, float length) {
    _Width = length;
    if (_ScaleMode == ScaleMode.UI_RECT) {
      line.Size = line.Size with { X = length };
      return;
    }
    // Without a picture the length itself becomes the scale, as in TRANSFORM. With one 50 wide and
    // no override, a length of 200 gives 4.
    if (_ScaleMode == ScaleMode.SPRITE && line.Get<Image>() is { Picture: { } picture })
      _Width /= _OverrideWidth ? _NewReferenceWidth / picture.Size.X : picture.Size.X;
    line.LocalScale = line.LocalScale with { X = _Width };
  }
}

/// <summary>Spans the object's <see cref="CustomLineRenderer"/> between two objects, to try its settings.</summary>
public sealed class CustomLineRendererDebug : Component {
  public SceneObject A, B;
  public bool LocalPosition;

  /// <summary>
  /// The places are read once, so this must be called again after either object moves.
  /// </summary>
  public void Refresh() {
    if (Get<CustomLineRenderer>() is { } line) line.SetPositions(PlaceOf(A), PlaceOf(B), time: 0);
  }

  private Vector3 PlaceOf(SceneObject end) => LocalPosition ? end.LocalPosition : end.Position;
}
