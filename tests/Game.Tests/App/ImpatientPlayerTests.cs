using Morvane.Engine.Input;
using Morvane.Game.App.Currencies;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.App;

/// <summary>Someone who presses whatever can be pressed, at any moment.</summary>
public sealed class ImpatientPlayerTests {
  private const int Presses = 1500;

  [Theory]
  [InlineData(1, false)]
  [InlineData(2, true)]
  public void Pressing_everything_breaks_nothing_and_always_leads_home(int seed, bool isRich) {
    using var game = new StartedGame(quiet: false).ToMenu();
    if (isRich) {
      StartedGame.Profile.PlayerLevel = 30;
      ProfileHelper.AddSoftCurrency(100_000_000_000, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false, animationTime: 0);
    }
    var chance = new Random(seed);
    var trail = new Queue<string>();
    for (int i = 0; i < Presses; i++) {
      LevelEngineBoss.Instance.TestZadelFeatureGame = isRich && chance.Next(4) == 0 && !IsInFeature();
      Note(trail, PressSomething(chance));
      game.Run(chance.NextDouble() < .7 ? chance.NextDouble() * .5 : chance.NextDouble() * 4);
      Assert.True(game.Reports.Count == 0, $"{string.Join("\n", game.Reports)}\nafter {string.Join(", ", trail)}");
      Assert.True(ProfileHelper.GetSoftCurrency() >= 0);
    }

    LevelEngineBoss.Instance.TestZadelFeatureGame = false;

    // Whatever is open, patience and the back key lead to the menu.
    for (int i = 0; i < 600 && !IsHome(); i++) {
      PressKey(i % 3 == 2 ? "Space" : "Escape");
      game.Run(2);
    }
    Assert.True(IsHome(),
      $"stuck in {ScreenHolder.Instance._currentScreenItem!.GetPathId()}, "
      + $"{string.Join(", ", ScreenHolder.Instance._openedPopups.Select(popup => popup.GetPathId()))} after {string.Join(", ", trail)}");
  }

  private static bool IsHome() =>
    ScreenHolder.Instance._openedPopups.Count == 0 && ScreenHolder.Instance._currentScreenItem!.Screen is MainMenuScreenView;

  private static bool IsInFeature() => LevelScreenView.Instance is { CurrentLevelEngine: { } engine } && engine != null && engine.IsFeatureSpin;

  private static string PressSomething(Random chance) {
    if (chance.Next(12) == 0) return PressKey(chance.Next(2) == 0 ? "Escape" : "Space");
    var buttons = CanvasScalerCustom.Instance.Object.Top.AllInChildren<Pressable>()
      .Where(button => button is not Blocker && button.IsActiveAndEnabled && button.Object.Name != "YesButton"
      && HitTest.Find(button.TouchMiddle) == button).ToList();
    if (buttons.Count == 0) return "nothing to press";
    var chosen = buttons[chance.Next(buttons.Count)];
    var at = Pointer.ToPixel(chosen.TouchMiddle);
    Pointer.Enqueue(new(InputKind.Move, at));
    Pointer.Enqueue(new(InputKind.Press, at));
    Pointer.Enqueue(new(InputKind.Release, at));
    return $"{chosen.Object.Parent?.Name}/{chosen.Object.Name}";
  }

  private static string PressKey(string key) {
    Pointer.Enqueue(new(InputKind.Key, Key: key));
    Pointer.Enqueue(new(InputKind.KeyRelease, Key: key));
    return key;
  }

  private static void Note(Queue<string> trail, string press) {
    trail.Enqueue(press);
    if (trail.Count > 12) trail.Dequeue();
  }
}
