using System.Collections;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Machines;

/// <summary>
/// A feature without free spins: the spin that brings it waits while it is played in popups, to a music of its own. The last of them
/// names the win of the plan.
/// </summary>
public abstract class BonusGame : FeatureGame {
  public string Music = "";

  /// <summary>Where the win was named.</summary>
  protected abstract TextHelper NamedWin { get; }

  public bool IsFeaturePrototype() => engine.LastPrototype!.IsMarked(Markers.FeatureStart);

  protected abstract IEnumerator Process();

  protected override void OnInit() => IsActive = true;

  protected override void OnEnter() {
    if (IsFeaturePrototype()) Hold(ProcessToMusic());
    else CanContinue = true;
  }

  private IEnumerator ProcessToMusic() {
    SoundModelNew.Instance.Play(Music);
    yield return Process();
    yield return engine.ListaBot.Gather(NamedWin);
    engine.AddWin(engine.Plan!.Win);
    engine.Audio.PlayCollectMusic();
  }
}
