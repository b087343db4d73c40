namespace Morvane.Game.Data.Tournaments;

/// <summary>How an opponent plays; PLAYER is the one who really does.</summary>
public enum EAiTypes {
  PLAYER = 0,
  EASY = 1,
  NORMAL = 2,
  HARD = 3,
  INSANE = 4,
}
