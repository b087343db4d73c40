/*
 * Puts the tester's layout on the game's canvas when debug mode is on, and fills the button list
 * with shortcuts for bets, coins and time. Install makes the layout; the service and the buttons
 * come through the two installer overrides. CityTools and ServiceTools append their buttons after
 * the ones listed here.
 */
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Storage.Persistent;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.City;
using Morvane.Game.Tester.Pages;

namespace Morvane.Game.Tester;

/// <summary>Brings the tester's tools into the game. Without the setting `DeveloperOptions` nothing of them is ever made.</summary>
public sealed class TesterTools : ServiceLocatorInstaller {
  public static void Install() {
    if (GameModel.debug_mode) Layouts.Create("Tester/TesterTools", CanvasScalerCustom.Instance.Object);
  }

  protected override void InstallIndependantServices() => InitializeService<PreferencesPersistenceService>().RegisterMe();

  /// <summary>Other floors add theirs with the same line.</summary>
  protected override void InstallDependantServices() {
    GuiButtonManager.AddButton("Win 15 bets", () => LevelEngineBoss.Instance.SpinFor(15));
    GuiButtonManager.AddButton("Win 100 bets", () => LevelEngineBoss.Instance.SpinFor(100));
    // Bound to the Instance of this moment, while the lambdas above look theirs up at each press.
    GuiButtonManager.AddButton("Start the feature", LevelEngineBoss.Instance.ZadelFeatureHru);
    GuiButtonManager.AddButton("A million coins", () => new PlayerCheats().Coins += 1_000_000);
    GuiButtonManager.AddButton("An hour later", () => Clock.Skip(3600));
    CityTools.AddButtons();
    ServiceTools.AddButtons();
  }
}
