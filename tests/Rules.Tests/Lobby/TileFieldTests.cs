/*
 * Checks that tiles go to the leftmost free place, the upper one first, and that the width follows
 * them.
 */
using Morvane.Game.Lobby.Menu;

namespace Morvane.Tests.Rules.Lobby;

public class TileFieldTests {
  [Fact]
  public void Tiles_take_the_first_place_where_they_fit() {
    var field = new TileField();
    Assert.Equal(0, field.Width);
    Assert.Equal((0, 0), field.Place(2, 2));
    Assert.Equal((2, 0), field.Place(2, 4));
    Assert.Equal((0, 2), field.Place(2, 2));
    Assert.Equal((4, 0), field.Place(3, 4));
    Assert.Equal(7, field.Width);
  }

  [Fact]
  public void A_full_field_has_no_place() {
    var field = new TileField();
    // Tiles 2 wide and 4 high take the full height, so half as many as there are columns fill the
    // field.
    for (int i = 0; i < TileField.Columns / 2; i++) Assert.NotNull(field.Place(2, 4));
    Assert.Null(field.Place(2, 2));
    Assert.Equal(TileField.Columns, field.Width);
  }
}
