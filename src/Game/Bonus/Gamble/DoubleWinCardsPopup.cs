using System.Collections;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Device;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Sound;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Game.Bonus.Gamble;

/// <summary>
/// Risks the open machine's win on the colour of up to five cards. The machine has the new win as soon as a card is drawn, so
/// that closing the game in the middle neither saves a lost stake nor loses a won one.
/// </summary>
[ScreenViewPath("DoubleWinCardsPopup")]
[Alone(Never = "it plays for a real win: force one")]
public sealed class DoubleWinCardsPopup : ScreenView {
  private const double DropSeconds = .4, PauseBeforeLeaving = 1, LeaveSeconds = .8, TopSeconds = 6;
  private const float AboveWindow = 800;

  private long[] _ladder = [];
  private long _stake, _vyhra;
  private int _guessed;
  private State _state;

  public SceneObject Panel;
  public Button RedButton, BlackButton, CollectButton;
  public Label CollectButtonText, CreditText, WinCreditText;

  /// <summary>The rungs, the lowest first.</summary>
  public List<GambleItemScript> WinItemList;

  /// <summary>The cards in the order in which they are played.</summary>
  public List<CardItemScript> CardsList;

  /// <summary>Celebrates the top rung.</summary>
  public SceneObject _DoPlnaAnimacia;

  private enum State { Dealing, Guessing, Turning, TopReached, Leaving }

  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  public override void Init() {
    _stake = _vyhra = Machine.CurrentWin;
    _ladder = GambleLadder.Of(_vyhra);
    _guessed = 0;
    for (int i = 0; i < WinItemList.Count; i++) WinItemList[i].SetCoins(_ladder[i]);
    foreach (CardItemScript card in CardsList) card.Hide();
    _DoPlnaAnimacia.Active = false;
    CollectButtonText.Text = "TAKE";
    Enter(State.Dealing);
    Redraw();
    base.Init();
  }

  public override void FadeIn() {
    SoundModelNew.Instance.Play("gamble_music");
    Panel.At = new(0, AboveWindow);
    Panel.MoveYTo(0, DropSeconds).Ease(Eases.Linear).OnComplete(() => StartRoutine(Deal()));
  }

  public override void FadeOut() {
    base.FadeOut();
    // Whatever closed it, nothing of this gamble may go on in the next one.
    StopAllRoutines();
    Tweens.Kill(Panel);
  }

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => CollectButtonClick();

  protected override void OnCreate() {
    RedButton.Click.Add(RedButtonClick);
    BlackButton.Click.Add(BlackButtonClick);
    CollectButton.Click.Add(CollectButtonClick);
  }

  private void RedButtonClick() => Guess(red: true);

  private void BlackButtonClick() => Guess(red: false);

  private void Guess(bool red) {
    if (_state != State.Guessing || _vyhra <= 0) return;
    StartRoutine(TurnCard(red));
  }

  private void CollectButtonClick() {
    if (_state != State.Guessing) return;
    ButtonClick.Report(this);
    if (_guessed > 0) ReportRisk();
    Leave();
  }

  private IEnumerator Deal() {
    Enter(State.Dealing);
    SoundModelNew.Instance.Play(AudioConstants.RiskGame_CardAdd);
    if (_guessed > 0) CardsList[_guessed - 1].StepAside();
    yield return CardsList[_guessed].FlyIn();
    Enter(State.Guessing);
  }

  private IEnumerator TurnCard(bool red) {
    Enter(State.Turning);
    SoundModelNew.Instance.Play(AudioConstants.RiskGame_CardFlip);
    if (_guessed == 0) CountGamble();
    int drawn = Draw(red);
    bool isRight = CardItemScript.IsRed(drawn) == red;
    CardItemScript card = CardsList[_guessed];
    _vyhra = isRight ? _ladder[_guessed] : 0;
    _guessed++;
    Machine.CurrentWin = _vyhra;
    yield return card.TurnOver(drawn, Redraw);
    SoundModelNew.Instance.Play(isRight ? AudioConstants.RiskGame_Correct : AudioConstants.RiskGame_Incorrect);
    if (!isRight) {
      ReportRisk();
      CollectButtonText.Text = "EXIT";
      Leave();
    } else if (_guessed < GambleLadder.Rungs) {
      yield return Deal();
    } else {
      yield return CelebrateTop();
    }
  }

  private IEnumerator CelebrateTop() {
    Enter(State.TopReached);
    _DoPlnaAnimacia.Active = true;
    SoundModelNew.Instance.Play(AudioConstants.Sevens_45);
    AnalyticsWrapper.TrackDoubleRewardMax(_vyhra);
    ReportRisk();
    yield return Wait.Seconds(TopSeconds);
    Leave();
  }

  /// <summary>One of the four cards, whatever the guess, unless a tester has it always won.</summary>
  public static int Draw(bool red) {
    if (!LevelEngineBoss.Instance.RISK_ALWAYS_WIN) return Randomizer.Range(CardItemScript.RED1, CardItemScript.BLACK2 + 1);
    return Randomizer.Range(0, 2) + (red ? CardItemScript.RED1 : CardItemScript.BLACK1);
  }

  private static void CountGamble() {
    GameModel.Instance.GameState.DoubleUpCounter++;
    GameModel.Instance.Save(instantSave: false);
  }

  private void ReportRisk() => AnalyticsWrapper.ReportRisk(ProfileHelper.GetSoftCurrency(), _stake, _vyhra, riskLevelAchieved: _guessed + 1);

  private void Leave() {
    Enter(State.Leaving);
    Panel.MoveYTo(AboveWindow, LeaveSeconds).Ease(Eases.Linear).Delay(PauseBeforeLeaving)
      .OnComplete(() => ScreenHolder.Instance.ClosePopup<DoubleWinCardsPopup>());
  }

  private void Enter(State state) {
    _state = state;
    RedButton.Interactable = BlackButton.Interactable = CollectButton.Interactable = state == State.Guessing;
  }

  private void Redraw() {
    CreditText.Text = StringHelper.FormatCurrency(ProfileHelper.GetSoftCurrency(), prefix: true);
    WinCreditText.Text = StringHelper.FormatCurrency(_vyhra, prefix: true);
    for (int i = 0; i < WinItemList.Count; i++) {
      WinItemList[i].SetIsActive(i < _guessed && _vyhra > 0);
      WinItemList[i].PreviewMode(i == _guessed && _vyhra > 0);
    }
  }
}
