/*
 * Swaps which of two sets of bulbs is lit whenever a deadline on the clock has passed, and takes
 * the wait until the next swap from the machine's mood.
 */
namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>The bulbs around the reels: two sets take turns, and hurry during a win.</summary>
public sealed class ReelLights : Component {
  private const double Calm = .5, Hurried = .12;

  public SceneObject First, Second;

  private MasterEngine _engine;
  private double _next;

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    Second.Active = false;
  }

  protected override void OnEnable() => _next = Clock.Now + Calm;

  protected override void OnFrame() {
    if (Clock.Now < _next) return;
    var mood = _engine.Mood();
    // The mood is read only at a swap, so a win that begins mid-wait hurries the lights from the
    // next swap on.
    _next = Clock.Now + (mood.IsGlad() || mood == Mood.Tense ? Hurried : Calm);
    First.Active = !First.Active;
    Second.Active = !First.Active;
  }
}
