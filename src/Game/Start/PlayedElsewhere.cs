using Morvane.Engine.Input;
using Morvane.Engine.Window;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Start;

/// <summary>
/// Whoever comes back to a game that stood open goes on with what he has played at another PC meanwhile, before he does anything here. The
/// cloud is looked at while nobody is there, and when somebody comes.
/// </summary>
public sealed class PlayedElsewhere : Component {
  /// <summary>Seconds without a move or a press after which nobody is there, and between two looks.</summary>
  private const double Pause = 5;

  /// <summary>Seconds after which nothing goes on by itself any more: a gamble, a wheel or a choice that stands open waits for a press.</summary>
  private const double LongPause = 60;

  private double _lookedAt, _lastInput, _leftUntil;
  private bool _holdsPointer;

  private static UserModel User => UserModel.Instance;

  /// <summary>Nothing goes on until the player presses something. A win that waits for him has been paid to him elsewhere.</summary>
  private static bool IsAtRest {
    get {
      MasterEngine? machine = LevelScreenView.OpenMachine;
      return ScreenHolder.Instance.CanLeave && (machine == null || machine.WaitsForPress && !machine.IsAutoSpin);
    }
  }

  protected override void OnCreate() {
    Desktop.FocusChanged.Add(SendWhatWaits);
    Desktop.WokeUp.Add(LookWhenTimeIsKnown);
  }

  protected override void OnDestroy() {
    Desktop.FocusChanged.Remove(SendWhatWaits);
    Desktop.WokeUp.Remove(LookWhenTimeIsKnown);
  }

  protected override void OnFrame() {
    if (_holdsPointer) Pointer.IsBlocked = _holdsPointer = User.IsLoggingIn;
    if (_holdsPointer) return;
    double lastInput = Pointer.LastInput;
    bool hasComeBack = lastInput - _lastInput > Pause;
    if (Clock.UnscaledNow - _lastInput > LongPause) ExpectReturn();
    _lastInput = lastInput;
    if (hasComeBack || Clock.UnscaledNow - Math.Max(lastInput, _lookedAt) > Pause) Look();
    if (User.FurtherCopy is not { } copy || !IsAtRest && !IsLeft) return;
    if (lastInput >= _lookedAt) GoOnWith(copy);
    else HoldPointer();   // the first press must not spin with the coins of yesterday
  }

  private bool IsLeft {
    get {
      MasterEngine? machine = LevelScreenView.OpenMachine;
      return Clock.UnscaledNow < _leftUntil && !ScreenHolder.Instance.IsLeaving && (machine == null || !machine.IsAutoSpin);
    }
  }

  /// <summary>Whoever comes back moves the pointer first, and what he has played elsewhere may be read only then.</summary>
  private void ExpectReturn() => _leftUntil = Clock.UnscaledNow + Pause;

  private void HoldPointer() => Pointer.IsBlocked = _holdsPointer = true;

  private void GoOnWith(CloudDatabase.UserData copy) {
    Progress before = User.UserProfileVo.Progress;
    UserModel.SignalProfileReplaced.AddOnce(() => {
      if (!before.HasSameDeeds(User.UserProfileVo.Progress))
        Notices.Instance.Show("WELCOME BACK", "You go on with what you played elsewhere.", Pictures.Get("services/cloud"));
    });
    // An open machine holds on to its part of the profile.
    if (LevelScreenView.OpenMachine != null) ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    else ScreenHolder.Instance.CloseAllPopups();
    User.GoOnWith(copy);
    HoldPointer();
  }

  private void LookWhenTimeIsKnown() => InternetChecker.Instance.SignalRefreshServerTime.AddOnce(LookForWhoHasWokenIt);

  private void LookForWhoHasWokenIt() {
    ExpectReturn();
    Look();
  }

  /// <summary>The player may close the lid next.</summary>
  private static void SendWhatWaits(bool hasFocus) {
    if (!hasFocus) User.CloudDatabase.SendAtOnce();
  }

  private void Look() {
    _lookedAt = Clock.UnscaledNow;
    if (!User.CloudDatabase.HasDeedsOf(User.UserProfileVo.Progress) && IsAtRest) User.CloudDatabase.SendAtOnce();
    _ = User.CloudDatabase.LookElsewhere();
  }
}
