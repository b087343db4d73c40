using Morvane.Game.Effects;
using Morvane.Game.Slots.Engine.Reels;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>
/// While the last reel runs on alone for longer than usual and a win hangs on it, the others step back, and its light beats ever
/// brighter and faster.
/// </summary>
public sealed class LastReelTension : Component {
  private const float FirstBeat = .4f, LastBeat = .15f, Faintest = .3f, BeatDepth = .4f;

  public SceneObject Light, Beating, Reel, Shade;
  public string Sound = "";

  /// <summary>When it was for nothing.</summary>
  public string LostSound = "";

  private MasterEngine _engine;
  private int _stopped;
  private bool _isTense;
  private float _wait, _beat;

  private DefaultCylinder LastReel => _engine.Cylinders[^1];

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    _engine.OnCylinderStop.Add(OnCylinderStop);
    int others = _engine.Cylinders.Count - 1;
    (Shade.Size, Shade.At) = (new(others * _engine._itemWidth, Shade.Size.Y), new(-(others + 1) * _engine._itemWidth / 2f, 0));
    Reel.Size = Reel.Size with { X = _engine._itemWidth };
    Light.Active = Shade.Active = false;
  }

  protected override void OnFrame() {
    // The others come back only once it stands, or a win would darken them again at once.
    if (!_isTense && Shade.Active && !_engine.IsSpinning) Lingering.Switch(Shade, on: false);
    if (!_isTense) return;
    float risen = 1 - LastReel.SymbolsToGo / _wait;
    _beat = (_beat + (float)Clock.Delta / float.Lerp(FirstBeat, LastBeat, risen)) % 1;
    Beating.Opacity = float.Lerp(Faintest, 1, risen) * (1 - BeatDepth * _beat);
  }

  private void OnCylinderStop(bool isLast) {
    _stopped = isLast ? 0 : _stopped + 1;
    bool isTense = _engine.IsLastReelTense = _engine.LastReelLingers && _stopped == _engine.Cylinders.Count - 1;
    if (isTense == _isTense) return;
    (_isTense, _wait, _beat) = (isTense, LastReel.SymbolsToGo, 0);
    Lingering.Switch(Light, isTense);
    if (isTense) Lingering.Switch(Shade, on: true);
    if (isTense) SoundModelNew.Instance.Play(Sound);
    else SoundModelNew.Instance.StopSfx(Sound);
    if (!isTense && _engine.Plan is null && _engine.LastPrototype is { BetWinMultiplier: 0 }) SoundModelNew.Instance.Play(LostSound);
  }
}
