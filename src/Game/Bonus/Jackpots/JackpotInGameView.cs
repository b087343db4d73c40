namespace Morvane.Game.Bonus.Jackpots;

/// <summary>The three jackpots as a machine shows them: for each what it pays, and the glass that leads to it.</summary>
public sealed class JackpotInGameView : Component {
  public JackpotCounterComponent _JackpotMinorCounter, _JackpotMajorCounter, _JackpotGrandCounter;
  public JackpotContainer _JackpotMinorContainer, _JackpotMajorContainer, _JackpotGrandContainer;

  public (JackpotCounterComponent Counter, JackpotContainer Glass) this[int type] => type switch {
    JackpotManazer.TYPE_MINOR => (_JackpotMinorCounter, _JackpotMinorContainer),
    JackpotManazer.TYPE_MAJOR => (_JackpotMajorCounter, _JackpotMajorContainer),
    _ => (_JackpotGrandCounter, _JackpotGrandContainer),
  };
}
