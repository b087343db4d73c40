/*
 * Checks a scrolling list that shows many rows with few objects, moving those that leave the view
 * to the rows that enter it. The shared list is 250 high with rows of 100 and four objects;
 * ScrollTo places the content directly, and Rows tells which indices have an object after checking
 * the place and index of each. The last test builds its own list for each direction.
 */
using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Lists;

namespace Morvane.Tests.Game.Foundation;

public sealed class InfinityScrollViewTests : SmallWorld {
  private readonly InfinityScrollView _list;

  public sealed class Row : InfinityBaseItem;

  public InfinityScrollViewTests() {
    _list = Make("""
      <Group is="ScrollView InfinityScrollView" size="200 250" Horizontal="no" Vertical="yes" itemSize="100" itemGenerate="4">
        <Group id="Content" size="200 10"><Group id="prefab" template="yes" is="Row" size="200 100"/></Group>
      </Group>
      """).Get<InfinityScrollView>()!;
  }

  private void ScrollTo(float y) {
    // 125 is half the height of the view: there the content starts at the top edge, and a larger y
    // scrolls towards later rows.
    _list.scrollRect.Content.At = new(0, 125 + y);
    World.Update();
  }

  /// <summary>The rows with an object, each of them checked to stand where it belongs and to know what it shows.</summary>
  private string Rows() {
    var rows = Enumerable.Range(0, _list.totalNumberItem).Where(index => _list.GetItem(index) != null).ToList();
    foreach (int index in rows) Assert.Equal((index, -100 * index - 50), (_list.GetItem<Row>(index)!.Index, _list.GetItem(index)!.At.Y));
    return string.Join(' ', rows);
  }

  [Fact]
  public void Four_rows_show_a_hundred() {
    _list.Setup(100);
    Assert.Equal("0 1 2 3", Rows());
    var first = _list.GetItem(0);
    ScrollTo(150);
    Assert.Equal((1, "1 2 3 4"), (_list.GetCurrentIndex(), Rows()));
    // Row 0 has left the view, and its object now serves row 4.
    Assert.Same(first, _list.GetItem(4));
    ScrollTo(4010);
    Assert.Equal("40 41 42 43", Rows());
    ScrollTo(9750);
    // 9750 is the end, 100 × 100 - 250. The first row in view is 97, but the four objects stop at
    // the last row and so start at 96.
    Assert.Equal("96 97 98 99", Rows());
    Assert.Equal((false, true, "0 1 2 3"), (_list.FixFastReload(99), _list.FixFastReload(-1), Rows()));
    _list.InternalReload();
    ScrollTo(90);
    Assert.Equal("0 1 2 3", Rows());
  }

  [Fact]
  public void A_shorter_list_leaves_no_rows_behind() {
    _list.Setup(100);
    ScrollTo(5000);
    _list.Setup(3);
    Assert.Equal((0, "0 1 2"), (_list.GetCurrentIndex(), Rows()));
    Assert.Equal(3, _list.scrollRect.Content.Children.Count(row => row.ActiveInTree));
    // A negative count empties the list, and a later Setup fills it again.
    _list.Setup(-3);
    Assert.DoesNotContain(_list.scrollRect.Content.Children, row => row.ActiveInTree);
    _list.Setup(6);
    Assert.Equal("0 1 2 3", Rows());
  }

  [Fact]
  public void It_slides_to_a_row_and_ends_where_it_is_locked() {
    _list.Setup(100);
    bool arrived = false;
    _list.SlideTo(30, 1, onCompleted: () => arrived = true);
    // A tap in the middle of the list while it slides must not keep it from arriving.
    Pointer.Enqueue(new(InputKind.Press, Pointer.ToPixel(Vector2.Zero)));
    Pointer.Enqueue(new(InputKind.Release, Pointer.ToPixel(Vector2.Zero)));
    while (Clock.Now < 1.1) World.Update();
    Assert.True(arrived);
    Assert.Equal((30, "30 31 32 33"), (_list.GetCurrentIndex(), Rows()));

    _list.SlideFrom(60, 50, 1);
    Assert.Equal(60, _list.GetCurrentIndex());
    Frames.Wait(1.1);
    // The index is spoilt on purpose: Rows passes only if ReloadCurrent writes it again.
    _list.GetItem<Row>(50)!.Index = -1;
    _list.ReloadCurrent();
    Assert.Equal(("50 51 52 53", 10_000), (Rows(), _list.GetContentSize()));

    _list.SetLockIndex(19);
    Frames.Wait(3);
    // Locked at 19, the list ends after 20 rows. The furthest scroll is 2000 - 250 = 1750, which
    // has row 17 first, and the list moves back there from row 50 by itself.
    Assert.Equal(17, _list.GetCurrentIndex());
    Assert.Equal(0, _list.scrollRect.NormalizedY, .01f);
  }

  [Theory]
  [InlineData("""Horizontal="no" Vertical="yes" """, 0, -1)]
  [InlineData("""Horizontal="no" Vertical="yes" verticalType="BottomToTop" """, 0, 1)]
  [InlineData("""scrollType="Horizontal" """, 1, 0)]
  [InlineData("""scrollType="Horizontal" horizontalType="RigthToLeft" """, -1, 0)]
  public void It_runs_any_way_with_separators_and_a_lock(string settings, int x, int y) {
    File.WriteAllText(ContentFolder.Path("layouts/Way.xml"), $"""
      <Group is="ScrollView InfinityScrollView" size="300 300" itemGenerate="4" skipItemSize="1" {settings}>
        <Group id="Content" size="300 300">
          <Group id="prefab" template="yes" is="Row" size="100 100"/><Group id="list_skip_Object[]" template="yes" size="100 100"/>
        </Group>
      </Group>
      """);
    // The layout file has just been written anew for this case, so layouts are read again before
    // Create.
    Layouts.Reload();
    var (list, way) = (Layouts.Create("Way").Get<InfinityScrollView>()!, new Vector2(x, y));
    list.list_skip_Index = [3];
    World.Update();
    // Counted along the way the list runs, the 300 long view begins at -150, so row 0 has its
    // middle at -100. Rows 1 and 2 follow at 0 and 100, the separator takes the place at 200 and
    // pushes row 3 to 300.
    Assert.Equal([-100 * way, 200 * way, 300 * way], [Seen(list.GetItem(0)), Seen(list.list_skip_Object[0]), Seen(list.GetItem(3))]);

    list.SetCurrentIndex(40);
    Assert.Equal((-100 * way, "item_40"), (Seen(list.GetItem(40)), list.GetItem(40)!.Name));
    list.SetLockedIndex(5);
    Frames.Wait(2);
    // The list was at row 40, past the lock, and comes back until row 5 stands in the first place.
    Assert.Equal(0, Vector2.Distance(-100 * way, Seen(list.GetItem(5))), .01f);

    static Vector2 Seen(SceneObject? thing) => thing!.ToWorldPoint(Vector2.Zero);
  }
}
