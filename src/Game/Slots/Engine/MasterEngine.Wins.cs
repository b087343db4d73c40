using Morvane.Engine;
using Morvane.Game.App.Currencies;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>
/// The money of a spin. All that it brings is owed from the moment at which the bet is taken until it is credited, however the spin
/// ends: collected, gambled, left behind or cut off by a crash. Showing a win only moves it from what is to come to what was won.
/// </summary>
public sealed partial class MasterEngine {
  private const float CountSeconds = .4f;

  private readonly List<WinLineVo> gridWins = [];
  private readonly List<Due> prizes = [];
  private long currentWin, creditedWin;

  /// <summary>The multipliers of all wins of this spin, added up.</summary>
  public float TotalWinMultiplier;

  /// <summary>The win as it was last counted, before any gamble.</summary>
  public long TotalWin;

  /// <summary>A win waits to be collected.</summary>
  public bool IsWin;

  /// <summary>What the running spin brings beyond its lines; none for most. It stays until the last of its free spins is over.</summary>
  public SpinPlan? Plan { get; private set; }

  /// <summary>What is decided and will join <see cref="CurrentWin"/> when it is shown.</summary>
  public long WinToCome { get; private set; }

  /// <summary>
  /// What the spin has won so far, or the whole feature game. Set it for what no plan could know, such as a gamble or a video; what
  /// was planned comes through <see cref="ShowGrid"/>, <see cref="ShowWins"/> and <see cref="AddWin"/>.
  /// </summary>
  public long CurrentWin {
    get => currentWin;
    set {
      currentWin = value;
      creditedWin = Math.Min(creditedWin, value);
      IsWin |= value > creditedWin;
      Protect();
    }
  }

  /// <summary>Counts the grid of this spin, adds its wins and shows them line by line. A routine can wait for the end.</summary>
  /// <param name="factor">Each line pays so many times.</param>
  public Wait ShowGrid(int factor = 1) {
    Rules.CountWin(LastPrototype!, gridWins, factor);
    return ShowWins(gridWins);
  }

  /// <summary>The same for wins that a module has counted in a way of its own.</summary>
  /// <param name="coins">What they pay, if it is rounded in a way of its own too.</param>
  /// <param name="together">All lines are seen at once, with their sum.</param>
  public Wait ShowWins(List<WinLineVo> wins, long? coins = null, bool together = false) {
    long before = currentWin;
    TotalWinMultiplier += (float)WinAmount.TotalMultiplier(wins);
    Book(coins ?? WinAmount.Coins(SpinBet, wins));
    return WinShow.Start(before, wins, together);
  }

  /// <summary>Shows a part of the plan's win that stands on no line, such as the field of a wheel.</summary>
  public void AddWin(long coins) {
    Book(coins);
    ListaBot.RefreshWin(withAnimation: true, CountSeconds);
  }

  /// <summary>Pays one of the plan's prizes, once, with coins that fly to the balance from a place of the world.</summary>
  public void PayPrize(Due prize, Vector3 from) {
    if (prize.Pay(flying: true) is > 0 and long coins) EffectHelper.Instance.FlyCoins(coins, from, ListaTopScript.Instace.GetCoinPosition());
  }

  /// <summary>The player has taken one of the plan's choices, and is owed what it brings instead of the least of them.</summary>
  public void Choose(int choice) {
    WinToCome -= Plan!.SureWin;
    Plan.Choose(choice);
    WinToCome += Plan.Win;
    Protect();
  }

  /// <summary>Adds what was won and not credited yet to the player's coins, with coins that fly from the win field.</summary>
  public void CreditWin(bool playSound = true) {
    if (TakeWin() is not (> 0 and long win)) return;
    EffectHelper.Instance.AddSoftCurrencyAnimated(
      win, ListaBot.WinText.Object.Position, ListaTopScript.Instace.GetCoinPosition(), CurrencyDispatcher.DEFAULT, playSound: playSound);
  }

  /// <summary>The grid is known and no reel has moved: from here on the player has all that it brings, whatever happens.</summary>
  internal void DecideSpin() {
    Plan = Rules.Decide(LastPrototype!);
    if (Plan is not { PaysLines: false }) WinToCome += Rules.WinOf(LastPrototype!);
    if (Plan is not null) {
      WinToCome += Plan.SureWin;
      foreach (Due prize in Plan.Prizes) prizes.Add(Ledger.Owe(prize));
    }
    Protect();
    Ledger.Keep(byPlayer: true);   // the rules may have moved a meter
  }

  /// <summary>Makes room for the next spin. What the modules have failed to show is paid all the same.</summary>
  internal void CloseAccounts() {
    long unshown = WinToCome;
    if (PayAll() || unshown > 0) Report("coins were decided but never shown");
    (CurrentWin, TotalWin, TotalWinMultiplier, IsWin, Plan) = (0, 0, 0, false, null);
    IsSpinUnderWay = false;
    Rules.Bet = Bet;
  }

  /// <summary>Tells whether a prize was among it.</summary>
  private bool PayAll() {
    (currentWin, WinToCome) = (currentWin + WinToCome, 0);
    if (TakeWin() is > 0 and long win)
      ProfileHelper.AddSoftCurrency(win, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false, animationTime: 0);
    bool wasOpen = false;
    foreach (Due prize in prizes) wasOpen |= prize.Pay() != 0;
    prizes.Clear();
    return wasOpen;
  }

  private void Book(long coins) {
    if (coins > WinToCome) Report("coins were shown that no plan had decided");
    WinToCome = Math.Max(WinToCome - coins, 0);
    TotalWin = CurrentWin += coins;
  }

  private long TakeWin() {
    long win = currentWin - creditedWin;
    creditedWin = currentWin;
    Protect();
    return win;
  }

  private void Protect() {
    long owed = currentWin - creditedWin + WinToCome;
    if (owed != UserModel.Instance.UserProfileVo.OwedWin) CrashProtection.SaveSpin(UserModel.Instance.UserProfileVo, owed);
  }

  private void Report(string error) => Faults.Report(new InvalidOperationException(error), SlotsDefinition._LevelPrefabId);
}
