namespace Morvane.Game.Machines.Devil;

/// <summary>One throw of three dice against three, and what came of it.</summary>
public sealed record Duel(int PlayerNumber, int DevilNumber) {
  /// <summary>The devil's, before the throw.</summary>
  public int Lives { get; init; }
  public long Hoard { get; init; }

  /// <summary>The hoard for the last life; below 0, what a lost duel costs.</summary>
  public long Coins { get; init; }

  public bool IsWon => PlayerNumber > DevilNumber;
  public bool IsLost => PlayerNumber < DevilNumber;
  public bool IsDraw => PlayerNumber == DevilNumber;
  public bool Kills => IsWon && Lives <= 1;
  public string Winner => IsWon ? "player" : IsLost ? "devil" : "draw";
}
