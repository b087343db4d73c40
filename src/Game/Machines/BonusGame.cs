using System.Collections;
using Morvane.Game.App.Sound;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Machines;

/// <summary>A feature without free spins: the spin that brings it waits while it is played in popups, to a music of its own.</summary>
public abstract class BonusGame : FeatureGame {
  public string Music = "";

  public static bool Starts(WinPrototypeVo grid) => Multipliers.AreEqual(grid.BetWinMultiplier, -1);

  public bool IsFeaturePrototype() => Starts(engine.LastPrototype!);

  protected abstract IEnumerator Process();

  protected override void OnInit() => IsActive = true;

  protected override void OnEnter() {
    if (IsFeaturePrototype()) Hold(ProcessToMusic());
    else CanContinue = true;
  }

  private IEnumerator ProcessToMusic() {
    SoundModelNew.Instance.Play(Music);
    yield return Process();
    SoundModelNew.Instance.Play(engine.Audio.CollectMusic.Id);
  }
}
