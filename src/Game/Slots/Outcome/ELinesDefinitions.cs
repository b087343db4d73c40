namespace Morvane.Game.Slots.Outcome;

/// <summary>The sets of pay lines; each value is the number of lines in its set.</summary>
public enum ELinesDefinitions {
  None = 0,
  Lines5 = 5,
  Lines10 = 10,
  Lines11 = 11,
  Lines20 = 20,
  Lines21 = 21,
  Lines27 = 27,
  Lines40 = 40,
  Lines81 = 81,
}
