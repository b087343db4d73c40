namespace Morvane.Tests.Game.Kills;

/// <summary>The rows of one room of the game. A class like this is all that it takes: the test finds it.</summary>
public interface IKillRows {
  IEnumerable<Kill> Rows { get; }
}

/// <summary>One decision about money.</summary>
/// <param name="Prepare">Plays from the start up to the moment before it.</param>
/// <param name="Decide">Brings it about, such as with a press.</param>
public sealed record Kill(string Name, Action<StartedGame> Prepare, Action<StartedGame> Decide) {
  /// <summary>What is used up or moved by it, as a value that can be compared: a meter, a timer, a count of spins.</summary>
  public Func<UserProfileVo, object> Cause { get; init; } = _ => 0;

  /// <summary>Watches only up to here, where the next decision waits. Without it everything is clicked away until the game is at rest.</summary>
  public Func<bool>? Until { get; init; }

  /// <summary>A new start is looked at before it hands out paid goods, which would make it the same as after the decision.</summary>
  public bool BeforeCouriers { get; init; }

  /// <summary>In place of that clicking: plays on until all is shown and paid.</summary>
  public Action<StartedGame>? Finish { get; init; }
}
