using System.Collections;
using System.Diagnostics;
using System.Text.Json;
using Morvane.Engine.Play;
using Morvane.Engine.Window;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tester.Pages;

namespace Morvane.Game.Start.Run;

/// <summary>The steps that plays of all rooms need. A room marks its own with <see cref="PlayStepAttribute"/>, where they belong.</summary>
public static class PlayCommands {
  private static SceneObject? _shown;

  public static void Teach(PlayRunner play) {
    play.Steps.AddAll(typeof(PlayCommands).Assembly);
    if (play.Profile is { } file) StartWith(file);
  }

  /// <summary>Lays a profile ready for the login, and begins a new copy in the cloud: one of an earlier run may have come further.</summary>
  private static void StartWith(string file) {
    try {
      var profile = RecordJson.Read<UserProfileVo>(File.ReadAllText(file)) ?? throw new InvalidDataException("it is empty");
      CloudDatabase.DataId = Guid.NewGuid().ToString("N");
      SimpleLocalStorage.Set(UserModel.USER_PROFILE_VO_KEY, profile);
    } catch (Exception error) when (error is JsonException or IOException or InvalidDataException) {
      throw ContentException.In(file, error);
    }
  }

  /// <summary>Puts a layout above everything, to look at it alone.</summary>
  [PlayStep("show")]
  private static void Show(string layout) {
    _shown.DestroySave();
    _shown = Layouts.Create(layout, CanvasScalerCustom.Instance.Object);
    _shown.Active = true;
    _shown.MoveToLast();
  }

  /// <summary>Tells whoever has started the game with a stopwatch when its first picture was shown, and when it began to move.</summary>
  [PlayStep("start-times")]
  private static IEnumerator TellStartTimes() {
    yield return Wait.Until(() => World.FindAll<LoadGameIntroScript>() is [{ Lights.Opacity: > 0 }]);
    Console.WriteLine($"{Splash.ShownAt} {Stopwatch.GetTimestamp()}");
  }

  [PlayStep("quiet")]
  private static void BeQuiet() => Quiet.IsOn = true;

  /// <summary>The time of the world jumps ahead. Timers look at it once a second, so the step takes one.</summary>
  [PlayStep("later")]
  private static IEnumerator Later(double seconds) {
    if (seconds < 0) throw new PlayException("time doesn't run backwards");
    Clock.Skip(seconds);
    yield return Wait.Seconds(1);
  }

  [PlayStep("coins")]
  private static IEnumerator Coins(long coins) {
    yield return Login;
    new PlayerCheats().Coins = coins;
  }

  [PlayStep("gems")]
  private static IEnumerator Gems(long gems) {
    yield return Login;
    new PlayerCheats().Gems = gems;
  }

  /// <summary>The player stands at the beginning of a level, without a level-up.</summary>
  [PlayStep("level")]
  private static IEnumerator Level(int level) {
    if (level < 1) throw new PlayException("the first level is 1");
    yield return Login;
    new PlayerCheats().Level = level;
  }

  /// <summary>The next spin brings a new level.</summary>
  [PlayStep("last-spin-of-level")]
  private static void LastSpinOfLevel() {
    var profile = UserModel.Instance.UserProfileVo;
    profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(profile.PlayerLevel) - 1;
  }

  /// <summary>Opens a machine, whatever the player's level.</summary>
  [PlayStep("open")]
  private static IEnumerator Open(string machine) {
    yield return Wait.Until(() => MainContextBootstrap.IsBootstrapInicialized);
    var before = LevelScreenView.Instance.CurrentLevelEngine;
    LevelScreenView.OpenSlot(machine);
    yield return Wait.Until(() => !ReferenceEquals(LevelScreenView.Instance.CurrentLevelEngine, before));
  }

  /// <summary>Steps that change the player may stand at the top of a play: they wait for him.</summary>
  private static Wait Login => Wait.Until(() => UserModel.Instance._isProfileInitialized);
}
