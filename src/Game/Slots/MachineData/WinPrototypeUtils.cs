namespace Morvane.Game.Slots.MachineData;

public static class WinPrototypeUtils {
  /// <summary>A grid lists its cells reel by reel.</summary>
  public static int GetPrototypeItemIndex(Vector2IntSer positon, Vector2IntSer size) => positon.y + positon.x * size.y;
}
