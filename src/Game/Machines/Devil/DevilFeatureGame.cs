/*
 * Takes the devil machine's duel from the spin or restart that opens it to the payout. OnEnter
 * starts Process when the spin brought the feature, and OnInit picks up a duel or a hoard left
 * from before. StartFight shows DevilPlayView, which calls Throw at the press and
 * DevilGameComplete at the confirmation; then Hit or Lose animates the result, and KillDevil ends
 * the visit. Throw settles the result in DevilRules first, so the later steps show it and pay
 * _coins.
 */
using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Machines.Devil;

/// <summary>Leads from three devils to the duel, and shows what came of it: a lost life, the devil's end, or his laughter.</summary>
public sealed class DevilFeatureGame : FeatureGame {
  private const double ResumeSeconds = .1;

  /// <summary>
  /// Null until the dice are thrown in this fight. It outlives a reopened popup and, unlike a duel
  /// rebuilt by LastThrow, still holds Coins.
  /// </summary>
  private Duel? _duel;
  /// <summary>
  /// Booked at the throw but paid with the animation: above 0 the hoard goes to the player, below 0
  /// he pays for a lost duel.
  /// </summary>
  private Due? _coins;
  private bool _isConfirmed, _blocksInput;

  public DevilJackpotComponentScript DevilJackpotComponent;
  public LifeComponentScript DevilLifeComponent;
  public DevilCharacterAnimation DevilCharacterAnimation;
  public Button DevilButton;

  public DevilFeatureGame() => Audio = new DevilFeatureAudioData();

  public DevilFeatureAudioData DevilAudio => (DevilFeatureAudioData)Audio!;

  private DevilRules Rules => (DevilRules)engine.Rules;
  private DevilFeatureGameVo devilData => Rules.Record;

  /// <summary>The player throws. From here on nothing that he does, or that happens to the game, changes the result.</summary>
  /// <param name="loadGame">Shows the throw that was made before the game ended, if there is one.</param>
  public Duel Throw(bool loadGame) {
    // A duel shown again must not be rolled twice. _duel covers a reopened popup and the record a
    // restart; when neither holds a throw, as with totals of 0 and 0, Roll follows.
    if (loadGame && (_duel ?? Rules.LastThrow()) is { } made) return _duel = made;
    _duel = Rules.Roll();
    if (_duel.Coins != 0) _coins = Ledger.Owe(_duel.Coins, _duel.Kills ? CurrencyDispatcher.DEVIL_JACKPOT : "");
    // Comes after Roll and Owe, so that the changed record and the debt are kept together before a
    // die has moved.
    Ledger.Keep(byPlayer: true);
    AnalyticsWrapper.TrackDevilFeatureGame(devilData.DevilTotalWins, devilData.PlayerTotalWins, _duel.Winner, _duel.Lives);
    return _duel;
  }

  /// <summary>The player has seen the result.</summary>
  public void DevilGameComplete() {
    (devilData.BankrotMiniGame, _isConfirmed) = (false, true);
    Ledger.Keep(byPlayer: true);
  }

  public override void Redraw() {
    DevilJackpotComponent.Init(devilData.Jackpot);
    // Roll lowers the lives at once, but an unseen result must not be given away. After a win
    // against 3 lives the record says 2, LastThrow gives 3, and Hit takes the life away later.
    int lives = devilData.BankrotMiniGame && Rules.LastThrow() is { } unseen ? unseen.Lives : devilData.HPCurrent;
    DevilLifeComponent.RefreshLife(lives, FirstSet: true, animate: true);
  }

  /// <summary>His terms are read between two spins, as the paytable is.</summary>
  protected override void OnFrame() => DevilButton.Interactable = engine.ListaBot.InfoButton.Interactable;

  protected override void OnInit() {
    long unpaid = Rules.Wake();
    Ledger.Keep();
    DevilLifeComponent.Init();
    Redraw();
    DevilCharacterAnimation.HideFinalFlare();
    DevilCharacterAnimation.DevilFace.Active = true;
    ListaTopScript.Instace.SetSkin(TopBarSkin.Non);
    DevilButton.Click.Add(OpenInfoPopUp);
    if (unpaid > 0) {
      _coins = Ledger.Owe(unpaid, CurrencyDispatcher.DEVIL_JACKPOT);
      Hold(Resume(KillDevil(unpaid)));
    } else if (devilData.BankrotMiniGame) Hold(Resume(StartFight(loadGame: true)));
  }

  protected override void OnEnter() {
    CanContinue = true;
    if (DevilRules.IsFeaturePrototype(engine.LastPrototype!)) Hold(Process());
    else DevilJackpotComponent.ReportSpin(devilData.Jackpot);
  }

  protected override void OnDeinit() {
    // Pays here as well, so that leaving before the animation does not leave the coins owed.
    _coins?.Pay();
    BlockInput(block: false);
  }

  /// <summary>The next spin opens a duel, which is "won" or "lost".</summary>
  [PlayStep("duel")]
  public static void RigDuel(string result) {
    AutomaticTest.OpenRules<DevilRules>().Rig(playerWins: result == "won");
    LevelEngineBoss.Instance.ZadelFeatureHru();
  }

  /// <summary>The devil takes what a lost duel would cost.</summary>
  [PlayStep("bankrupt")]
  private static IEnumerator TestBankrot() {
    var devil = (DevilFeatureGame)MasterEngine.Ins.featureGame!;
    long hoard = devil.devilData.Jackpot;
    devil.devilData.BankrotBet = devil.engine.Bet;
    devil._coins = Ledger.Owe(-devil.Rules.TakeBankruptcy(), reason: "");
    return devil.DevilJackpotComponent.ReportBankrot(devil._coins, hoard, devil.devilData.Jackpot);
  }

  private void OpenInfoPopUp() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<EnterToDevilView>();
  }

  private IEnumerator Resume(IEnumerator steps) {
    BlockInput(block: true);
    yield return Wait.Seconds(ResumeSeconds);
    BlockInput(block: false);
    // The duel goes on at the bet it was opened with, whatever is set now; 0 means that none was
    // recorded.
    if (devilData.BankrotMiniGame && devilData.BankrotBet > 0) engine.Bet = devilData.BankrotBet;
    yield return steps;
  }

  private IEnumerator Process() {
    var devils = engine.ShownSymbols.Where(item => engine.IsScatter(item.Type)).ToList();
    ScreenHolder.Instance.Prepare(typeof(DevilPlayView));
    foreach (var item in devils) item.Animate(customMultiplier: 0, delay: 0);
    if (devils.Count > 0) {
      DevilAudio.Hohoho.Play();
      yield return Wait.Seconds(devils[^1].GetAnimationDuration(devils.Count, customMultiplier: 0, delay: 0));
    }
    foreach (var item in devils) item.ResetAnimation();
    yield return StartFight(loadGame: false);
  }

  private IEnumerator StartFight(bool loadGame) {
    (_duel, _isConfirmed) = (null, false);
    // Closed by anything but its own buttons, the duel comes back.
    for (; !_isConfirmed; loadGame = true) {
      // From the second pass on loadGame is true, so Throw repeats a duel already made and rolls
      // only when there is none.
      ScreenHolder.Instance.ShowScreen<DevilPlayView>(view => view.SetParams(loadGame, this));
      yield return PopupWait.UntilClosed();
    }
    BlockInput(block: true);
    // A draw can't get here, since GameCompletedClick does not confirm one, so what isn't won is
    // lost.
    yield return _duel!.IsWon ? Hit(_duel) : Lose(_duel);
    BlockInput(block: false);
  }

  private IEnumerator Hit(Duel duel) {
    DevilCharacterAnimation.ShowHitAnimation();
    DevilAudio.DevilHit.Play();
    AnimationHelper.PlayAnimation(engine.Window, "Tremble");
    bool isShown = false;
    DevilLifeComponent.Set(duel.Lives - 1, () => isShown = true);
    yield return Wait.Until(() => isShown);
    if (duel.Kills) yield return KillDevil(duel.Hoard);
  }

  private IEnumerator Lose(Duel duel) {
    DevilAudio.Hohoho.Play();
    // duel.Hoard is from before the throw and the record from after it, so their difference is
    // what the hoard takes in. After a restart both are the same and _coins is null, so nothing is
    // left to pour.
    return DevilJackpotComponent.ReportBankrot(_coins, duel.Hoard, devilData.Jackpot);
  }

  private IEnumerator KillDevil(long hoard) {
    engine.TakeNoMoreSpins();
    BlockInput(block: true);
    DevilAudio.DevilKill.Play();
    AnalyticsWrapper.TrackDevilJackpot(hoard);
    AnalyticsWrapper.TrackSpinEnd("kill_devil");
    yield return DevilJackpotComponent.ShowJackpotAnimation(_coins, DevilAudio.Hoard.Play);
    BlockInput(block: false);
    // Not yielded: Leave waits for the spin to end, and this routine has to return without waiting
    // for that.
    engine.Coroutines.StartRoutine(Leave());
  }

  /// <summary>The spin ends like any other first: a level may have been reached with it.</summary>
  private IEnumerator Leave() {
    yield return Wait.While(() => engine.IsSpinUnderWay);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
  }

  private void BlockInput(bool block) {
    // Blocks overlap: StartFight blocks around KillDevil, which blocks and releases by itself.
    // Repeats are dropped here, so each block passed on is matched by one release.
    if (block == _blocksInput) return;
    _blocksInput = block;
    CanvasScalerCustom.Instance.DisableMouseEvents(block);
    ScreenHolder.Instance.HoldBackButton(this, block);
  }
}
