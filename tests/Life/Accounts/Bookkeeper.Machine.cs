using Morvane.Engine.UI;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Tournaments.Table;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Accounts;

// The bet and the win as the bar shows them, and the prizes that a machine shows in windows of its own.
public sealed partial class Bookkeeper {
  private MasterEngine? _machine;
  private DevilJackpotComponentScript? _hoard;
  private AngelMiniWinSymbolPopUp? _miniJackpot;
  private bool _devilTakes, _devilPays;
  private long _bet, _collected, _miniJackpotShown;
  /// <summary>A tournament that is over holds its machine, with the win on the reels; that is paid when the machine closes.</summary>
  private long _held;
  /// <summary>What the spin must pay, by its reels and the paytable, or by a gamble or a video. Not known of a feature.</summary>
  private long? _due;

  private void LookAtMachine() {
    if (_held > 0 && !ReferenceEquals(Sight.Machine, _machine)) _books.AddCoins("win after a tournament's end", _held);
    _held = Sight.Machine is { featureGame: SocialFeatureGame, IsSpinUnderWay: true, IsSpinning: false } && _collected == 0 ? _due ?? 0 : 0;
    if (Sight.Machine is not { } machine) return;
    if (!ReferenceEquals(machine, _machine)) SitDownAt(machine);
    if (_hoard != null) LookAtDevil(_hoard);
    if (_miniJackpot != null) LookAtAngel(_miniJackpot);
  }

  private void SitDownAt(MasterEngine machine) {
    string name = machine.SlotsDefinition._SlotId;
    _machine = machine;
    _hoard = machine.featureGame is DevilFeatureGame devil ? devil.DevilJackpotComponent : null;
    _miniJackpot = machine.collecting is AngelCollecting angel ? angel.AngelJackpotComponent.MiniWinSymbolPopUp : null;
    _devilTakes = _devilPays = false;
    machine.OnSpinStart.Add(type => SpinStarts(machine, type));
    machine.OnCylinderStop.Add(isLast => {
      if (!isLast || machine.IsFeatureSpin) return;
      if (machine.Plan is null or AngelPlan) _due = WinOnReels(machine);
      else if (machine.Plan is { Win: > 0 } or { Spins.Count: > 0 } or { Choices.Count: > 0 }) _books.Diary.Note(Diary.Features, name);
    });
    machine.OnFeatureStart.Add(() => _due = null);
    machine.OnCollect.Add(() => _books.AddCoins("win", _collected = Sight.Amount(machine.ListaBot.WinText)));
    machine.OnSpinEnd.Add(() => {
      if (machine.IsFeatureSpin) return;
      _books.PayLevels();
      if (_due is { } due && due != _collected) throw new Finding($"the spin has shown {due:#,0} and paid {_collected:#,0}");
    });
  }

  private void SpinStarts(MasterEngine machine, SpinType type) {
    (_due, _collected) = (null, 0);
    if (!machine.HasPlannedSpin) _books.Decisions++;
    if (type == SpinType.FeaturedSpin) return;
    _books.Diary.Note(Diary.Spins, machine.SlotsDefinition._SlotId);
    _books.Stake(_bet = Sight.Amount(machine.ListaBot.BetText), isFree: type == SpinType.FreeSpinStart);
  }

  private long WinOnReels(MasterEngine machine) {
    var size = machine.SlotData.SlotStettings.Size;
    var grid = new WinPrototypeVo();
    for (int reel = 0; reel < size.x; reel++)
      for (int row = 0; row < size.y; row++) grid.SymbolTypes.Add(machine.GetValecItemScript(new(reel, row)).Type);
    var lines = new List<WinLineVo>();
    machine.Rules.CountWin(grid, lines);
    return (long)(_bet * lines.Sum(line => (decimal)line._betWinMultiplier));
  }

  private void Gambled(long result) {
    _books.Decisions++;
    _books.Diary.Note(Diary.Deeds, result == 0 ? "gamble lost" : "gamble taken");
    _due = result;
  }

  private void PressedAtMachine(Button button) {
    var thing = button.Object;
    if (thing.GetInParents<WinPopupView>() is { } win && button == win.DoubleButton) {
      long doubled = Sight.Amount(win.DoubleButtonText);
      _afterVideo = () => {
        _books.Diary.Note(Diary.Deeds, "win doubled");
        if (_due is not null) _due = doubled;
      };
    } else if (thing.GetInParents<AphroditeJackpotPopup>() is { } pearls) {
      _books.AddCoins(pearls.Symbol == null ? "Aphrodite's jackpot" : "Aphrodite's bar", Sight.Amount(pearls.jackpotTextHelper));
    } else if (Sight.Machine?.collecting is TigersCollecting tiger && button == tiger.ButtonCollectJackpot) {
      _books.AddCoins("tiger's jackpot", Sight.Amount(tiger.TigerEyeJackpotWindowText));
    } else if (thing.GetInParents<GameStartSettingsData>() != null) {
      _books.Decisions++;
    }
  }

  private void LookAtDevil(DevilJackpotComponentScript hoard) {
    bool takes = hoard.LostText.Object.ActiveInTree, pays = hoard.BackgroundDuringJackpotCounting.Active;
    if (takes && !_devilTakes) _books.AddCoins("lost duel", -Sight.Amount(hoard.LostText));
    if (pays && !_devilPays) _books.AddCoins("devil's hoard", Sight.Amount(hoard.WonText));
    if (Sight.Popup == null) (_devilTakes, _devilPays) = (takes, pays);
  }

  /// <summary>The amount is counted up, and down again while it is paid.</summary>
  private void LookAtAngel(AngelMiniWinSymbolPopUp jackpot) {
    if (jackpot.SymbolContainer.Active) _miniJackpotShown = Math.Max(_miniJackpotShown, Sight.Amount(jackpot.ConisText));
    else if (_miniJackpotShown > 0) {
      _books.AddCoins("angel's symbol", _miniJackpotShown);
      _miniJackpotShown = 0;
    }
  }
}
