namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>How long and how fast each reel runs, and how a press hurries them.</summary>
public sealed class SpinningSetup {
  public List<CylinderSpinningSetup> CylindersSetup = [];
  public ESpinningSkipType SkipType;

  public CylinderSpinningSetup this[int reel] => CylindersSetup[reel];
}

public sealed class CylinderSpinningSetup {
  public const int DEFAULT_SPINNING_SPEED = 9;

  /// <summary>Symbols a second; 0 for the default.</summary>
  public int speed;

  /// <summary>Seconds until its result comes in; 0 or less for the default, which grows from reel to reel.</summary>
  public float duration = -1;

  public int Speed => speed == 0 ? DEFAULT_SPINNING_SPEED : speed;

  public float Duration(int reelIndex) => duration > 0 ? duration : .6f + .3f * reelIndex;

  /// <summary>How many symbols roll by before its result.</summary>
  public int Filler(int reelIndex) => Math.Max(0, (int)((Duration(reelIndex) - DefaultCylinder.StartSeconds(reelIndex)) * Math.Abs(Speed)) - 1);
}

/// <summary>What happens to reels that still run when the player presses again.</summary>
public enum ESpinningSkipType {
  /// <summary>All land together.</summary>
  Immediate = 0,
  /// <summary>One symbol apart, from left to right.</summary>
  Sequential = 1,
  Wave = 2,
}

/// <summary>Other ways for the reels to run, so that spins don't all feel alike.</summary>
public sealed class SpinningOverrideSetup {
  public List<SpinningvariationsSetup> Variations = [];
}

public sealed class SpinningvariationsSetup {
  public SpinningSetup Setup = new();
  public float Chance;
}
