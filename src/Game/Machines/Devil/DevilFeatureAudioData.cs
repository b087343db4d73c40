using Morvane.Game.Slots.Engine.Sound;

namespace Morvane.Game.Machines.Devil;

public sealed class DevilFeatureAudioData : FeatureAudioData {
  public SoundId DevilHit = new(), DevilKill = new();
  public SoundId DiceAnimation = new(), DiceCount = new(), DiceDraw = new(), DiceLoose = new(), DiceWin = new();
  public SoundId Hohoho = new();
  /// <summary>The duel opens.</summary>
  public SoundId FeatureGame = new();
  /// <summary>A die comes to rest; the hoard is paid out.</summary>
  public SoundId DiceStop = new(), Hoard = new();
}
