namespace Morvane.Game.Slots.MachineData;

/// <summary>A size or a place in a machine's grid: x counts reels from the left, y rows from the bottom.</summary>
public record struct Vector2IntSer(int x, int y);
