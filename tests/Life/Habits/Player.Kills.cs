using Morvane.Game.City.Wheel;
using Morvane.Game.Shop.Store;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Wheels;
using Morvane.Life.Proof;

namespace Morvane.Life.Habits;

// What has been decided is the player's. So the game that is killed and the one that plays on to its rest must end with the same: he
// books what the second one shows, and goes on with the first.
public sealed partial class Player {
  private bool _isKillNoted;

  private void BeKilled() {
    for (int attempt = 0; attempt < 5; attempt++) {
      if (BeginSomething() is not { } moment) continue;
      int decisions = _books.Decisions;
      _pc.NoteKill();
      _hand.Note($"killed in {moment}");
      _isKillNoted = true;
      Count();
      _isKillNoted = false;
      // A decision has come after the kill, such as the throw in a duel: the two games have parted.
      if (_books.Decisions != decisions) continue;
      _pc.Kill();
      Diary.Note(Diary.Deeds, $"killed in {moment}");
      StartGame();
      return;
    }
  }

  private string? BeginSomething() {
    switch (_chance.Next(4)) {
      case 0 when !IsThrifty:
        if (OpenShop() is not { } shop || !BackTo(shop) || Open<StoreWindowView>(shop.BuyButton) is not { } store) return null;
        return _hand.Press(store.BuyButton) ? "a purchase" : null;
      case 1:
        _pc.Later(TimeSpan.FromHours(20));
        if (!EnterCity() || Open<LuckyWheelPopUpView>(LuckyWheelButtonScript.Instance.SpinButton) is not { } wheel) return null;
        if (!_hand.Press(wheel.SpinButton, patience: 8)) return null;
        _pc.Wait(_chance.NextDouble() * 6);
        return "a wheel's turn";
      default:
        return SitDown(NextMachine()) is { } machine ? SpinUntilWorthAKill(machine) : null;
    }
  }

  /// <summary>Only the test peeps at what the spin will bring, to choose its moment.</summary>
  private string? SpinUntilWorthAKill(MasterEngine machine) {
    ChooseBet(machine);
    for (int spin = 0; spin < _goal.SpinsAVisit && IsAt(machine) && machine.Bet <= _books.Coins; spin++, Count()) {
      _hand.Press(machine.ListaBot.SpinButtonScript.SpinButton);
      bool isFeature = machine.Plan is { Win: > 0 } or { Prizes.Count: > 0 };
      if (!isFeature && (machine.WinToCome == 0 || spin < _goal.SpinsAVisit / 2)) continue;
      _pc.Wait(_chance.NextDouble() * (isFeature ? 10 : 3));
      return isFeature ? "a feature" : "a spin";
    }
    return null;
  }
}
