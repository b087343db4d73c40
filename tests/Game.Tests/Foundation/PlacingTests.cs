using Morvane.Engine.Graphics;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Tests.Game.Foundation;

public sealed class PlacingTests : SmallWorld {
  /// <summary>40 by 20 in a parent of 200 by 100.</summary>
  private static SceneObject Box() => Make("""<Group size="200 100"><Group size="40 20"/></Group>""").Children[0];

  private static string Edges(SceneObject box) =>
    $"{box.At.X + box.Area.X} {box.At.Y + box.Area.Y} {box.GetWidth()} {box.GetHeight()}";

  [Theory]
  [InlineData(AnchorPresets.TopRight, PivotPresets.TopRight, "60 30 40 20")]
  [InlineData(AnchorPresets.VertStretchLeft, PivotPresets.BottomLeft, "-100 -50 40 100")]
  [InlineData(AnchorPresets.VertStretchCenter, PivotPresets.MiddleCenter, "-20 -50 40 100")]
  [InlineData(AnchorPresets.VertStretchRight, PivotPresets.TopRight, "60 -50 40 100")]
  [InlineData(AnchorPresets.HorStretchTop, PivotPresets.TopLeft, "-100 30 200 20")]
  [InlineData(AnchorPresets.HorStretchMiddle, PivotPresets.MiddleRight, "-100 -10 200 20")]
  [InlineData(AnchorPresets.HorStretchBottom, PivotPresets.BottomCenter, "-100 -50 200 20")]
  [InlineData(AnchorPresets.StretchAll, PivotPresets.MiddleCenter, "-100 -50 200 100")]
  public void An_anchor_lays_a_box_on_its_parent(AnchorPresets anchor, PivotPresets pivot, string edges) {
    SceneObject box = Box();
    box.SetPivot(pivot);
    box.SetAnchor(anchor);
    Assert.Equal(edges, Edges(box));
  }

  [Fact]
  public void A_corner_lands_on_its_point_whatever_the_pivot() {
    SceneObject box = Box();
    box.SetPivot(PivotPresets.TopCenter);
    Action<Vector2>[] corners = [box.SetLeftBottomPosition, box.SetLeftTopPosition, box.SetRightBottomPosition, box.SetRightTopPosition];
    Assert.Equal(["5 7 40 20", "5 -13 40 20", "-35 7 40 20", "-35 -13 40 20"], corners.Select(put => {
      put(new(5, 7));
      return Edges(box);
    }));
  }

  [Fact]
  public void On_a_stretched_canvas_one_keeps_its_shape_and_beside_it_one_takes_its_scale() {
    Assert.Equal(Vector3.One, ScreenSizeHelper.GetCanvasScale());
    World.ScreenSize = new(1920, 900);
    SceneObject scene = Make("""
      <Group>
        <Group is="CanvasScalerCustom" size="960 540"><Group id="Round" is="ScaleConstantRatio"/></Group>
        <Group id="Beside" is="ScaleCustomByCanvas" scale="3"/>
      </Group>
      """), round = scene.Children[0].Children[0];
    World.Update();
    Assert.Equal((6, 5), (scene.Children[1].LocalScale.X, MathF.Round(scene.Children[1].LocalScale.Y, 3)));
    Assert.Equal(1, Stretch(), .001f);
    round.Get<ScaleConstantRatio>()!.Enabled = false;
    Assert.Equal(1.2f, Stretch(), .001f);

    DPIHelper.Dpi = 320;
    Assert.Equal((new Insets(2, 4, 6, 8), new Rect(0, 0, 959, 449)),
      (DPIHelper.DpToPixel(new Insets(1, 2, 3, 4)), DPIHelper.ScreenSizeDpUnit()));

    float Stretch() => round.ToWorldPoint(Vector2.One).X / round.ToWorldPoint(Vector2.One).Y;
  }

  [Fact]
  public void A_text_in_a_row_can_keep_its_whole_rectangle() {
    SceneObject row =
      Make("""<AlignFormater size="300 50" _DynamicText="yes"><Text is="DynamicTextFormater" _DynamicTextSize="no" size="120 20"/></AlignFormater>""");
    Assert.Equal(120, row.Get<AlignFormater>()!.GetTotalWidth());
  }
}
