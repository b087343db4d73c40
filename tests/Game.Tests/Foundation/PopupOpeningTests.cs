namespace Morvane.Tests.Game.Foundation;

/// <summary>Popups whose opening goes another way than planned.</summary>
public sealed class PopupOpeningTests : SmallWorld {
  [ScreenViewPath("Made")]
  public sealed class Note : ScreenView;

  [ScreenViewPath("Hall")]
  public sealed class Hall : ScreenView;

  [Fact]
  public void A_damaged_popup_changes_nothing_and_a_light_one_hides_nothing() {
    var screens = new SceneObject("Screens").Add<ScreenHolder>();
    Write("layouts/Hall.xml", "<Hall/>");
    Write("layouts/Made.xml", "<Note><Gro");
    screens.AddCustomScreenItem<Hall>();
    screens.AddCustomScreenItem<Note>(createNow: false, isPopup: true, hideScreensUnder: false);
    screens.ShowScreen<Hall>();
    screens.ShowScreen<Note>();
    Assert.Empty(screens._openedPopups);
    Assert.Contains("Made.xml", Assert.Single(Heard));

    Make("<Note/>").Destroy();
    int closings = 0;
    screens.ShowScreen<Note>(note => note.SignalFadeOutComplete.Add(() => closings++));
    Assert.Equal(2, World.FindAll<ScreenView>().Count);
    screens.CloseLastPopup();
    screens.ShowScreen<Note>();
    screens.DestroyScreen<Note>();
    Assert.Equal((1, 0, null), (closings, screens._openedPopups.Count, screens.GetScreenById<Note>()));
  }

  [Theory, InlineData(true), InlineData(false)]
  public void A_popup_that_is_closed_before_it_is_seen_never_comes(bool waitsUnderCover) {
    var screens = new SceneObject("Screens").Add<CallBackManager>().Object.Add<ScreenHolder>();
    Make("<Note/>").Destroy();
    screens.AddCustomScreenItem<Note>(initPreloader: waitsUnderCover, isPopup: true);
    screens.ShowScreen<Note>(waitsUnderCover ? null : note => note.Close());
    screens.CloseAllPopups();
    Frames.Wait(.2);
    Assert.Empty(World.FindAll<ScreenView>());
    screens.ShowScreen<Note>();
    Frames.Wait(.2);
    Assert.Single(World.FindAll<ScreenView>());
    Assert.Equal("Made", ScreenHolder.GetPathId<Note>());
  }
}
