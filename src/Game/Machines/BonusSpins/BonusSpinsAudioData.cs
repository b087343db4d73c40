using Morvane.Game.Slots.Engine.Sound;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>What free spins that bonus symbols bring sound like.</summary>
public sealed class BonusSpinsAudioData : FeatureAudioData {
  /// <summary>Enough bonus symbols have landed.</summary>
  public SoundId FeatureGameStart = new();

  /// <summary>On a machine where they stay: one more does.</summary>
  public SoundId SymbolStays = new();
}
