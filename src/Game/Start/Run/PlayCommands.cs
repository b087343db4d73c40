using System.Globalization;
using System.Text.Json;
using Morvane.Engine.Content;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Game.Start.Run;

/// <summary>What plays can ask of this game beyond a player's clicks.</summary>
public static class PlayCommands {
  public static void Teach(PlayRunner play) {
    play.Commands["show"] = Show;
    play.Commands["open"] = LevelScreenView.OpenSlot;
    play.Commands["next"] = Next;
    play.Commands["coins"] = Own;
    play.Commands["feature"] = _ => Feature();
    if (play.Profile is { } file) StartWith(file);
  }

  /// <summary>Lays a profile ready for the login. It counts as newer than what an earlier run left behind.</summary>
  private static void StartWith(string file) {
    try {
      var profile = RecordJson.Read<UserProfileVo>(File.ReadAllText(file)) ?? throw new InvalidDataException("it is empty");
      profile.Version = 1 + (SimpleLocalStorage.Get<UserProfileVo>(UserModel.USER_PROFILE_VO_KEY)?.Version ?? 0);
      SimpleLocalStorage.Set(UserModel.USER_PROFILE_VO_KEY, profile);
    } catch (Exception error) when (error is JsonException or IOException or InvalidDataException) {
      throw ContentException.In(file, error);
    }
  }

  /// <summary>Puts a layout above everything, to look at it alone.</summary>
  private static void Show(string layout) {
    SceneObject shown = Layouts.Create(layout, CanvasScalerCustom.Instance.Object);
    shown.Active = true;
    shown.MoveToLast();
  }

  /// <summary>The player has so many coins.</summary>
  private static void Own(string coins) =>
    ProfileHelper.AddSoftCurrency(long.Parse(coins, CultureInfo.InvariantCulture) - ProfileHelper.GetSoftCurrency(), CurrencyDispatcher.DEFAULT, false, 0);

  /// <summary>The next spin of the open machine pays so many bets; 0 is a loss.</summary>
  private static void Next(string bets) {
    var tester = LevelEngineBoss.Instance;
    tester._testNasobok = float.Parse(bets, CultureInfo.InvariantCulture);
    tester.TestZadelNasobok = true;
    AfterSpin(() => tester.TestZadelNasobok = false);
  }

  /// <summary>The next spin of the open machine starts its feature game.</summary>
  private static void Feature() {
    var tester = LevelEngineBoss.Instance;
    tester.TestZadelFeatureGame = true;
    AfterSpin(() => tester.TestZadelFeatureGame = false);
  }

  private static void AfterSpin(Action end) {
    var machine = LevelScreenView.Instance == null ? null : LevelScreenView.Instance.CurrentLevelEngine;
    if (machine == null) throw new PlayException("no machine is open");
    machine.OnCylinderStop.AddOnce(_ => end());
  }
}
