using Morvane.Engine.UI;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Machines.Baskets;
using Morvane.Game.Machines.ChipRunner;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Tournaments.Table;
using Morvane.Life.Desk;
using Morvane.Life.Proof;

namespace Morvane.Life.Accounts;

// The bet as the bar shows it, the win as the reels do, and the prizes that a machine shows in windows of its own.
public sealed partial class Bookkeeper {
  private MasterEngine? _machine;
  private DevilJackpotComponentScript? _hoard;
  private AngelMiniWinSymbolPopUp? _miniJackpot;
  private SlotPopup? _window;
  private bool _tigerPays, _devilTakes, _devilPays, _isFreeSpin, _gambles;
  private long _bet, _collected, _miniJackpotShown;
  /// <summary>A tournament that is over holds its machine, with the win on the reels; that is paid when the machine closes.</summary>
  private long _held;
  /// <summary>What the spin must pay, by its reels, its free spins and its bonus game, or by a gamble or a video.</summary>
  private long _due;

  private void LookAtMachine() {
    if (_held > 0 && !ReferenceEquals(Sight.Machine, _machine)) _books.AddCoins("win after a tournament's end", _held);
    _held = Sight.Machine is { featureGame: SocialFeatureGame, IsSpinUnderWay: true, IsSpinning: false } && _collected == 0 ? _due : 0;
    if (Sight.Machine is not { } machine) return;
    if (!ReferenceEquals(machine, _machine)) SitDownAt(machine);
    if (Sight.Popup is DoubleWinCardsPopup gamble && !_gambles) ExpectWin(Sight.Amount(gamble.WinCreditText));
    _gambles = Sight.Popup is DoubleWinCardsPopup || _gambles && Sight.Popup != null;
    if (_window != null && _window != SlotPopup.OnTop) WindowCloses(_window);
    _window = SlotPopup.OnTop;
    if (machine.collecting is TigersCollecting tiger) LookAtTiger(tiger);
    if (_hoard != null) LookAtDevil(_hoard);
    if (_miniJackpot != null) LookAtAngel(_miniJackpot);
  }

  private void SitDownAt(MasterEngine machine) {
    string name = machine.SlotsDefinition._SlotId;
    _machine = machine;
    _hoard = machine.featureGame is DevilFeatureGame devil ? devil.DevilJackpotComponent : null;
    _miniJackpot = machine.collecting is AngelCollecting angel ? angel.AngelJackpotComponent.MiniWinSymbolPopUp : null;
    _window = null;
    _tigerPays = _devilTakes = _devilPays = false;
    machine.OnSpinStart.Add(type => SpinStarts(machine, type));
    machine.OnCylinderStop.Add(isLast => {
      if (!isLast) return;
      Win(machine.IsFeatureSpin ? Reels.FreeSpin(machine) : Reels.Lines(machine));
      if (!machine.IsFeatureSpin && machine.Plan is { Win: > 0 } or { Spins.Count: > 0 } or { Choices.Count: > 0 })
        _books.Diary.Note(Diary.Features, name);
    });
    // A tiger's free spin is counted at its end, when the tigers have turned wild.
    machine.OnFeatureEnd.Add(() => Win(machine.featureGame is TigersFeatureGame ? Reels.Lines(machine) : Reels.Pots(machine)));
    machine.OnCollect.Add(() => {
      _collected = Sight.Amount(machine.ListaBot.WinText);
      _books.AddCoins("win", _due);
    });
    machine.OnSpinEnd.Add(() => {
      if (!machine.IsFeatureSpin) SpinEnds();
      else if (machine.featureGame is TigersFeatureGame && _isFreeSpin) Win(Reels.Lines(machine));
    });
  }

  private void Win(decimal bets) => _due += (long)(_bet * bets);

  private void SpinEnds() {
    _books.PayLevels();
    ExpectWin(_collected);
  }

  private void ExpectWin(long named) {
    if (named != _due) throw new Finding($"the spin has shown a win of {_due:#,0}, and the game makes it {named:#,0}");
  }

  private void SpinStarts(MasterEngine machine, SpinType type) {
    if (!machine.HasPlannedSpin) _books.Decisions++;
    _isFreeSpin = type == SpinType.FeaturedSpin;
    if (_isFreeSpin) return;
    (_due, _collected) = (0, 0);
    _books.Diary.Note(Diary.Spins, machine.SlotsDefinition._SlotId);
    _books.Stake(_bet = Sight.Amount(machine.ListaBot.BetText), isFree: type == SpinType.FreeSpinStart);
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
        _due = doubled;
      };
    } else if (thing.GetInParents<GameStartSettingsData>() != null) {
      _books.Decisions++;
    }
  }

  /// <summary>A window of the machine has paid what it names, whether the player has pressed its button or autoplay has.</summary>
  private void WindowCloses(SlotPopup window) {
    switch (window) {
      case ChipRunnerNewFeatureGamePopup wheel: WinBonus(wheel.WinText, wheel.ItemList.MaxBy(label => label.Object.Position.Y)!); break;
      case RezaRuzezPickBucketPopup baskets:
        WinBonus(baskets.WinCreditText, baskets.FruitContainers.Single(kind => kind.FruitImages.All(fruit => fruit.Active)).WinCreditsText);
        break;
      case AphroditeJackpotPopup pearls:
        _books.AddCoins(pearls.Symbol == null ? "Aphrodite's jackpot" : "Aphrodite's bar", Sight.Amount(pearls.jackpotTextHelper));
        break;
    }
  }

  private void LookAtTiger(TigersCollecting tiger) {
    bool pays = tiger.TigerEyeJackpotWindow.Active;
    if (_tigerPays && !pays) _books.AddCoins("tiger's jackpot", Sight.Amount(tiger.TigerEyeJackpotWindowText));
    _tigerPays = pays;
  }

  /// <param name="field">The one under the wheel's pointer, or that of the full crate. It may have room only for the first digits.</param>
  private void WinBonus(TextHelper named, Label field) {
    long prize = Sight.Amount(named);
    string[] forms = [
      StringHelper.FormatCurrency(prize, prefix: true), StringHelper.FormatShortPrize(prize), StringHelper.FormatNumberToShortString(prize),
    ];
    if (!forms.Contains(field.Text)) throw new Finding($"the bonus game has stopped at {field.Text}, and pays {prize:#,0}");
    _due += prize;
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
