namespace Morvane.Game.Wheels.Turning;

/// <summary>The words on one field of a jackpot wheel.</summary>
public sealed class JackpotItemOnWheel : Component {
  public Label _InfoText;
}
