using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Backgrounds;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class BackgroundScrollerTests : EffectsStage {
  [Fact]
  public void A_page_turns_with_the_list_one_at_a_time_and_not_beyond_its_ends() {
    var layer = Add(new ScrollableBackground {
      _BackgroundFront = Graphic(), _BackgroundBack = Graphic(),
      _ScrollSprites = [.. Enumerable.Range(1, 3).Select(page => new SpriteArray { _Values = [Pictures.Get($"fx/die-{page}")] })],
    });
    Image.Object.Size = new(1000, 100);
    var list = Add(new ScrollView { Content = new("Content", Image.Object) { Size = new(3000, 100), At = new(1000, 0) } });
    var scroller = Add(
      new BackgroundScroller { _HorizontalScroll = true, _MoveBackgorunds = true, _Count = 3, _ItemSize = 1000, _Backgrounds = [layer] });
    Wait(.1);
    Assert.Equal((.5f, .5f, "fx/die-1"), (scroller._Step, scroller.shift, layer.GetVisibleBack().sprite?.Name));

    list.Content.At = new(-500, 0);
    Wait(1.2);
    var shown = layer.GetVisibleBack()._Graphic!;
    Assert.Equal(("fx/die-2", 1, 0, 1), (shown.Picture?.Name, shown.Alpha, layer.GetHiddenBack()._Graphic!.Alpha, shown.Tiling.X));

    scroller.OnIndexChanged(new(1.1f, 0));
    Assert.Equal((1, 0), (scroller._CurrentIndex, scroller._MoveDirection));
    scroller.OnIndexChanged(new(.1f, 0));
    Assert.Equal((0, -1), (scroller._CurrentIndex, scroller._MoveDirection));
  }

  [Fact]
  public void A_picture_goes_to_all_images_of_a_graphic() {
    var graphic = Graphic();
    var below = new SceneObject("Below", graphic.Object).Add<Image>();
    var page = new SpriteArray { _Values = new Picture[1], [0] = Pictures.Get("fx/die-1") };
    graphic.sprite = page[0];
    Assert.Equal(("fx/die-1", "fx/die-1"), (graphic.sprite?.Name, below.Picture?.Name));
  }

  private static TextureOffsetMoveableGraphic Graphic() => new SceneObject("Layer").Add<Image>().Object.Add<TextureOffsetMoveableGraphic>();
}
