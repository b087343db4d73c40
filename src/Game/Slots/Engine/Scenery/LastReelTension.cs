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
    if (!_engine.IsLastReelTense) {
      // The others come back only once it stands, or a win would darken them again at once.
      if (Shade.Active && !_engine.IsSpinning) Lingering.Switch(Shade, on: false);
      return;
    }
    float risen = 1 - LastReel.SymbolsToGo / _wait;
    _beat = (_beat + (float)Clock.Delta / float.Lerp(FirstBeat, LastBeat, risen)) % 1;
    Beating.Opacity = float.Lerp(Faintest, 1, risen) * (1 - BeatDepth * _beat);
  }

  private void OnCylinderStop(bool isLast) {
    if (_engine.IsLastReelTense) Begin();
    else if (isLast && _engine.LastReelLingers) End();
  }

  private void Begin() {
    (_wait, _beat) = (LastReel.SymbolsToGo, 0);
    Lingering.Switch(Light, on: true);
    Lingering.Switch(Shade, on: true);
    SoundModelNew.Instance.Play(Sound);
  }

  private void End() {
    Lingering.Switch(Light, on: false);
    SoundModelNew.Instance.StopSfx(Sound);
    if (_engine.Plan is null && _engine.LastPrototype is { BetWinMultiplier: 0 }) SoundModelNew.Instance.Play(LostSound);
  }
}
