using Morvane.Engine;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Tests.Game.Foundation;

public sealed class ScreenHolderTests : SmallWorld {
  private static readonly List<string> Told = [];

  private readonly ScreenHolder _screens;

  public ScreenHolderTests() {
    Write("layouts/MenuView.xml", """<MenuView><Button id="Open" size="100 50"/></MenuView>""");
    Write("layouts/CityView.xml", "<CityView/>");
    Write("layouts/FirstPopup.xml", """<FirstPopup><Panel id="FirstPanel" size="500 300"><Button id="More" size="100 50"/></Panel></FirstPopup>""");
    Write("layouts/SecondPopup.xml",
      """<SecondPopup><Panel id="SecondPanel" size="400 200"><Button id="CloseButton" size="100 50"/></Panel></SecondPopup>""");
    Write("layouts/BrokenPopup.xml", "<BrokenPopup/>");

    World.ScreenSize = new(1920, 1080);
    new SceneObject("CallBacks").Add<CallBackManager>();
    var canvas = new SceneObject("Canvas") { Size = new(960, 540) };
    canvas.Add<CanvasScalerCustom>();
    _screens = new SceneObject("ScreenHolder", canvas) { FillsParent = true }.Add<ScreenHolder>();
    _screens.PreloaderContailer = new SceneObject("Preloader", canvas) { Active = false };
    _screens.AddCustomScreenItem<MenuView>();
    _screens.AddCustomScreenItem<CityView>(initPreloader: true, createNow: false);
    _screens.SIGNAL_SCREEN_CHANGED.Add(item => Told.Add($"screen {item.Screen!.Object.Name}"));
    _screens.SIGNAL_POP_UP_CHANGED.Add(item => Told.Add($"top {item.Screen!.Object.Name}"));
    _screens.SIGNAL_CLOSE_POPUP.Add((item, all) => Told.Add($"closed {item.Screen!.Object.Name}{(all ? " with all" : "")}"));
    Told.Clear();
  }

  private static string Take() {
    string heard = string.Join(", ", Told);
    Told.Clear();
    return heard;
  }

  public abstract class Witness : ScreenView {
    public override void Init() => Told.Add($"init {Object.Name}");
    protected override void OnEnable() => Told.Add($"enable {Object.Name}");
    public override void FadeIn() => Told.Add($"in {Object.Name}");
    protected override void OnDisable() => Told.Add($"disable {Object.Name}");

    public override void FadeOut() {
      base.FadeOut();
      Told.Add($"out {Object.Name}");
    }
  }

  [ScreenViewPath("MenuView")]
  public sealed class MenuView : Witness {
    public Button Open;
    protected override void OnCreate() => Open.Click.Add(() => ScreenHolder.Instance.ShowScreen<FirstPopup>());
    public override void NavigationBackClicked() => Told.Add("back");
  }

  [ScreenViewPath("CityView")]
  public sealed class CityView : Witness;

  [ScreenViewPath("FirstPopup")]
  public sealed class FirstPopup : Witness {
    public Button More;
    protected override void OnCreate() => More.Click.Add(() => ScreenHolder.Instance.ShowScreen<SecondPopup>());
  }

  [ScreenViewPath("SecondPopup")]
  public sealed class SecondPopup : Witness {
    public Button CloseButton;
    protected override void OnCreate() => CloseButton.Click.Add(() => ScreenHolder.Instance.CloseLastPopup());
  }

  [ScreenViewPath("BrokenPopup")]
  public sealed class BrokenPopup : Witness {
    public override void FadeOut() => throw new InvalidOperationException("broken");
  }

  [ScreenViewPath("Nowhere")]
  public sealed class LostPopup : Witness;

  [Fact]
  public void A_player_opens_and_closes_nested_popups() {
    string file = ContentFolder.Path("popups.play");
    File.WriteAllText(file, """
      until Open
      click Open
      until More
      expect Open hidden
      click More
      until CloseButton
      expect FirstPanel hidden
      click CloseButton
      until More
      key Escape
      until Open
      key Escape
      """);
    _screens.ShowScreen<MenuView>();
    var play = new PlayRunner(file) { Output = TextWriter.Null };
    while (!play.IsDone) {
      World.Update();
      play.Update();
    }
    World.Update();
    Assert.Null(play.Failure);
    Assert.Equal("back", Told[^1]);
  }

  [Fact]
  public void A_view_is_prepared_before_it_is_seen() {
    _screens.ShowScreen<MenuView>();
    Assert.Equal("init MenuView, enable MenuView, in MenuView, screen MenuView", Take());

    _screens.ShowScreen<FirstPopup>(view => Told.Add($"after, open: {view.IsOpened}"));
    Assert.Equal("init FirstPopup, after, open: False, enable FirstPopup, in FirstPopup, disable MenuView, top FirstPopup", Take());
    _screens.ShowScreen<FirstPopup>(_ => Told.Add("never"));
    Assert.Equal("", Take());

    _screens.CloseLastPopup();
    Assert.Equal("out FirstPopup, disable FirstPopup, closed FirstPopup, enable MenuView", Take());
    _screens.ShowScreen<MenuView>();
    Assert.Equal("out MenuView, disable MenuView, init MenuView, enable MenuView, in MenuView", Take());
  }

  [Fact]
  public void A_popup_asked_for_again_comes_up_from_below() {
    _screens.ShowScreen<MenuView>();
    _screens.ShowScreen<FirstPopup>();
    _screens.ShowScreen<SecondPopup>();
    _screens.ShowScreen<FirstPopup>();
    Assert.Equal(2, _screens._openedPopups.Count);
    Take();
    _screens.ClosePopup<FirstPopup>();
    Assert.Equal("out FirstPopup, disable FirstPopup, closed FirstPopup, enable SecondPopup, top SecondPopup", Take());

    _screens.ShowScreen<FirstPopup>();
    Take();
    _screens.CloseAllPopups();
    Assert.Equal(
      "out FirstPopup, disable FirstPopup, closed FirstPopup with all, out SecondPopup, closed SecondPopup with all, enable MenuView", Take());
  }

  [Fact]
  public void A_heavy_screen_opens_once_behind_the_loading_picture() {
    _screens.ShowScreen<MenuView>();
    Take();
    _screens.ShowScreen<CityView>(_ => Told.Add("forgotten"));
    _screens.ShowScreen<CityView>(_ => Told.Add("wanted"));
    Assert.True(_screens.PreloaderContailer!.ActiveInTree);
    Assert.Equal("", Take());
    float cover = 0;
    for (int i = 0; i < 12; i++) {
      if (Told.Count == 0) cover = _screens.PreloaderContailer.Opacity;
      World.Update();
    }
    Assert.Equal(1, cover);   // while the screen is made, the last picture stands still
    Assert.Equal("out MenuView, disable MenuView, init CityView, wanted, enable CityView, in CityView, screen CityView", Take());
    Assert.True(_screens.PreloaderContailer.ActiveInTree);
    Frames.Wait(.3);
    Assert.False(_screens.PreloaderContailer.ActiveInTree);
  }

  [Fact]
  public void A_popup_that_came_before_its_screen_was_painted_leaves_a_cover_until_it_is() {
    _screens.ShowScreen<MenuView>();
    Frames.Wait(.5);
    _screens.ShowScreen<FirstPopup>();
    _screens.CloseLastPopup();
    Assert.False(_screens.IsLoading);

    _screens.ShowScreen<MenuView>();
    _screens.ShowScreen<FirstPopup>();
    Frames.Wait(.5);
    Assert.False(_screens.PreloaderContailer!.Active);
    _screens.CloseLastPopup();
    Assert.True(_screens.IsLoading && _screens.PreloaderContailer.Active);
    Frames.Wait(.5);
    Assert.False(_screens.PreloaderContailer.Active);
  }

  [Fact]
  public void A_popup_shows_what_lies_beneath_blurred_and_tinted() {
    List<bool> beneath = [], before = [];
    var menu = _screens.GetScreenById<MenuView>()!;
    World.Photographer = (width, _) => {
      (width == 200 ? beneath : before).Add(menu.Screen!.IsOpened && !_screens.PreloaderContailer!.Active);
      return new Picture($"{width} wide", new(960, 540));
    };
    _screens.ShowScreen<MenuView>();
    _screens.ShowLoading();
    beneath.Clear();
    before.Clear();
    _screens.ShowScreen<FirstPopup>();
    Assert.Equal([true], beneath);
    Assert.Equal([false], before);   // the player has seen the cover, and a screen beneath that isn't painted yet must not flash up
    var popup = _screens._openedPopups[^1].Screen!.Object;
    var background = popup.Children[0].Get<Image>()!;
    Assert.Equal("200 wide", background.Picture!.Name);
    Assert.Equal(.6f, background.Color.R);
    World.Photographer = null;
    _screens.CloseLastPopup();
    World.Update();
    Assert.Single(popup.Children);
  }

  [Fact]
  public void What_was_seen_before_a_popup_came_or_went_fades_away_and_takes_no_press() {
    var afterimage = _screens.Afterimage.Object;
    int pictures = 0;
    var ghosts = new List<string>();
    World.Photographer = (width, _) => {
      if (width == 200 && afterimage is { ActiveInTree: true, Opacity: > 0 }) ghosts.Add("in a backdrop");
      return new Picture($"{++pictures}", new(960, 540));
    };
    _screens.ShowScreen<MenuView>();
    Frames.Wait(.5);
    _screens.ShowScreen<SecondPopup>();
    var popup = (SecondPopup)_screens._openedPopups[0].Screen!;
    Assert.True(afterimage is { ActiveInTree: true, Opacity: 1 } && afterimage.SiblingIndex > popup.Object.SiblingIndex);
    Assert.True(HitTest.Reaches(popup.CloseButton));
    Frames.Wait(.2);
    Assert.False(afterimage.Active);
    Assert.Null(afterimage.Get<Image>()!.Picture);

    // One closes as the next one opens: the player has seen only the first.
    _screens.CloseLastPopup();
    var seen = afterimage.Get<Image>()!.Picture;
    Assert.True(HitTest.Reaches(((MenuView)_screens._currentScreenItem!.Screen!).Open));
    _screens.ShowScreen<FirstPopup>();
    Assert.Same(seen, afterimage.Get<Image>()!.Picture);
    Assert.True(afterimage.SiblingIndex > _screens._openedPopups[0].Screen!.Object.SiblingIndex);
    Assert.Empty(ghosts);

    // A screen opens under a cover, and nothing old must be there when that is gone.
    _screens.GoTo<MenuView>();
    Assert.True(_screens.IsLoading);
    Assert.False(afterimage.Active);
    World.Photographer = null;
  }

  [Fact]
  public void What_was_seen_before_does_not_fade_in_updates_that_nobody_sees() {
    World.Photographer = (_, _) => new Picture("seen", new(960, 540));
    _screens.ShowScreen<MenuView>();
    Frames.Wait(.5);
    Clock.Reset();   // to real time. A long frame has held up these updates, so they come at once
    _screens.ShowScreen<FirstPopup>();
    for (int i = 0; i < 10; i++) World.Update();
    Assert.True(_screens.Afterimage.Object.Opacity >= 1 - Clock.RealNow / .1);
    World.Photographer = null;
  }

  [Fact]
  public void A_popup_without_a_layout_is_reported_and_forgotten() {
    int reports = 0;
    Faults.Sink = (_, _) => reports++;
    _screens.ShowScreen<MenuView>();
    _screens.ShowScreen<LostPopup>();
    Faults.Sink = null;
    Assert.Equal(1, reports);
    Assert.Empty(_screens._openedPopups);
    Assert.True(_screens._currentScreenItem!.Screen!.IsOpened);
  }

  [Theory]
  [InlineData("nothing", false)]
  [InlineData("a blocker of the popup", false)]
  [InlineData("a blocker above it", true)]
  [InlineData("the blocked pointer", true)]
  [InlineData("the disabled back button", true)]
  [InlineData("a holder", true)]
  public void What_blocks_the_pointer_blocks_the_back_key(string obstacle, bool staysOpen) {
    _screens.ShowScreen<MenuView>();
    Frames.Wait(.5);
    _screens.ShowScreen<FirstPopup>();
    ScreenView popup = _screens._openedPopups[0].Screen!;
    if (obstacle.StartsWith("a blocker"))
      new SceneObject("Cover", obstacle.EndsWith("popup") ? popup.Object : _screens.Object.Parent) { Size = new(960, 540) }.Add<Blocker>();
    CanvasScalerCustom.Instance.DisableMouseEvents(obstacle == "the blocked pointer");
    _screens.DisableBackButton(obstacle == "the disabled back button");
    _screens.HoldBackButton(this, obstacle == "a holder");
    Frames.Wait(.4);
    Pointer.Enqueue(new(InputKind.Key, Key: "Escape"));
    Frames.Wait(.1);
    Assert.Equal(staysOpen, _screens._openedPopups.Contains(_screens.GetScreenIdByScreen(popup)!));
  }

  [Fact]
  public void A_second_registration_and_a_failing_opener_are_reported_and_cost_nothing() {
    var reports = new List<string>();
    Faults.Sink = (error, _) => reports.Add(error.Message);
    _screens.AddCustomScreenItem<MenuView>();
    _screens.ShowScreen<FirstPopup>(_ => throw new InvalidOperationException("no prize"));
    Faults.Sink = null;
    Assert.Equal(["this screen item exists already. ScreenId:MenuView", "no prize"], reports);
    Assert.True(_screens._openedPopups[0].Screen!.IsOpened);
  }

  [Fact]
  public void A_popup_that_comes_by_itself_takes_no_press_in_its_first_moment() {
    _screens.ShowScreen<MenuView>();
    Frames.Wait(.5);
    _screens.ShowScreen<SecondPopup>();
    Press();
    Assert.Single(_screens._openedPopups);
    Press();
    Assert.Empty(_screens._openedPopups);

    static void Press() {
      foreach (var kind in new[] { InputKind.Press, InputKind.Release }) Pointer.Enqueue(new(kind, Pointer.ToPixel(Vector2.Zero)));
      Frames.Wait(.4);
    }
  }

  [Fact]
  public void A_popup_that_fails_while_it_closes_is_reported_and_gone() {
    var reports = new List<string>();
    Faults.Sink = (error, _) => reports.Add(error.Message);
    _screens.ShowScreen<MenuView>();
    _screens.ShowScreen<BrokenPopup>();
    _screens.CloseLastPopup();
    Faults.Sink = null;
    Assert.Equal(["broken"], reports);
    Assert.Empty(_screens._openedPopups);
    Assert.True(_screens._currentScreenItem!.Screen!.IsOpened);
  }
}
