/*
 * Presses three kinds of switches twice in quick succession and checks that state and picture
 * follow each press at once, while the sliding knob ends at the right place.
 */
using Morvane.Game.Hud.Components;
using Morvane.Game.Lobby.Components;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Services.Notifications;

namespace Morvane.Tests.Game.Lobby;

public sealed class SwitchTests {
  [Fact]
  public void Two_quick_presses_leave_each_switch_as_it_was() {
    using var game = new StartedGame().ToMenu();
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
    game.Run(1);
    var options = (OptionsPopupView)StartedGame.Popup!;
    var face = options.SocialLoginButton.Get<ToggleButton>()!;
    var flag = Layouts.Create("Gallery/SmallParts").GetInChildren<HideShowPanel>()!;

    foreach (bool isOn in new[] { false, true }) {
      options.NotifButton.Press();
      face.SwitchState();
      flag._ShowHideButton.Press();
      // Far shorter than the slide of the knob may take, so the second press can meet an
      // unfinished movement. The knob's place is therefore checked only after a further .2
      // seconds.
      game.Run(.05);
      Assert.Equal((isOn, !isOn), (NotificationWrapper.NotificationsEnabled, flag._Showed));
      Assert.Equal(isOn ? face.FirstSprite : face.SecondSprite, face.Get<Image>()!.Picture);
    }
    game.Run(.2);
    Assert.Equal(options.NotifSwitch.BezecPositionOn.At, options.NotifSwitch.Bezec.At);
  }
}
