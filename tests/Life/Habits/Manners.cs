/*
 * Leads the player past popups, tutorial steps and running machines until a goal is reached.
 * Settle and GoHome both loop in Until, which repeats a step until its condition holds; the usual
 * step is GetOn, which has Next choose one control and presses it. Next hands over to Answer for a
 * popup and to AtMachine for a machine. The popup being answered, the presses made on it and the
 * mind made up about it are kept from one step to the next.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.UI;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Store;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Start;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels.Popups;
using Morvane.Life.Desk;

namespace Morvane.Life.Habits;

/// <summary>How a player gets past whatever stands in his way, and home. One who doesn't get there is stuck.</summary>
public sealed class Manners(Pc pc, Hand hand, Random chance) {
  /// <summary>Seconds. The longest feature takes less.</summary>
  private const double Patience = 900;
  /// <summary>
  /// Seconds. Limits both the try at one press and the wait after it, so that GetOn soon looks
  /// again at what is on top.
  /// </summary>
  private const double Glance = .25;

  private ScreenView? _popup;
  /// <summary>
  /// Presses that went through since this popup was first noticed. One that failed isn't counted,
  /// so it is tried again.
  /// </summary>
  private int _answers;
  private bool _says;

  /// <summary>Whether he takes what a popup offers: a purchase, a video, another card. He makes up his mind once for each showing.</summary>
  public Func<ScreenView, bool> Wants { get; set; } = _ => false;

  /// <summary>Nothing runs, and nothing waits for an answer.</summary>
  public static bool IsAtRest => MainContextBootstrap.IsBootstrapInicialized && ScreenHolder.Instance.IsFree && !TutorialController.IsRunning
    && !Pointer.IsBlocked && Sight.Machine is not { IsAutoSpin: true } && !IsOnTrial;

  /// <summary>
  /// A building in preview still waits to be accepted. That counts as unrest, so Settle goes on
  /// until Next has accepted it.
  /// </summary>
  private static bool IsOnTrial => Sight.Screen is CityBuilderScreenView city && city.CityBuilderGameLogic.IsPreviewMode();

  public void Settle() => Until(() => IsAtRest, "to rest", GetOn);

  public void GoHome() => Until(() => IsAtRest && Sight.Screen is MainMenuScreenView, "home", () => {
    if (!IsAtRest) GetOn();
    else hand.Press(Sight.Screen is CityBuilderScreenView city ? city.SlotsButton : ListaTopScript.Instace.BackButton, patience: 1);
  });

  /// <summary>
  /// Forgetting the popup makes GetOn ask Wants again about one that was already open. The limit is
  /// 900 seconds of the game's clock, and a game that has gone off ends the wait at once with the
  /// same finding.
  /// </summary>
  public void Until(Func<bool> isThere, string goal, Action step) {
    _popup = null;
    for (double end = Clock.UnscaledNow + Patience; !isThere(); pc.Update()) {
      if (Clock.UnscaledNow > end || !pc.IsOn) throw new Finding($"stuck on the way {goal}, at {Sight.Where}; there is to press: "
        + string.Join(", ", Sight.Usable<Pressable>().Select(thing => Sight.PathOf(thing.Object))));
      step();
    }
  }

  /// <summary>Does one thing that leads on, or waits a moment.</summary>
  public void GetOn() {
    // Wants is asked only when the popup on top has changed. Asking at each step could change the
    // answer halfway through an offer.
    if (Sight.Popup != _popup) (_popup, _answers, _says) = (Sight.Popup, 0, Sight.Popup is { } popup && Wants(popup));
    if (Next() is { } thing && hand.Press(thing, patience: Glance)) _answers++;
    pc.WaitFor(() => IsAtRest, Glance);
  }

  /// <summary>
  /// The order follows what lies on top: a tutorial's window takes the press before a popup, and a
  /// popup before the screen beneath it. Null means that there is nothing to press and GetOn just
  /// waits.
  /// </summary>
  private Pressable? Next() {
    if (TutorialController.IsRunning && World.FindAll<RectView>().Find(step => step.IsOpen) is { } step) return step._ClickAbleArea;
    if (_popup != null) return Answer(_popup);
    if (Sight.Screen is LoadGameLoginScript door) return door.GuestButton;
    if (IsOnTrial) return CityBuilderGameLogic.Instance.AcceptBuilding._AcceptNewBuilding;
    return Sight.Machine is { } machine ? AtMachine(machine) : null;
  }

  private Pressable? AtMachine(MasterEngine machine) {
    var (spin, gamble) = (machine.ListaBot.SpinButtonScript.SpinButton, machine.ListaBot.RiskButton.RiskButton);
    // A resting machine gets no press, since that would start a spin nobody asked for.
    if (machine.IsAtRest && !machine.IsAutoSpin) return null;
    // A window of the machine's own covers or hides the button.
    if (!spin.IsActiveAndEnabled || !HitTest.Reaches(spin)) return AnyOf(Sight.Usable<Button>());
    // Here Wants is asked about the screen, and anew at each step, unlike for a popup.
    if (gamble.IsActiveAndEnabled && Wants(Sight.Screen!)) return gamble;
    // A press into a running spin hurries it; one that comes just too late would start the next.
    return machine.WaitsForPress || machine.IsSpinning || machine.IsAutoSpin ? spin : null;
  }

  /// <summary>
  /// A wanted video gets no press, so it runs to its end. Who doesn't want another card collects
  /// one time in four and otherwise picks a colour, 3/8 each; who does never collects here. A
  /// wanted wheel is spun once and then closed, but any wheel without an active close button is
  /// spun. Other offers get at most two presses before the way out is taken.
  /// </summary>
  private Pressable? Answer(ScreenView popup) => popup switch {
    HouseAdvertisementView video => _says ? null : video.CloseButton,
    StoreWindowView store => _says ? store.BuyButton : store.CloseButton,
    ExitGamePopupView exit => exit.NoButton,
    DoubleWinCardsPopup cards => !_says && chance.Next(4) == 0 ? cards.CollectButton
      : chance.Next(2) == 0 ? cards.BlackButton : cards.RedButton,
    WheelPopupView wheel => _says && _answers == 0 || !wheel.CloseButton.Object.Active ? wheel.SpinButton : wheel.CloseButton,
    _ when _says && Offer(popup) is { IsActiveAndEnabled: true } offer && _answers < 2 => offer,
    _ => WayOut(popup),
  };

  private Button? Offer(ScreenView popup) => popup switch {
    SingleOfferView offer => offer.BuyButton,
    Choose3View three => chance.Next(2) == 0 ? three.BuyStarterButton : three.BuyPopularButton,
    PiggyPopupView piggy => piggy.BuyButton,
    LevelUpPopupView level => level.DoubleButton,
    WinPopupView win => win.DoubleButton,
    LevelUpUnlockSlotView machine => machine.TryItButton,
    LevelUpUnlockBuildingView building => building.GoToCityButton,
    FreeCoinsPrompt<MainMenuScreenView> prompt => prompt.CollectFreeButton,
    FreeCoinsPrompt<CityBuilderScreenView> prompt => prompt.CollectFreeButton,
    _ => null,
  };

  /// <summary>The cross, else the main button, else whatever there is.</summary>
  private Button? WayOut(ScreenView popup) {
    // The cross is returned even while it can't be pressed yet; the press then fails and the next
    // step tries again. Only without a cross are the buttons narrowed to those that can be
    // pressed.
    var buttons = popup.Object.AllInChildren<Button>();
    if (buttons.Find(button => button.Object.Name.Contains("Close", StringComparison.OrdinalIgnoreCase) || button.Object.Name == "_NoButton")
      is { } cross) return cross;
    buttons = buttons.FindAll(Sight.CanPress);
    return buttons.Find(button => button.IsMain) ?? AnyOf(buttons);
  }

  private Button? AnyOf(List<Button> buttons) => buttons.Count == 0 ? null : buttons[chance.Next(buttons.Count)];
}
