/*
 * Plays at random from a seed, in fits of 150 deeds, each followed by a check in ComeToSenses.
 * Play sets up the machine, the hand and the starting profile; DoAnything draws one deed at a time
 * and starts the game again when it has ended. Deeds, checks and the choice of the start all hang
 * on the one seed, so a failure can be met again by its number. A Finding from any of them ends
 * the run and is thrown on with the last notes of the hand.
 */
using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Window;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Start.Run;
using Morvane.Life.Accounts;
using Morvane.Life.Desk;
using Morvane.Life.Habits;
using Morvane.Life.Proof;

namespace Morvane.Life;

/// <summary>
/// Presses, drags and types at random, lets time jump, and ends the game at any moment. Now and then it comes to its senses: then there
/// must be a way to rest and home, nothing may have grown, and what is shown must be what is held and what the next start finds.
/// </summary>
public sealed class Monkey(string folder, int seed) {
  private const int DeedsAFit = 150;
  private static readonly string[] KeyNames = ["Escape", "Space", "Space", "Enter", "Left", "Right"];
  private static readonly Vector2[] Windows = [new(1280, 720), new(1024, 768), new(2560, 1080)];

  /// <summary>By the seed: a new player, one with nothing to bet, a rich one, and one at the far end of all tables.</summary>
  private static readonly (int Level, long Coins, long Gems)?[] Starts =
    [null, (35, 0, 5_000), (90, 50_000_000_000, 5_000_000), (1000, 9_999_999_999_999_999, 123_456_789)];

  private readonly Random _chance = new(seed);
  private readonly Diary _diary = new();
  private readonly Growth _growth = new();
  private Pc _pc;
  private Hand _hand;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>
  /// The middle of the screen is zero: at 1280 by 720, x runs from -640 to 640 and y from -360 to
  /// 360.
  /// </summary>
  private Vector2 Anywhere => World.ScreenSize * new Vector2(_chance.NextSingle() - .5f, _chance.NextSingle() - .5f);

  public void Play(int fits) {
    using var pc = _pc = new(folder, new RunOptions().SteppedFrom.AddHours(_chance.Next(9 * 24)));
    _hand = new(pc);
    var manners = new Manners(pc, _hand, _chance);
    // Looks at every update, so a balance that dips below zero for a moment in the middle of a
    // deed is caught too.
    pc.Updated += () => {
      if (Balance.Held is { Coins: < 0 } or { Gems: < 0 }) throw new Finding($"the player has {Balance.Held}");
    };
    // Seeds 0 to 3 go without the two accounts, 4 to 7 have them, and so on by fours, so that each
    // start is met both ways. It must be written before the game starts.
    if (seed / Starts.Length % 2 == 1) pc.Write("settings.json", """{ "Accounts": ["Anna", "Ben"] }""");
    try {
      // The pattern doesn't match a null entry, and then no profile is handed over.
      Start(Starts[seed % Starts.Length] is var (level, coins, gems)
        ? new() { Version = 1, SessionCounter = 9, PlayerLevel = level, SoftCurrency = coins, ExtraCurrency1 = gems } : null);
      for (int fit = 0; fit < fits; fit++) {
        for (int deed = 0; deed < DeedsAFit; deed++) DoAnything();
        ComeToSenses(manners);
      }
      pc.Stop();
    } catch (Finding finding) {
      throw new Finding($"{string.Join('\n', _hand.Last)}\nmonkey {seed}: {finding.Message}");
    }
    Console.WriteLine($"monkey {seed}: {fits * DeedsAFit:#,0} deeds in {_diary.Chapters[Diary.Popups].Count} screens, popups and machines, "
      + $"until {pc.Now:d MMMM HH:mm:ss}");
  }

  private void DoAnything() {
    // The cases are shares of a thousand. Without a machine at rest the first one falls through to
    // a single press, which then takes 560 in a thousand instead of 360. A restart takes 6, so
    // about one comes in each fit.
    switch (_chance.Next(1000)) {
      case < 200 when Sight.Machine is { } open && Manners.IsAtRest: BeLucky(open); break;
      case < 560: PressSomething(times: 1); break;
      case < 620: PressSomething(times: _chance.Next(2, 5)); break;
      case < 670: _hand.PressAt(Anywhere, _chance.NextDouble() * .4); break;
      case < 740: _hand.Drag(Anywhere, Anywhere, hold: _chance.Next(3) == 0 ? .5 : 0, rest: _chance.Next(2) * .2); break;
      case < 770: _hand.Turn(Anywhere, _chance.Next(-8, 9)); break;
      case < 890: _hand.Key(KeyNames[_chance.Next(KeyNames.Length)], _chance.Next(10) == 0 ? 1.5 : .02); break;
      case < 970: _pc.Wait(_chance.NextDouble() * 7); break;
      case < 988: Later(); break;
      case < 994: World.ScreenSize = Windows[_chance.Next(Windows.Length)]; break;
      default: Restart(isKill: _chance.Next(2) == 0); break;
    }
    _pc.Wait(_chance.Next(3) == 0 ? 0 : _chance.NextDouble() * .7);
    // A press or key may have ended the game, and the next deed needs one that runs.
    if (!_pc.IsOn) Restart(isKill: false);
    if (Sight.Machine is { } machine) _diary.Note(Diary.Popups, machine.SlotsDefinition._SlotId);
  }

  private void PressSomething(int times) {
    var things = World.FindAll<Pressable>().Where(thing => thing.InvitesPress).ToArray();
    _chance.Shuffle(things);
    // After the shuffle the first thing with a point to press is taken; with none, the deed passes
    // without a press.
    if (things.Select(Sight.PointOn).FirstOrDefault(point => point is not null) is not { } point) return;
    for (int i = 0; i < times && _pc.IsOn; i++) _hand.PressAt(point, _chance.Next(15) == 0 ? 1.5 : _chance.Next(3) * .02);
  }

  /// <summary>It never sits still for long enough to earn what is rare, so that is given to it.</summary>
  private void BeLucky(MasterEngine machine) {
    // Draws 0 to 3 each bring one kind of luck, and 4 leaves an ordinary spin.
    var (tester, luck) = (LevelEngineBoss.Instance, _chance.Next(5));
    _hand.Note($"luck {luck}");
    if (luck == 0 && machine.Rules.CollectWithNextSpin()) Ledger.Keep();
    // One point short of the next level, so that a little more experience raises it.
    if (luck == 1) Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(Profile.PlayerLevel) - 1;
    tester.TestZadelFeatureGame = luck == 2;
    tester.TestZadelNasobok = luck == 3;
    tester._testNasobok = machine.SlotData.SlotStettings.WantedMulitpliers.LastOrDefault(bets => bets <= 60);
    _hand.Press(machine.ListaBot.SpinButtonScript.SpinButton, patience: .1, seconds: _chance.Next(4) == 0 ? 1.4 : 0);
    // The two switches are set only around this press, so later spins don't inherit them.
    tester.TestZadelFeatureGame = tester.TestZadelNasobok = false;
  }

  /// <summary>From a minute to four days, with the window in the background for as long.</summary>
  private void Later() {
    // The power spreads the jumps over all sizes: a draw of 0 gives one minute, .5 about 76
    // minutes, and near 1 almost four days. Half of the jumps are thus shorter than 76 minutes.
    var time = TimeSpan.FromMinutes(Math.Pow(4 * 24 * 60, _chance.NextDouble()));
    _hand.Note($"{time} later");
    Desktop.FocusChanged.Dispatch(false);
    _pc.Later(time);
    Desktop.FocusChanged.Dispatch(true);
  }

  private void ComeToSenses(Manners manners) {
    void Rest(Action getThere, double seconds) {
      // Getting there once isn't enough: if anything stirs within the given seconds, it goes there
      // again.
      do getThere(); while (_pc.WaitFor(() => !Manners.IsAtRest, seconds));
    }
    if (_chance.Next(3) == 0) _growth.Check(() => Rest(manners.GoHome, seconds: 20));
    else Rest(manners.Settle, seconds: 6);
    var held = Balance.Held;
    // At rest three sums must agree: what is held, what is shown and what is stored.
    if (!held.IsShown || !held.Is(Balance.Stored))
      throw new Finding($"the game holds {held}, has stored {Balance.Stored} and shows {Balance.Shown}");
    if (Profile.OwedWin != 0 || Profile.Dues.Count > 0) throw new Finding($"at rest it owes {Profile.OwedWin} and {Profile.Dues.Count} prizes");
    if (_chance.Next(4) > 0) return;
    // A level-up reward still owed at the kill is expected to be in the coins after the next
    // start, so it is added before the two are compared.
    held = held with { Coins = held.Coins + Profile.OwedLevelUpReward };
    Restart(isKill: true);
    _pc.WaitFor(() => UserModel.Instance._isProfileInitialized, seconds: 30);
    // A profile that isn't ready within 30 seconds is not compared.
    if (UserModel.Instance._isProfileInitialized && !held.Is(Balance.Held))
      throw new Finding($"killed at rest with {held}, it comes back with {Balance.Held}");
  }

  private void Restart(bool isKill) {
    _hand.Note(isKill ? "kill" : "restart");
    if (isKill) {
      _pc.NoteKill();
      _pc.Kill();
    } else _pc.Stop();
    // No profile is passed here; only the first start of a run may bring one.
    Start();
  }

  private void Start(UserProfileVo? profile = null) {
    _pc.Start(_chance.Next(), profile);
    ScreenHolder.Instance.SIGNAL_SCREEN_ALOCATED.Add(view => _diary.Note(Diary.Popups, view.ScreenName));
  }
}
