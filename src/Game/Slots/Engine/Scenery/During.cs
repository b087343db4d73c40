namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Can be seen only in these moods of the machine.</summary>
public sealed class During : ShownWhile {
  public Mood[] Moods = [];

  protected override bool IsWanted(MasterEngine engine) {
    var now = engine.Mood();
    foreach (var mood in Moods)
      if (mood == now) return true;
    return false;
  }
}
