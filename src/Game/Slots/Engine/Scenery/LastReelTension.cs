using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Lights up the last reel, with a rising sound, while it runs on alone for longer than usual and a win hangs on it.</summary>
public sealed class LastReelTension : Component {
  public SceneObject Light;
  public string Sound = "";

  private MasterEngine _engine;
  private int _stopped;
  private bool _isTense;

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    _engine.OnCylinderStop.Add(OnCylinderStop);
    Light.Active = false;
  }

  private void OnCylinderStop(bool isLast) {
    _stopped = isLast ? 0 : _stopped + 1;
    bool isTense = _engine.IsLastReelTense = _engine.LastReelLingers && _stopped == _engine.Cylinders.Count - 1;
    if (isTense == _isTense) return;
    Lingering.Switch(Light, _isTense = isTense);
    if (isTense) SoundModelNew.Instance.Play(Sound);
    else SoundModelNew.Instance.StopSfx(Sound);
  }
}
