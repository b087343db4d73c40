/*
 * Sizes and places the thumb every frame from the parent scroll view's size, content and position,
 * and hides it through opacity when the content fits.
 */
using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Tester.Widgets;

/// <summary>In a scroll view: shows which part of a longer content is seen.</summary>
public sealed class ScrollThumb : Component {
  private const float Shortest = 18;

  private ScrollView _view;

  protected override void OnCreate() => _view = Object.GetInParents<ScrollView>()!;

  protected override void OnFrame() {
    var (room, whole) = (_view.Object.Size, _view.Content.Size.Y);
    Object.Opacity = whole > room.Y + 1 ? 1 : 0;
    // The thumb's share of the room equals the room's share of the content: 200 over 800 gives 50.
    Object.SetHeight(Math.Max(Shortest, room.Y * room.Y / Math.Max(whole, room.Y)));
    Object.At = new(room.X / 2 - Object.Size.X / 2, (Math.Clamp(_view.NormalizedY, 0, 1) - .5f) * (room.Y - Object.Size.Y));
  }
}
