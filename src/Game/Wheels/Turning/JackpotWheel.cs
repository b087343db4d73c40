using Morvane.Game.Data.Machines;

namespace Morvane.Game.Wheels.Turning;

/// <summary>A wheel that draws from the fields that its popup has given it.</summary>
public sealed class JackpotWheel : GlowingWheel {
  public IReadOnlyList<JackpotWheelDefinition> _DefitionList = [];

  public override int GetRandomId() => Draw(_DefitionList.Select(field => (field._Id, field._Probability)));
}
