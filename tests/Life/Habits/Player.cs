using Morvane.Engine.Input;
using Morvane.Game.App.Profile;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Store;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels.Popups;
using Morvane.Life.Accounts;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Habits;

/// <summary>One who plays every day, takes all that the game gives, buys now and then, and counts his money.</summary>
public sealed partial class Player {
  /// <summary>Seconds in which coins that are thrown or poured have arrived.</summary>
  private const double Flight = 15;

  private readonly Pc _pc;
  private readonly Hand _hand;
  private readonly Manners _manners;
  private readonly Books _books;
  private readonly Growth _growth;
  private readonly Random _chance;
  private readonly Goal _goal;
  private Bookkeeper? _bookkeeper;

  public Player(Pc pc, Hand hand, Books books, Growth growth, Goal goal, Random chance) {
    (_pc, _hand, _books, _growth, _goal, _chance) = (pc, hand, books, growth, goal, chance);
    _manners = new(pc, hand, chance) { Wants = Wants };
    pc.Updated += () => _bookkeeper?.Look();
    hand.LettingGo += thing => _bookkeeper?.Pressed(thing);
  }

  private Diary Diary => _books.Diary;

  /// <summary>Some offers come only to one who is out of coins, and after a purchase he never is. So he waits for the angel's.</summary>
  private bool IsThrifty => _books.Level < _goal.ThriftyUntil && Diary[Diary.Coins, "bought box"] == 0;

  public void LiveADay() {
    StartGame();
    if (_books.Level == 1) LookInAndLeave();
    foreach (int hoursAway in (int[])[4, 5]) {
      MakeTheRound();
      _growth.Check(Rest);
      BeKilled();
      GoHome();
      _pc.Later(TimeSpan.FromHours(hoursAway));
    }
    Quit();
    // Now and then he stays away for two days more.
    _pc.Later(TimeSpan.FromHours(_chance.Next(6) == 0 ? 62 : 14));
  }

  public void StartGame() {
    _bookkeeper = null;
    _pc.Start(_chance.Next());
    _bookkeeper = new(_books);
    UserModel.SignalProfileReplaced.AddOnce(() => {
      if (_books.Level == 0) _books.Open();
      _books.PayLevels();
    });
    GoHome();
  }

  public void Quit() {
    do {
      GoHome();
      _hand.Key("Escape");
      _pc.WaitFor(() => Sight.Popup is ExitGamePopupView, seconds: 10);
    } while (Sight.Popup is not ExitGamePopupView exit || !_hand.Press(exit.YesButton));
    if (_pc.IsOn) throw new Finding("the game doesn't end");
    _pc.Stop();
    Diary.Note(Diary.Deeds, "restart");
  }

  /// <summary>A little of all that leaves nothing behind, and home. Tells what is counted there.</summary>
  public Census MakeALap() {
    TakeGifts();
    OpenChests();
    VisitCity();
    foreach (string machine in OpenMachines.Take(_goal.MachinesALap).Append(Event)) Play(machine, _goal.SpinsAVisit);
    LookAtOffers();
    return _growth.Check(Rest);
  }

  private void Rest() {
    do GoHome(); while (_pc.WaitFor(() => !Manners.IsAtRest, seconds: 30));
  }

  /// <summary>On the first day: one who comes back so soon is welcomed.</summary>
  private void LookInAndLeave() {
    VisitCity();
    Quit();
    _pc.Later(TimeSpan.FromHours(4));
    StartGame();
    _pc.Wait(3);
  }

  private void MakeTheRound() {
    TakeGifts();
    OpenChests();
    VisitCity();
    Build();
    PlayEvent();
    for (int i = 0; i < _goal.MachinesARound; i++) Play(NextMachine(), _goal.SpinsAVisit);
    LookAtOffers();
  }

  /// <summary>He buys everything once, and more by his mood.</summary>
  private bool Wants(ScreenView view) => !_isKillNoted && view switch {
    StoreWindowView or HouseAdvertisementView => _chance.Next(10) > 0,
    LevelUpPopupView or WinPopupView when IsThrifty => false,
    LevelScreenView or DoubleWinCardsPopup => _isReckless || _chance.Next(12) == 0,
    SpecialOfferBuildingView or SpecialOfferGemsView or SpecialOfferAngelBoxView => true,
    OfferPopupView or PiggyPopupView or WheelPopupView =>
      !IsThrifty && (Diary[Diary.Deeds, $"bought at {view.GetType().Name}"] == 0 || view is not BestDealView && _chance.Next(6) == 0),
    _ => _chance.Next(4) == 0,
  };

  private void GoHome() {
    do {
      _manners.GoHome();
      Count(alsoShown: true);
    } while (Sight.Screen is not MainMenuScreenView);
  }

  /// <summary>Comes to rest, and compares the books with what the game holds, and perhaps with what it shows.</summary>
  private void Count(bool alsoShown = false) {
    Balance Booked() => new(_books.Coins, _books.Gems);
    bool Agrees() => Booked().Is(Balance.Held) && (!alsoShown || Balance.Held.IsShown) && _books.Level == ProfileHelper.GetPlayerLevel();
    do {
      _manners.Settle();
      if (!_pc.WaitFor(() => Agrees() || !Manners.IsAtRest, Flight)) throw new Finding(
        $"the books say {Booked()} at level {_books.Level}; the game holds {Balance.Held} at level {ProfileHelper.GetPlayerLevel()} "
        + $"({Balance.Held.Coins - _books.Coins:+#,0;-#,0;0} coins) and shows {Balance.Shown}\n{_books.LastLines()}");
    } while (!Manners.IsAtRest);
    Diary.Note(Diary.Deeds, "counted");
  }

  /// <summary>Presses a button, and gives the popup that it opens; null when something else came.</summary>
  private T? Open<T>(Pressable button) where T : ScreenView {
    if (_hand.Press(button)) _pc.WaitFor(() => Sight.Popup is T, seconds: 1);
    return Sight.Popup as T;
  }

  /// <summary>Gets past all that has opened above a popup. False when that has gone too.</summary>
  private bool BackTo(ScreenView popup) {
    _manners.Until(() => Sight.Popup == popup && !TutorialController.IsRunning || Manners.IsAtRest, "back to a popup", _manners.GetOn);
    return Sight.Popup == popup;
  }
}
