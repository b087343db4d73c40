namespace Morvane.Game.Slots.MachineData;

/// <summary>How multiples of the bet are compared wherever two of them have to match.</summary>
public static class Multipliers {
  public static bool AreEqual(float a, float b) =>
    Math.Abs(a - b) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
