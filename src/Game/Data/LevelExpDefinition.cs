namespace Morvane.Game.Data;

/// <summary>The experience that leads from this level to the next.</summary>
public sealed class LevelExpDefinition(long level, long experienceNeeded) {
  public long Level = level;
  public long ExperienceNeeded = experienceNeeded;
}
