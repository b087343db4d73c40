using Morvane.Engine.Input;
using Morvane.Engine.Window;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Start;

/// <summary>
/// Whoever comes back to this PC goes on with what was played elsewhere while he was away, also when the cloud brings it only after him, as long
/// as he has done nothing here since.
/// </summary>
public sealed class PlayedElsewhere : Component {
  /// <summary>Seconds without a move or a press after which nobody is there, and between two looks.</summary>
  private const double Pause = 5;

  /// <summary>Seconds after which he has left, whatever stands open, and may have played elsewhere.</summary>
  private const double LongPause = 60;

  private double _lookedAt, _lastInput;

  /// <summary>When he moved or pressed something last, by <see cref="Clock.RealNow"/>.</summary>
  private double _seenAt = double.NegativeInfinity;

  /// <summary>When he came, and how far he was then.</summary>
  private (double Time, Progress Player) _arrival;
  private bool _holdsPointer;

  private static UserModel User => UserModel.Instance;

  private static double UnixNow => (Clock.Utc - DateTime.UnixEpoch).TotalSeconds;

  private static bool IsAutoSpin => LevelScreenView.OpenMachine is var machine && machine != null && machine.IsAutoSpin;

  protected override void OnCreate() {
    Desktop.FocusChanged.Add(SendWhatWaits);
    Desktop.WokeUp.Add(WakeUp);
  }

  protected override void OnDestroy() {
    Desktop.FocusChanged.Remove(SendWhatWaits);
    Desktop.WokeUp.Remove(WakeUp);
  }

  protected override void OnFrame() {
    if (_holdsPointer) Pointer.IsBlocked = _holdsPointer = User.IsLoggingIn;
    if (_holdsPointer) return;
    double lastInput = Pointer.LastInput, pause = Clock.RealNow - _seenAt;
    bool hasMoved = lastInput > _lastInput, wasAway = pause > LongPause || pause > Pause && ScreenHolder.Instance.IsFree;
    if (pause > LongPause) Arrive();
    if (hasMoved) (_lastInput, _seenAt) = (lastInput, Clock.RealNow);
    bool hasJustLeft = IsIdleAt(Clock.UnscaledNow) && !IsIdleAt(_lookedAt);
    if (hasMoved && pause > Pause || hasJustLeft || Clock.UnscaledNow - _lookedAt > Pause) Look();
    if (User.FurtherCopy is not { } copy || !wasAway && !IsFromBefore(copy)) return;
    if (ScreenHolder.Instance.IsHeld || ScreenHolder.Instance.IsLeaving || IsAutoSpin) return;
    if (lastInput >= _lookedAt) GoOnWith(copy);
    else HoldPointer();   // the first press must not spin with the coins of yesterday
  }

  private bool IsIdleAt(double time) => time - _lastInput > Pause;

  private void Arrive() => _arrival = (UnixNow, User.UserProfileVo.Progress);

  /// <summary>He has done nothing since he came, and it was written before. What is written while he is here, somebody else plays.</summary>
  private bool IsFromBefore(CloudDatabase.UserData copy) => User.UserProfileVo.Progress.HasSameDeeds(_arrival.Player)
    && (copy.WrittenAt <= _arrival.Time || copy.WrittenAt > UnixNow);   // the other PC's clock may be ahead

  private void HoldPointer() => Pointer.IsBlocked = _holdsPointer = true;

  private void GoOnWith(CloudDatabase.UserData copy) {
    Progress before = User.UserProfileVo.Progress;
    UserModel.SignalProfileReplaced.AddOnce(() => {
      _arrival.Player = User.UserProfileVo.Progress;
      if (!before.HasSameDeeds(_arrival.Player))
        Notices.Instance.Show("WELCOME BACK", "You go on with what you played elsewhere.", Pictures.Get("services/cloud"));
    });
    // An open machine holds on to its part of the profile.
    if (LevelScreenView.OpenMachine != null) ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    else ScreenHolder.Instance.CloseAllPopups();
    User.GoOnWith(copy);
    HoldPointer();
  }

  /// <summary>The key that has woken the PC does nothing else, unless it is a guest's: his game is on this PC alone.</summary>
  private void WakeUp() {
    _seenAt = double.NegativeInfinity;
    if (!CloudDatabase.IsAnonymous && !User.IsLoggingIn && !Pointer.IsBlocked) HoldPointer();   // or it would end what another holds
    InternetChecker.Instance.SignalRefreshServerTime.AddOnce(Look);
  }

  /// <summary>The player may close the lid next.</summary>
  private static void SendWhatWaits(bool hasFocus) {
    if (!hasFocus) User.CloudDatabase.SendAtOnce(evenAfterFailure: true);
  }

  private void Look() {
    _lookedAt = Clock.UnscaledNow;
    if (IsIdleAt(_lookedAt) && !IsAutoSpin && !User.CloudDatabase.HasDeedsOf(User.UserProfileVo.Progress)) User.CloudDatabase.SendAtOnce();
    _ = User.CloudDatabase.LookElsewhere();
  }
}
