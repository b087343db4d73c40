/*
 * Runs gallery pages and single graphics against a painter that draws nothing and only records
 * what it is asked to do. From its counts, names and last position the tests judge allocation,
 * batching, the drawing of pictures with parts, and the direction in which particles fall.
 */
using Morvane.Engine.Graphics;
using Morvane.Engine.Text;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Effects.Particles;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Effects;

public sealed class EffectCostTests : EffectsStage {
  /// <summary>
  /// One test case for each file in the gallery folder, so a new page is covered without a change
  /// here. Sorting keeps the order independent of the file system.
  /// </summary>
  public static TheoryData<string> Pages =>
    [.. Directory.GetFiles(ContentFolder.Path("layouts/Gallery/Effects")).Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

  /// <summary>Single frames may allocate, for something that begins or ends in them.</summary>
  [Theory, MemberData(nameof(Pages))]
  public void No_effect_allocates_frame_after_frame(string page) {
    Layouts.Create($"Gallery/Effects/{page}");
    var painter = new CountingPainter();
    // What the page allocates while it starts up is over before counting begins.
    Wait(.5);
    int allocating = 0;
    for (int frame = 0; frame < 60; frame++) {
      // Frames are counted, not bytes: up to 6 of the 60 may allocate, however much, while an
      // effect that allocates in each frame reaches 60. The counter covers this thread alone, so
      // work elsewhere does not disturb it.
      long before = GC.GetAllocatedBytesForCurrentThread();
      World.Update();
      World.Draw(painter);
      if (GC.GetAllocatedBytesForCurrentThread() > before) allocating++;
    }
    Assert.InRange(allocating, 0, 6);
  }

  /// <summary>
  /// The number is how often BeginEffect is called in one drawn frame; Grading must manage with
  /// none.
  /// </summary>
  [Theory, InlineData("Grading", 0), InlineData("Scrolling", 3), InlineData("Water", 4)]
  public void Only_graphics_with_a_program_leave_the_batch(string page, int apart) {
    Layouts.Create($"Gallery/Effects/{page}");
    var painter = new CountingPainter();
    Wait(.1);
    World.Draw(painter);
    Assert.Equal(apart, painter.Effects);
  }

  [Fact]
  public void A_picture_with_parts_is_one_quad_until_a_part_moves_and_again_after() {
    Image.Picture = Pictures.Get("machines/multi-joker/1");
    Image.Object.Size = Image.Picture.Size;
    Image.Pose[""].Stance.Turn = 5;
    Assert.Equal(["machines/multi-joker/1"], Drawn());
    // Once the leaf is turned, the layers are drawn one by one, in the order of the puppet's list.
    Image.Pose["Leaf"].Stance.Turn = 5;
    Assert.Equal(Image.Picture.Puppet.Layers.Select(layer => layer.Picture.Name), Drawn());
    Image.Pose.Rest();
    // Rest does not bring back the single quad at once: the next drawing still has several parts,
    // and only after a further .2 seconds is there one.
    Assert.True(Drawn().Count > 1);
    Wait(.2);
    Assert.Single(Drawn());
  }

  [Theory, InlineData(2, 0), InlineData(0, -1)]
  public void Particles_fall_where_the_scene_has_its_gravity(float x, float y) {
    Add(new Particles { x = x, y = y });
    // One particle that lives 2 seconds is still there at the last look, 1.1 seconds in. Its own
    // gravity points straight down, so a sideways fall can only come from the scene's Particles.
    Add(new ParticleEmitter {
      Sprites = [Pictures.Get("fx/glow")], Speed = default, Room = Vector2.Zero, Life = new(2), Gravity = new(0, -100), Burst = 1,
    });
    var painter = new CountingPainter();
    // The two calls run from left to right and time adds up, so the way is measured from .1 to 1.1
    // seconds. Casting to int drops drifts of less than one unit: x = 2 must give (1, 0), and y =
    // -1 must give (0, 1).
    Vector2 start = PlaceAfter(.1), way = PlaceAfter(1) - start;
    // The window counts downwards.
    Assert.Equal((Math.Sign(x), Math.Sign(-y)), (Math.Sign((int)way.X), Math.Sign((int)way.Y)));

    Vector2 PlaceAfter(double seconds) {
      Wait(seconds);
      World.Draw(painter);
      return painter.LastPlace;
    }
  }

  private static List<string> Drawn() {
    var painter = new CountingPainter { Names = [] };
    World.Draw(painter);
    return painter.Names;
  }

  private sealed class CountingPainter : IPainter {
    public int Effects;
    /// <summary>
    /// Left null where names are not wanted, which also keeps the growth of a list out of the
    /// allocation count.
    /// </summary>
    public List<string>? Names;
    public Vector2 LastPlace;

    public void BeginEffect(Shading? shading, Blend blend, in Matrix3x2 placement, in Rect area) => Effects++;
    public void Draw(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) {
      Names?.Add(picture.Name);
      LastPlace = placement.Translation;
    }
    /// <summary>
    /// A moved part adds its name but leaves LastPlace alone.
    /// </summary>
    public void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade) =>
      Names?.Add(picture.Name);
    public void DrawTile(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) { }
    public void DrawSliced(Picture picture, in Matrix3x2 placement, in Rect area, in Insets slice, in Grade grade) { }
    public void Fill(in Matrix3x2 placement, in Rect area, in Grade grade) { }
    public void Quad(Picture? picture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> tints, in Rect part, in Grade grade) { }
    public void Draw(TextBlock text, in Matrix3x2 placement, in Grade grade) { }
    public void PushClip(in Matrix3x2 placement, in Rect area) { }
    public void PopClip() { }
    public void EndEffect() { }
  }
}
