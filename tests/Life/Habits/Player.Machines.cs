using Morvane.Engine.UI;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents;
using Morvane.Game.LiveEvents.Popups;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Machines.SizzlingJackpot;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Popups;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Habits;

// Which machine, for which bet, and how.
public sealed partial class Player {
  /// <summary>He sits down only with so many bets.</summary>
  private const int Reserve = 40;

  /// <summary>A visit ends when it has brought so many: some machines have no small bets.</summary>
  private const int LevelsAVisit = 4;

  /// <summary>An event wipes its progress when it ends, so its great prize takes a long evening.</summary>
  private const int Marathon = 3000;

  private bool _isReckless;

  private static string Event => GameModel.Instance.GameState.LiveOps.SlotID;

  private long Spins => Diary.Sum(Diary.Spins);

  private IEnumerable<string> OpenMachines => SlotsFactory.GetDefinitions()
    .Where(machine => machine._Category is not (ESlotCategory.LiveOps or ESlotCategory.Social) && machine._LevelNeed <= _books.Level)
    .Select(machine => machine._SlotId).Distinct();

  /// <summary>The one that he knows least; one that still owes him something counts as less known.</summary>
  private string NextMachine() => OpenMachines.MinBy(machine => Diary[Diary.Visits, machine] / (_goal.IsOwedBy(machine, Diary) ? 4 : 1))!;

  private void PlayEvent() {
    GoHome();
    string name = Event;
    if (SlotsFactory.GetDefinition(name) is not { } definition || definition._LevelNeed > _books.Level) return;
    bool isRace = name == LiveOpsConfig.Tournaments;
    if (IsThrifty) LoseAll(name);
    else if (!isRace && _goal.IsOwedBy(name, Diary)) Stay(name);
    Play(name, _goal.SpinsAVisit * (isRace && _goal.IsOwedBy(name, Diary) ? 5 : 1));
    if (isRace) {
      // Its end finds him at its machine, or elsewhere.
      if (_chance.Next(2) == 0) GoHome();
      LetItEnd(TimeSpan.FromMinutes(30));
    } else if (!IsThrifty && !_goal.IsOwedBy(name, Diary) && Diary[Diary.Popups, nameof(LiveOpsEndPopup)] < 3) LetItEnd(TimeSpan.FromDays(3));
  }

  private void LetItEnd(TimeSpan time) {
    if (Sight.Machine is { } machine) _hand.Press(machine.ListaBot.SpinButtonScript.SpinButton);
    _pc.Later(time);
    Count();
    _pc.WaitFor(() => !Manners.IsAtRest, seconds: 20);
  }

  /// <summary>At the lowest bet, until the machine has given what he has come for.</summary>
  private void Stay(string name) {
    for (long last = Spins + Marathon; Spins < last && Event == name && _goal.IsOwedBy(name, Diary) && SitDown(name) is { } machine;) {
      SetBet(machine, 0);
      while (Spins < last && IsAt(machine) && _goal.IsOwedBy(name, Diary) && machine.Bet <= _books.Coins) Spin(machine);
    }
  }

  private void Play(string name, int spins) {
    if (SitDown(name) is not { } machine) return;
    Diary.Note(Diary.Visits, name);
    var (lastSpin, lastLevel) = (Spins + spins, _books.Level + LevelsAVisit);
    for (int level = 0; Spins < lastSpin && _books.Level < lastLevel && IsAt(machine); Spin(machine)) {
      if (level != _books.Level || machine.Bet > _books.Coins) ChooseBet(machine);
      if (machine.Bet > _books.Coins) break;
      level = _books.Level;
    }
  }

  private void Spin(MasterEngine machine) {
    if (_chance.Next(15) == 0) LetItSpin(machine);
    else if (!_hand.Press(machine.ListaBot.SpinButtonScript.SpinButton) && IsAt(machine) && Manners.IsAtRest)
      throw new Finding("SPIN can't be pressed");
    Count(alsoShown: _chance.Next(20) == 0);
  }

  /// <summary>The highest bet, and every win on the cards, until a press on SPIN finds no coins.</summary>
  private void LoseAll(string name) {
    if (SitDown(name) is not { } machine) return;
    SetBet(machine, long.MaxValue);
    _isReckless = true;
    for (long last = Spins + _goal.SpinsAVisit; Spins < last && IsAt(machine) && machine.Bet <= _books.Coins; Count())
      _hand.Press(machine.ListaBot.SpinButtonScript.SpinButton);
    _isReckless = false;
    if (!IsAt(machine) || machine.Bet <= _books.Coins) return;
    Diary.Note(Diary.Deeds, "out of coins");
    Spin(machine);
  }

  private void LetItSpin(MasterEngine machine) {
    long last = Spins + 6;
    _hand.Press(machine.ListaBot.SpinButtonScript.SpinButton, seconds: 1.4);
    if (machine.IsAutoSpin) Diary.Note(Diary.Deeds, "autoplay");
    _pc.WaitFor(() => Spins >= last || machine == null || !machine.IsAutoSpin || Sight.Popup != null, seconds: 60);
  }

  /// <summary>As much as keeps his pace through the levels and as he can afford. Where a higher bet opens more of a machine, more.</summary>
  private void ChooseBet(MasterEngine machine) {
    long pace = ProfileHelper.GetExperienceNeedForNextLevel(_books.Level) / _goal.SpinsALevel;
    SetBet(machine, Math.Min(pace * (machine.collecting != null ? 3 : 1), _books.Coins / Reserve));
  }

  private void SetBet(MasterEngine machine, long wanted) {
    var bar = machine.ListaBot;
    while (Sight.Amount(bar.BetText) < wanted && Step(bar.BetPlusButton.Object.GetInChildren<Button>())) { }
    while (Sight.Amount(bar.BetText) > wanted && Step(bar.BetMinusButton)) { }

    bool Step(Button? button) {
      long before = Sight.Amount(bar.BetText);
      return button != null && _hand.Press(button, patience: .1) && Sight.Amount(bar.BetText) != before;
    }
  }

  /// <summary>Null when something has come in between, twice.</summary>
  private MasterEngine? SitDown(string name) => GoThroughLobby(name) ?? GoThroughLobby(name);

  private MasterEngine? GoThroughLobby(string name) {
    long least = name == LiveOpsConfig.Tournaments ? 0 : ProfileHelper.GetMinBetByPlayerLevel(_books.Level, name);
    if (!IsThrifty) BuyCoins(Reserve * Math.Max(least, ProfileHelper.GetExperienceNeedForNextLevel(_books.Level) / _goal.SpinsALevel));
    GoHome();
    string layout = SlotsFactory.GetDefinition(name)!._LevelPrefabId;
    var tiles = Sight.Screen!.Object.AllInChildren<SlotGameItem>();
    if (tiles.Find(tile => SlotsFactory.GetDefinition(tile._SlotId)?._LevelPrefabId == layout) is not { } tile) return null;
    _hand.ScrollTo(tile._PlayButton, height: 0);
    _hand.Press(tile._PlayButton);
    if (Door(name) is { } door) _hand.Press(door);
    _pc.WaitFor(() => Sight.Machine != null, seconds: 3);
    Count();
    return Sight.Machine;
  }

  private static bool IsAt(MasterEngine machine) => ReferenceEquals(Sight.Machine, machine);

  private Button? Door(string name) => Sight.Popup switch {
    EnterToJackpotPopupViewNew sizes =>
      (name == SlotsFactory.SlotDefSizzlingJackpotBigNew ? sizes.m_JackoptBig : sizes.m_JackoptSmall).PlayButton,
    AphroditeEnterPopup sizes => (name switch {
      SlotsFactory.SlotDefAphroditeHuge => sizes.hugeJackpot, SlotsFactory.SlotDefAphroditeMega => sizes.megaJackpot, _ => sizes.normalJackpot,
    }).PlayButton,
    SocialSelectionPopupView tournaments => tournaments.Object.AllInChildren<TournamentItemScript>()
      .MinBy(row => Diary[Diary.Spins, row.MyTournamentType])?.SelectorButton,
    _ => null,
  };
}
