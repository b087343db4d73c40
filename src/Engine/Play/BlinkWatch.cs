using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Play;

/// <summary>
/// Finds what blinks: a graphic whose colour, place or content is another in a single frame than before and after it, or that is gone
/// or there in that frame alone.
/// </summary>
internal sealed class BlinkWatch {
  private const float LeastLight = .2f, LeastPixels = 10;

  /// <summary>A row that only touches the edge of its list isn't seen.</summary>
  private static readonly Vector2 HalfPixel = new(.5f);

  private Sight _before = new(), _last = new(), _now = new();

  /// <summary>To be called after each update.</summary>
  /// <returns>Something that has blinked in the frame before this one; null while nothing has.</returns>
  public Graphic? Update() {
    (_before, _last, _now) = (_last, _now, _before);
    _now.Take();
    foreach (var graphic in _last.Looks.Keys)
      if (HasBlinked(graphic)) return graphic;
    foreach (var graphic in _now.Looks.Keys)
      if (!_last.Looks.ContainsKey(graphic) && HasBlinked(graphic)) return graphic;
    return null;
  }

  private bool HasBlinked(Graphic graphic) {
    Look before = _before.Of(graphic), last = _last.Of(graphic), now = _now.Of(graphic);
    if (graphic.Flickers || graphic.IsDoomed || before.IsCovered || last.IsCovered || now.IsCovered) return false;
    if (!before.IsSeen && !now.IsSeen)
      return last.IsInWindow && last.Light.W > LeastLight && HidesByItself(graphic.Object);
    if (!before.IsInWindow || !now.IsInWindow || !Equals(before.Content, now.Content)) return false;
    if (Vector2.Distance(before.Middle, now.Middle) > LeastPixels) return false;
    if (!last.IsSeen) return before.Light.W > LeastLight;
    float change = Apart(before.Light, now.Light);
    return !Equals(before.Content, last.Content)
      || Vector2.Distance(before.Middle, last.Middle) > 2 * LeastPixels
      || Math.Min(Apart(before.Light, last.Light), Apart(last.Light, now.Light)) > Math.Max(LeastLight, 3 * change);
  }

  /// <summary>What comes and is then hidden by something else, such as a popup, has not blinked.</summary>
  private bool HidesByItself(SceneObject thing) =>
    (_now.Cover is null || ReferenceEquals(_now.Cover, _last.Cover)) && ReferenceEquals(_before.NearestSeen(thing), _now.NearestSeen(thing));

  private static float Apart(Vector4 one, Vector4 other) {
    var apart = Vector4.Abs(one - other);
    return Math.Max(Math.Max(apart.X, apart.Y), Math.Max(apart.Z, apart.W));
  }

  private readonly record struct Look(Vector4 Light, Vector2 Middle, object? Content, bool IsInWindow, bool IsCovered) {
    public bool IsSeen => Light.W > 0;
  }

  /// <summary>All that is there in one frame.</summary>
  private sealed class Sight {
    private readonly HashSet<SceneObject> _things = [], _scrolled = [];

    public Dictionary<Graphic, Look> Looks { get; } = [];

    /// <summary>The uppermost plain area over the whole window. Without a window it stands for a picture of what was there before.</summary>
    public Graphic? Cover { get; private set; }

    public Look Of(Graphic graphic) => Looks.GetValueOrDefault(graphic);

    public SceneObject NearestSeen(SceneObject thing) => _things.Contains(thing) || thing.Holder is null ? thing : NearestSeen(thing.Holder);

    public void Take() {
      Looks.Clear();
      _things.Clear();
      _scrolled.Clear();
      Cover = null;
      Note(World.Root, Color.White, Vector2.Zero, (-World.ScreenSize / 2, World.ScreenSize / 2));
    }

    /// <param name="origin">From where places are measured: the rows of a list that runs stand still on its content.</param>
    /// <param name="view">The part of the window in which it can be seen: lists cut off what has left them.</param>
    private void Note(SceneObject thing, in Color above, Vector2 origin, (Vector2 Least, Vector2 Most) view) {
      var tint = above * thing.Tint;
      if (!thing.ActiveInTree || tint.A < .02f) return;
      _things.Add(thing);
      if (_scrolled.Contains(thing)) origin = thing.ToWorldPoint(Vector2.Zero);
      foreach (var component in thing.ComponentList) {
        if (component is Graphic { IsOn: true } graphic) Note(graphic, above: tint, origin, view);
        if (component is ScrollView { Content: { } content }) _scrolled.Add(content);
        if (component is not ClipArea { IsOn: true }) continue;
        var (least, most) = Corners(thing);
        view = (Vector2.Max(view.Least, least + HalfPixel), Vector2.Min(view.Most, most - HalfPixel));
      }
      foreach (var child in thing.ChildList) Note(child, tint, origin, view);
    }

    private void Note(Graphic graphic, in Color above, Vector2 origin, (Vector2 Least, Vector2 Most) view) {
      var (thing, color, edge) = (graphic.Object, above * graphic.Color, World.ScreenSize / 2);
      ref readonly var world = ref thing.ToWorld;
      // A coin that is seen from its edge is still there.
      bool isTiny = Math.Max(Math.Abs(world.M11) + Math.Abs(world.M12), Math.Abs(world.M21) + Math.Abs(world.M22)) < .01f;
      if (color.A < .02f || isTiny) return;
      var (least, most) = Corners(thing);
      if (graphic is Image { Picture: null } && color.A > .99f && Vector2.LessThanOrEqualAll(least, Vector2.One - edge)
        && Vector2.GreaterThanOrEqualAll(most, edge - Vector2.One)) CoverAll(graphic);
      Looks[graphic] = new(
        new Vector4(color.R, color.G, color.B, 1) * color.A * graphic.Grade.Brightness, (least + most) / 2 - origin,
        graphic switch { Image image => image.Picture, Label label => label.Text, _ => null },
        IsInWindow: Vector2.LessThanAll(least, view.Most) && Vector2.GreaterThanAll(most, view.Least), IsCovered: false);
    }

    private static (Vector2 Least, Vector2 Most) Corners(SceneObject thing) {
      var area = thing.Area;
      Vector2 one = thing.ToWorldPoint(new(area.X, area.Y)), other = thing.ToWorldPoint(new(area.Right, area.Top));
      return (Vector2.Min(one, other), Vector2.Max(one, other));
    }

    private void CoverAll(Graphic cover) {
      Cover = cover;
      foreach (var graphic in Looks.Keys.ToArray()) Looks[graphic] = Looks[graphic] with { IsCovered = true };
    }
  }
}
