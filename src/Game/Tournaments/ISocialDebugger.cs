namespace Morvane.Game.Tournaments;

/// <summary>What the tournaments know of the tester's tools.</summary>
public interface ISocialDebugger {
  /// <summary>Meanwhile they stand still.</summary>
  bool TestInProgress { get; }

  /// <summary>For every tournament that is made now.</summary>
  float? ForcedDifficulty { get; }

  /// <summary>Once a frame.</summary>
  void OnGui(SocialLogic logic);
}
