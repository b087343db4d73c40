using Morvane.Game.Effects.Particles;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Machines.Angel;

/// <summary>One symbol with a lamp for each of its five lines; those that the player has are lit.</summary>
public sealed class AngelLineCouterItem : Component {
  private const double ArrivesAfter = 3, BlinkSeconds = .2;
  private const int Blinks = 9;

  public List<SceneObject> LineList = [];
  public SceneObject ItemImage;
  public ParticleEmitter Sparks;

  public void ClearAll() {
    foreach (var line in LineList) Light(line, 0);
  }

  public void InitLine(int lineNumber) {
    if (lineNumber >= 0 && lineNumber < LineList.Count) Light(LineList[lineNumber], 1);
  }

  /// <summary>A reel has brought the symbol.</summary>
  public void Greet() => Get<AnimationBasic>()!.PlayOnIndex(0, force: true);

  public void ShowCollect() {
    foreach (var line in LineList) Light(line, 1);
  }

  /// <summary>The left and right end of a line's lamp, in the world.</summary>
  public (Vector3 Start, Vector3 End) GetLinePosition(int lineNumber) => AngelLineAnimator.EndsOf(LineList[lineNumber]);

  /// <summary>The lamp is dark until its ribbon has come, then it blinks and stays.</summary>
  public void CollectLine(int lineNumber) {
    SceneObject line = LineList[lineNumber];
    Light(line, 0);
    Tweens.Pause(ArrivesAfter, line).OnComplete(() => {
      Sparks.Play();
      SoundModelNew.Instance.Play(AngelSounds.Land);
      // Hurried, it blinks less often, not faster.
      line.FadeTo(1, BlinkSeconds * Clock.Scale).Loops(Math.Max(1, (int)(2 * Blinks / Clock.Scale)), yoyo: true)
       .OnComplete(() => line.Opacity = 1);
    });
  }

  public void TestCollectLine() {
    CollectLine(0);
    InitLine(2);
  }

  private static void Light(SceneObject line, float opacity) {
    Tweens.Kill(line);
    line.Opacity = opacity;
  }
}
