/*
 * Checks the machine tiles of the lobby: their places, how they share presses with the event tile,
 * and when they are locked or marked as new. The constructor opens the menu with a fresh data
 * folder. Tests that change the profile have to call Init or Redraw afterwards, so that the tiles
 * show the new values.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Tournaments.Event;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Tests.Game.Lobby;

public sealed class TileTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly StartedGame _game;

  public TileTests() => _game = new StartedGame(_data.Path).ToMenu();

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  private static SlotGamesScroller Lobby => MainMenuScreenView.Instance.Object.GetInChildren<SlotGamesScroller>()!;

  /// <summary>
  /// Single fails on a missing tile and on a duplicate, so each lookup also proves that a machine
  /// has one tile.
  /// </summary>
  private static SlotGameItem Tile(string slotId) => Lobby.Object.AllInChildren<SlotGameItem>().Single(tile => tile._SlotId == slotId);

  [Fact]
  public void Tiles_stand_behind_the_event_and_are_made_only_once() {
    SlotGameItem last = Tile(SlotDefTigers);
    // The second Init must reuse the tiles, which Assert.Same proves by reference, and must still
    // take over the new selection.
    Lobby.Init(selectSlot: SlotDefBooks);
    Assert.Same(last, Tile(SlotDefTigers));
    Assert.Equal([new(285, 0), new(855, 0), new(1045, 0), new Vector2(2280, 0)],
      new[] { SlotDefMultiplay, SlotDefBooks, SlotDefSizzlingJackpotSmallNew, SlotDefTigers }.Select(id => Tile(id).Object.At));
    // The width is derived from the rightmost tile, so the check holds when machines are added: a
    // last column at 2280 would need a content of 2490.
    float lastColumn = Lobby.Object.AllInChildren<SlotGameItem>().Max(tile => tile.Object.At.X);
    Assert.Equal((new Vector2(lastColumn + 210, 290), SlotDefBooks), (Lobby._ScrollRect.Content.Size, Lobby.GetSelectedSlot()));
  }

  [Fact]
  public void The_event_stands_still_and_takes_the_presses_of_the_machines_that_pass_behind_it() {
    var liveEvent = Lobby.Events.GetInChildren<SlotGameItem>()!._PlayButton;
    Vector2 place = SceneNames.Middle(liveEvent.Object);
    // Moves the first machine from 285 to 45, behind the event tile. The event must keep its place
    // on the screen and alone receive the press.
    Lobby._ScrollRect.GlideBy(new(-240, 0));
    _game.Run(1);
    Assert.Equal(place, SceneNames.Middle(liveEvent.Object));
    Assert.Equal((true, false), (HitTest.Reaches(liveEvent), HitTest.Reaches(Tile(SlotDefMultiplay)._PlayButton)));
  }

  [Fact]
  public void A_tile_rises_while_the_pointer_is_over_it() {
    TileTouch touch = Tile(SlotDefMultiplay).Object.GetInChildren<TileTouch>()!;
    // The operands run from left to right: the size is first taken with the pointer on the tile,
    // then with it moved to the corner. The .3 seconds in the helper give the tile time to grow or
    // shrink.
    Assert.True(SizeWithPointerAt(Pointer.ToPixel(SceneNames.Middle(touch.Button.Object))) > SizeWithPointerAt(Vector2.Zero));

    float SizeWithPointerAt(Vector2 pixel) {
      Pointer.Enqueue(new(InputKind.Move, pixel));
      _game.Run(.3);
      return touch.Object.LocalScale.X;
    }
  }

  [Fact]
  public void The_tile_of_the_tournaments_is_never_new() {
    StartedGame.Profile.PlayerLevel = 30;
    var tile = Lobby.Object.GetInChildren<SocialLiveOps>(inactive: true)!.Get<SlotGameItem>()!;
    // The tile may be inactive outside its event, so it is found with inactive ones included and
    // switched on by hand.
    tile.Object.Active = true;
    tile.Redraw();
    Assert.Equal((true, false), (tile.IsOpen, tile._Notification.Active));
  }

  /// <summary>
  /// Books opens at level 12: level 11 is locked, level 12 without spins is new, and one spin ends
  /// that. Multiplay has no spins either but is not marked as new.
  /// </summary>
  [Theory]
  [InlineData(SlotDefBooks, 11, 0, true, false)]
  [InlineData(SlotDefBooks, 12, 0, false, true)]
  [InlineData(SlotDefBooks, 12, 1, false, false)]
  [InlineData(SlotDefMultiplay, 12, 0, false, false)]
  public void A_tile_opens_with_its_level_and_is_new_until_its_first_spin(string slotId, int level, int spins, bool isLocked, bool isNew) {
    StartedGame.Profile.PlayerLevel = level;
    ProfileHelper.GetSlotsStats(slotId).Spins = spins;
    Lobby.Init(selectSlot: null);
    SlotGameItem tile = Tile(slotId);
    Assert.Equal((isLocked, isNew), (tile._NeedLevel.Active, tile._Notification.Active));
    tile._PlayButton.CLICK.Dispatch();
    Assert.Equal(isLocked, StartedGame.Popup is NeedLevelPopupView { MainText.Text: "You need level 12.\nKeep playing!" });
    // The press is logged once whether the tile is locked or open.
    Assert.Equal(["SlotGameItem/ItemPlayButtonClick"], _data.Logged("events.log", "button_click", "button_name"));
  }
}
