using System.Collections;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.Sound;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>What a machine has beyond lines: free spins, bonus games. Its turn comes after the lines, before the win is collected.</summary>
public abstract class FeatureGame : MachineModule {
  private const float SymbolAfterSymbol = .12f;
  private const double CheerSeconds = 1.8;

  /// <summary>Played instead of the machine's sounds while the game runs.</summary>
  public FeatureAudioData? Audio;

  private bool countedLinesBefore = true;

  /// <summary>The game runs and chooses the results of the spins.</summary>
  public bool IsActive { get; protected set; }

  /// <summary>A grid that starts the game, for a multiplier that marks such grids; none when the machine has none.</summary>
  public virtual WinPrototypeVo? GetStartPrototype(float mulitiplier) => engine.Rules.GetStartPrototype(mulitiplier);

  /// <summary>May exchange symbols of the strips before the reels start.</summary>
  public virtual CylinderSetup[] SolveCylinderSetups(CylinderSetup[] cylindersSetup) => cylindersSetup;

  /// <summary>The result of the next spin while the game runs: the next one of the plan.</summary>
  public virtual WinPrototypeVo? GetPrototype() => engine.HasPlannedSpin ? engine.Plan!.Spins.Dequeue() : null;

  /// <summary>One of the game's spins begins: it shows how many are left.</summary>
  public virtual void CountDown() { }

  /// <summary>Lines end at once, and all else runs faster until a window comes.</summary>
  protected override bool OnSpinPressed() {
    if (engine.WinShow.Skip()) return true;
    engine.RefreshTimeScale(isFastMode: true);
    return false;
  }

  /// <summary>Lets the symbols that have started the game rejoice. They stand on no line, so nothing else would show them.</summary>
  protected IEnumerator Cheer(int symbolType) {
    var cells = engine.ShownSymbols.ToList();
    float delay = 0;
    foreach (var cell in cells)
      if (cell.Type == symbolType) cell.Animate(customMultiplier: 0, delay += SymbolAfterSymbol);
      else cell.SetIsDisabled(true, totalMultiplier: 0);
    yield return Wait.Seconds(CheerSeconds);
    foreach (var cell in cells) cell.StopAnimation();
  }

  /// <summary>From now on spins cost nothing and their wins add up. Also for a machine that opens in the middle of its feature.</summary>
  /// <param name="countLines">False for a game that shows the wins of its spins by itself.</param>
  protected void StartFeatureSpins(bool countLines = true) {
    IsActive = engine.IsFeatureSpin = true;
    (countedLinesBefore, engine.CanProccessWinState) = (engine.CanProccessWinState, countLines);
    engine.SetInteractableAllButtonsExceptSpin(false);
    engine.OnFeatureStart.Dispatch();
    Audio?.SoundtrackMusic.Play();
  }

  /// <summary>Ends them, in the game's own turn: all that they have won is then collected or gambled as one win.</summary>
  protected void EndFeatureSpins() {
    IsActive = engine.IsFeatureSpin = false;
    engine.CanProccessWinState = countedLinesBefore;
    foreach (var reel in engine.Cylinders) reel.Unstick();
    engine.OnFeatureEnd.Dispatch();
    if (engine.IsWin) engine.Audio.PlayCollectMusic();
    else engine.Audio.SoundtrackMusic.Play();
  }
}
