/*
 * Plays the city with the pointer and the touches and checks where things stand afterwards:
 * dragging houses, scrolling, zooming, the tutorial's hold on the view, visits, and the search for
 * a free place. Most tests open the city and send events through Point and Tap, whose times decide
 * the meaning: a press held for .3 seconds picks a building up, while a quick one drags the view.
 * Positions are read from the views in the scene, and from their records where they must have been
 * saved. A few tests at the end call BuildingPositionEngine directly on plain objects and need no
 * city.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Placement;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Scenery;
using Morvane.Game.City.Streets;
using Morvane.Game.Tester.City;

namespace Morvane.Tests.Game.City;

/// <summary>The city under the pointer.</summary>
public sealed class CitySceneTests : CityTest {
  /// <summary>
  /// A point 110 above the building's origin, in world coordinates. It changes when the view
  /// scrolls or zooms, so tests that need the old place keep it in a variable.
  /// </summary>
  private static Vector2 Roof(string uniqId) => View(uniqId).Object.ToWorldPoint(new(0, 110));

  [Fact]
  public void A_dragged_building_pushes_its_neighbour_and_the_city_stays_as_it_was_left() {
    Open();
    float home = View(Saloon).PositionX();
    Vector2 start = Roof(Bank), beside = start with { X = Roof(Saloon).X + 80 };
    // Held for .3 seconds, the press picks the building up; the moves after it carry the building
    // and not the view.
    Point(InputKind.Press, start, .3);
    Point(InputKind.Move, beside, 1);
    Assert.InRange(View(Saloon).Object.At.X, home - 200, home - 50);
    // Back at the start, the neighbour must return to its old place to within a tenth, so being
    // pushed aside is not final during a drag.
    Point(InputKind.Move, start, 1);
    Assert.Equal(home, View(Saloon).Object.At.X, .1);

    // Dropped at once, while the neighbour is still on its way.
    Point(InputKind.Move, beside);
    // The tilt shows that the building is still in the hand when it is released.
    Assert.Equal(-10, View(Bank).Object.LocalTurn);
    Point(InputKind.Release, beside, 3);
    var seen = Scene._Building.ConvertAll(building => building.Object.At.X);
    // After three seconds both have settled side by side, with neither a gap nor an overlap.
    Assert.Equal(0, Scene._BuildingPositionEngine.GetSpace2(View(Bank), View(Saloon)), .1);
    Restart();
    Assert.Equal(seen, Scene._Building.ConvertAll(building => building.Object.At.X));
  }

  [Fact]
  public void A_house_lights_up_under_the_pointer_and_its_card_tells_more() {
    Open();
    for (int level = 1; level <= 3; level++) Logic.TryToUpgradeBuilding(Bank);
    Screens.CloseAllPopups();
    // Whatever the three upgrades have set going gets time to end, so that nothing lies between
    // the pointer and the house.
    Game.Run(15);
    Point(InputKind.Move, Roof(Bank), .1);
    Assert.True(View(Bank)._SpriteCore.Grade.Brightness > 1);
    Tap(Roof(Bank));
    Game.Run(1);
    SceneNames.FindVisible("_MoreInfoButton").Single().Get<Button>()!.Press();
    var info = Assert.IsType<MoreInfoBuildingPopUpView>(TopPopup);
    Assert.Contains("$140,000", info._DescriptionText.Text);   // a new bank earns 50,000
    info._CloseButton.Press();
    Assert.Null(TopPopup);
  }

  [Fact]
  public void At_the_edge_a_drag_scrolls_to_the_end_of_another_street_and_no_farther() {
    Open();
    Point(InputKind.Press, Roof(Bank), .3);
    // The point is taken before the drag moves the bank. It lies 120 higher, which is in the next
    // street, and at the right edge, where holding the building makes the view scroll on.
    var edge = new Vector2(639, Roof(Bank).Y + 120);
    Point(InputKind.Move, edge, 6);
    // The pointer has carried the building past the end of the street, where it may not stand.
    Assert.Equal(CityBuilderScene.DeployState.REJECT_RIGHT, Scene.CanDeploy(View(Bank)));
    Screens.NavigationBackClicked();   // unselects it in the middle of the drag
    Point(InputKind.Release, edge, .1);
    Assert.False(View(Bank).Glow.Enabled);
    // Let go there, it is set back so that its right side meets the end of the street: its middle
    // lies half a width before it.
    Assert.Equal((1, Scene._Layers[1].RightX - View(Bank).Width() / 2), (Record(Bank).LayerIndex, Record(Bank).LocalPositionX));
  }

  [Fact]
  public void A_quick_drag_moves_the_view_and_the_wheel_and_a_pinch_zoom_it() {
    Open();
    var start = Roof(Bank);
    Point(InputKind.Press, start);
    // The first 50 only turn the press into a drag. Of the 250 the pointer travels, the view
    // follows 200.
    Point(InputKind.Move, start + new Vector2(50, 0));
    Point(InputKind.Move, start + new Vector2(250, 0), 1);
    Point(InputKind.Release, start + new Vector2(250, 0), 1);
    Assert.Equal(start.X + 200, Roof(Bank).X, 2.0);
    Assert.False(Scene.IsSelected());

    Point(InputKind.Wheel, Vector2.Zero, 1, amount: -20);
    // Twenty steps out end at exactly one half, which gives the pinch a known scale to start from.
    Assert.Equal(.5f, Scene.GetScale());
    Touches.Set(1, Vector2.Zero);
    Touches.Set(2, new(100, 0));
    Game.Run(.1);
    // The fingers go from 100 to 500 apart, five times as far, yet the scale ends at .8 and not at
    // 2.5.
    Touches.Set(2, new(500, 0));
    Game.Run(.1);
    Assert.Equal(.8, Scene.GetScale(), .001);
    Touches.Lift(1);
    // One finger alone is no pinch: moving it must leave the scale as it is.
    Touches.Set(2, new(50, 0));
    Game.Run(.1);
    Assert.Equal(.8, Scene.GetScale(), .001);
  }

  [Fact]
  public void Without_the_rights_neither_the_view_nor_a_building_moves() {
    Open();
    Scene.EnableRights(enableUserScroller: false, enableMovingBuilding: false);
    var start = Roof(Bank);
    // The same held press and move would carry the building away in an ordinary city.
    Point(InputKind.Press, start, .3);
    Point(InputKind.Move, start + new Vector2(250, 0), .2);
    Point(InputKind.Release, start + new Vector2(250, 0), 1);
    Assert.Equal(start, Roof(Bank));
  }

  [Fact]
  public void The_tutorial_holds_a_building_in_the_middle_until_it_lets_go() {
    Open();
    // For the tutorial the building's middle is kept at the origin of the world, even while the
    // wheel zooms. Only the flag cleared below gives the scrolling back.
    var station = Scene.ShowBuilding(View("BuildingChurch-2"), defaultView: true, isTutorial: true);
    Game.Run(3);
    Point(InputKind.Wheel, Vector2.Zero, 1, amount: -5);
    Assert.InRange(station.Object.ToWorldPoint(new(0, station.Height() / 2)).Length(), 0, 1);
    Scene.IsTutorialAnim = false;
    Game.Run(.1);
    Assert.True(Scene._ScrollRect.Enabled);
  }

  [Fact]
  public void A_visited_city_is_only_looked_at_and_leaving_comes_home() {
    Open();
    Buy("BuildingSheriff");
    Game.Run(5);
    CityTools.Visit();
    Game.Run(.1);
    Tap(Roof(Bank));
    // The visited city has nine buildings, while the player's own has ten with the sheriff; that
    // tells the two apart here and after the return.
    Assert.Equal((9, false), (Scene._Building.Count, Scene.IsSelected()));
    Screens.NavigationBackClicked();
    Assert.Same(Profile.CityBuilderState, BuildingFactory.GetStorage());
    Assert.Equal(10, Scene._Building.Count);
  }

  [Fact]
  public void The_full_city_has_a_place_for_everything() {
    Open();
    CityTools.BuildAll();
    Game.Run(1);
    // The 38 buildings are those of the price table, one each; 135 is five times its 27 kinds of
    // decoration.
    Assert.Equal((38, 135), (CityHelper.GetCityInfo().Buildings, CityHelper.GetCityInfo().Decorations));
    Assert.All(Scene._Building, building => Assert.Equal(CityBuilderScene.DeployState.ALLOWED, Scene.CanDeploy(building)));
    // Collisions count only within one street and one dimension, so a bench may stand before a
    // house. Within a row an overlap of up to .6 is accepted.
    foreach (var row in Scene._Building.GroupBy(building => (building._LayerIndex, building._LayerDimenstion)))
      Assert.InRange(BuildingPositionEngine.GetBuildingCollisionInfo([.. row], null).MaxCollisionPercent, 0, .6);
  }

  [Theory, InlineData(-1), InlineData(1)]
  public void Green_steps_aside_from_a_new_door_and_stays_in_its_street(int side) {
    Open();
    Assert.True(Logic.TryToBuyBuilding("BuildingSheriff"));
    // The preview is the last of the scene's buildings, since it was added last.
    Building house = Scene._Building[^1], green = Scene._Building.Find(building => building._LayerDimenstion == LayerDimension.LayerID.DECORATION)!;
    // The index also moves the house into the street of the green, so that the two can collide.
    var street = Scene._Layers[house._LayerIndex = green._LayerIndex];
    house.SetPositionX(side < 0 ? street.LeftX : street.RightX, tweening: false);
    Scene.AlignBuildingOnStopMoving(house);
    // The green stands one unit from the middle of the house, on the side of the street's end.
    // There is no room to go on that way, so it has to pass to the other side.
    green.SetPositionX(house.PositionX() + side, tweening: false);
    Logic.AcceptBuilding._AcceptNewBuilding.Press();
    Game.Run(3);
    Assert.True(Math.Abs(green.PositionX() - house.PositionX()) > green.Width() / 2);
    Assert.Equal(CityBuilderScene.DeployState.ALLOWED, Scene.CanDeploy(green));
    // The new place must reach the record too, or the green would be back before the door after a
    // restart.
    Assert.Equal(green.PositionX(), Record(green._UniqId).LocalPositionX);
  }

  [Fact]
  public void Before_a_house_that_he_has_dragged_there_the_players_green_stays() {
    Open();
    Assert.True(Logic.TryToBuyBuilding("BuildingSheriff"));
    Game.Run(2);
    Building house = Scene._Building[^1], green = Scene._Building.Find(building => building._LayerDimenstion == LayerDimension.LayerID.DECORATION)!;
    Vector2 start = Roof(house._UniqId), goal = start + new Vector2(120, 0);
    Point(InputKind.Press, start, .3);
    Point(InputKind.Move, goal, 1);
    Point(InputKind.Release, goal, 1);
    // The house was dragged by the pointer and not set by code as in the test above. That is the
    // difference under test, so the green is put before it just the same.
    green._LayerIndex = house._LayerIndex;
    green.SetPositionX(house.PositionX() + 1, tweening: false);
    Logic.AcceptBuilding._AcceptNewBuilding.Press();
    Game.Run(3);
    Assert.Equal(house.PositionX() + 1, green.PositionX());
  }

  [Fact]
  public void The_scenery_follows_a_status_that_rises_again_while_the_spark_flies() {
    Open();
    Buy("BuildingSheriff");
    // The status jumps to the highest while the show for the sheriff's is still under way; the
    // scenery must end at the later one.
    CityTools.SetStatus(25);
    Game.Run(5);
    Assert.All(Scene.Object.AllInChildren<Strip>(), strip => Assert.EndsWith("-7", strip.Picture!.Name));
  }

  [Fact]
  public void The_picture_house_opens_the_credits() {
    Open();
    Tap(SceneNames.Middle(SceneNames.FindVisible("_PlaySlots").Single()));
    Assert.Equal("CreditsPopupView", TopPopup?.GetType().Name);
  }

  [Fact]
  public void What_is_free_of_a_stretch_is_what_no_building_covers() {
    var house = new SceneObject("House") { Size = new(100, 100) }.Add<BuildingObject>();
    var covered = BuildingPositionEngine.GetBuildingCollisionInfo(25, 125, [house]);
    var free = BuildingPositionEngine.SplitInDimension(25, 125, BuildingPositionEngine.GetAllLines([house], null))._EmptyPlaces.Single();
    // The house covers -50 to 50, so of the 100 asked for 75 stay free, from 50 to 125, with the
    // middle at 87.5. GetPositionX gives the middle of the whole stretch, 75.
    Assert.Equal((75, 75, 87.5f), (covered.GetPositionX(), covered.GetAvaibleWidth(), free.GetCenterPositionX()));
  }

  // Neighbours of 100 stand in a street from -300 to 300.
  [Theory]
  [InlineData(100, 0)]
  [InlineData(100, -100, 0f)]
  [InlineData(100, 20, -80f, 120f)]
  [InlineData(100, 0, -250f, -170f, -90f, 90f, 170f, 250f)]
  [InlineData(160, float.NaN, -250f, -170f, -90f, 90f, 170f, 250f)]
  public void A_new_building_takes_the_place_nearest_to_the_middle(float width, float place, params float[] neighbours) {
    var engine = new SceneObject("Engine").Add<BuildingPositionEngine>();
    var standing = neighbours.Select(x => new SceneObject("House") { At = new(x, 0), Size = new(100, 100) }.Add<BuildingObject>()).ToList();
    // A neighbour at 0 leaves -100 and 100 equally near, and the left one wins. Those at -80 and
    // 120 leave just -30 to 70, with its middle at 20. In the last two cases the gap is -40 to 40:
    // a width of 100 may still overlap a little and gets 0, but 160 is refused.
    var found = engine.BestPositionToBuild(width, -300, 300, standing);
    Assert.Equal(place, found._CanBuild ? found._PositionX : float.NaN);
  }

  /// <summary>
  /// Ruins are included, and the picture is looked up by the name that BuildingLooks makes of the
  /// look.
  /// </summary>
  [Fact]
  public void Every_look_has_its_picture() => Assert.DoesNotContain(
    BuildingCatalogue.Buildings.SelectMany(row =>
      row._PrefabsByBuildingLevel.Select(look => look.Value).Append(row.LookAt(1, isDestroyed: true))),
    look => !File.Exists(ContentFolder.Path($"art/{BuildingLooks.PictureOf(look)}.svg")));
}
