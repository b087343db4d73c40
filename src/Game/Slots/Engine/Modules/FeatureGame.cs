using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.Sound;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>What a machine has beyond lines: free spins, bonus games. Each sets and clears <see cref="MachineModule.CanContinue"/> itself.</summary>
public abstract class FeatureGame : MachineModule {
  /// <summary>Played instead of the machine's sounds while the game runs.</summary>
  public FeatureAudioData? Audio;

  /// <summary>The game runs and chooses the results of the spins.</summary>
  public bool IsActive { get; protected set; }

  /// <summary>
  /// What the game will pay beyond the lines of the running spin, as far as that is decided. The player is owed it already: neither
  /// leaving the machine nor a crash costs him the rest of a game.
  /// </summary>
  public long WinToCome { get; protected set; }

  /// <summary>The result of a spin is known, and no reel has moved yet: the moment to decide <see cref="WinToCome"/>.</summary>
  public virtual void OnSpinDecided() { }

  /// <summary>Whether only the last reel can bring what the game needs to start or to go on.</summary>
  public virtual bool HangsOnLastReel(WinPrototypeVo grid) => false;

  public virtual void OnSpinPressed() { }

  /// <summary>A grid that starts the game, for a multiplier that marks such grids; none when the machine has none.</summary>
  public virtual WinPrototypeVo? GetStartPrototype(float mulitiplier) {
    var grids = engine!.SlotData.GridsPaying(mulitiplier);
    return grids is { Count: > 0 } ? grids[Randomizer.Range(0, grids.Count)] : null;
  }

  /// <summary>May exchange symbols of the strips before the reels start.</summary>
  public virtual CylinderSetup[] SolveCylinderSetups(CylinderSetup[] cylindersSetup) => cylindersSetup;

  /// <summary>The result of the next spin while the game runs.</summary>
  public virtual WinPrototypeVo? GetPrototype() => null;
}
