namespace Morvane.Game.City.Scenery;

/// <summary>
/// Plays the clip of the city that is named as the object's picture, if there is one, from a moment of its own. Its parts take long to
/// paint, so the picture stands still until nothing more urgent is being painted.
/// </summary>
public sealed class PictureLoop : Component {
  private Image _image;
  private Picture? _picture;
  private Action<float>? _show;
  private float _time, _length;

  /// <summary>Whether the painters have time for what isn't needed yet.</summary>
  public static bool IsCalm => Pictures.AllReady && !ScreenHolder.Instance.IsLoading;

  protected override void OnCreate() => _image = Get<Image>()!;

  protected override void OnFrame() {
    if (_image.Picture != _picture && IsCalm) Bind(_image.Picture!);
    if (_show == null) return;
    _show(_time = (_time + (float)Clock.Delta) % _length);
    if (!_image.Pose.StaysApart && _image.Picture == _picture) TakeApart(_picture!);
  }

  private void Bind(Picture picture) {
    (_picture, _show) = (picture, null);
    _image.Pose.Rest(atOnce: true);
    string name = "City/" + Path.GetFileName(picture.Name);
    if (!Clip.Exists(name)) return;
    var clip = Clip.Get(name);
    (_show, _length, _time) = (clip.Bind(Object), clip.Length, Randomizer.Value() * clip.Length);
    _ = picture.Puppet.IsReady;
  }

  /// <summary>Once the parts are painted, the picture's own pixels can go: a full city would keep almost everything twice.</summary>
  private void TakeApart(Picture picture) {
    if (picture.Puppet is not { Layers.Length: > 0, IsReady: true }) return;
    _image.Pose.StaysApart = true;
    Pictures.End(picture);
  }
}
