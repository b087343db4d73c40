using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects;

/// <summary>Loops the clip that is named like the object's picture, if there is one: "Machines/x/title" for "machines/x/title".</summary>
public sealed class OwnClip : Component {
  /// <summary>Of a clip for this picture; an occasion follows after a hyphen.</summary>
  public static string NameFor(Picture picture) => char.ToUpperInvariant(picture.Name[0]) + picture.Name[1..];

  protected override void OnCreate() {
    if (Get<Image>() is not { Picture: { } picture } image || !Clip.Exists(NameFor(picture))) return;
    image.Pose.Rest();
    Object.Add(new AnimationBasic { Animations = [Clip.Get(NameFor(picture))], _WrapMode = AnimationBasic.WrapMode.Loop });
  }
}
