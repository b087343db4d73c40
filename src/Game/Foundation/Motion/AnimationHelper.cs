using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Motion;

public static class AnimationHelper {
  /// <summary>Plays a clip by its place, and tells the tester which that is. Nothing happens when there is none.</summary>
  public static void PlayOnIndex(AnimationBasic animation, int index) {
    if (animation.Animations.ElementAtOrDefault(index) is not { } clip) return;
    Log.Debug(clip.Name, index);
    animation.PlayAnimation(clip);
  }

  /// <summary>Plays a clip once on any object: "Shake2" is `content/clips/Animations/Shake2.xml`.</summary>
  public static void PlayAnimation(SceneObject sceneObject, string animationPath) {
    var clips = sceneObject.Get<AnimationBasic>();
    if (clips == null) sceneObject.Add(clips = new AnimationBasic { _AutoPlayIntex = AnimationBasic.AutoPlayIndex.None });
    var clip = Clip.Get($"Animations/{animationPath}");
    int index = Array.IndexOf(clips.Animations, clip);
    if (index < 0) clips.Animations = [.. clips.Animations, clip];
    clips.PlayOnIndex(index < 0 ? clips.Animations.Length - 1 : index, force: true);
  }
}
