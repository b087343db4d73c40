using System.Collections;
using System.Runtime.CompilerServices;
using Morvane.Engine.Play;
using Morvane.Game.App.Device;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Bonus.Gamble;

/// <summary>
/// Risks the open machine's win on the colour of up to five cards. The machine has the new win as soon as a card is drawn, so
/// that closing the game in the middle neither saves a lost stake nor loses a won one.
/// </summary>
[ScreenViewPath("DoubleWinCardsPopup")]
[Alone(Never = "it plays for a real win: force one")]
public sealed class DoubleWinCardsPopup : ScreenView {
  private const double DropSeconds = .4, LeaveSeconds = .3, LostSeconds = .95, DarkAfterDark = .04, LostPopSeconds = .2;
  private const double TopSeconds = 6, TopLeastSeconds = 2, TopCountDelay = .8, TopCountSeconds = 1.2;
  private const float AboveWindow = 560, LostFrom = 1.7f;

  /// <summary>What each rung pays.</summary>
  private long[] _doubleCoins = [];

  /// <summary>The win that was brought here, and what it is worth now.</summary>
  private long _stake, _vyhra;

  /// <summary>The guess that comes next; the first is 1.</summary>
  private int _pokusNumber;

  /// <summary>Something moves, and no press counts; the last guess was wrong.</summary>
  private bool _isTweening, _isWrongTyp;

  /// <summary>The player has seen enough of the top rung.</summary>
  private bool _hasSeenTop;

  public SceneObject Panel;
  public Button RedButton, BlackButton, CollectButton;
  public Label CollectButtonText, CreditText, WinCreditText;

  /// <summary>The rungs, the lowest first.</summary>
  public List<GambleItemScript> WinItemList;

  /// <summary>The cards in the order in which they are played.</summary>
  public List<CardItemScript> CardsList;

  /// <summary>Celebrates the top rung.</summary>
  public SceneObject _DoPlnaAnimacia;
  public ParticleEmitter _ParticleDoPlna;
  public TextHelper TopText;
  public Button TopButton;

  /// <summary>The verdict on a wrong guess.</summary>
  public SceneObject Lost;

  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  /// <summary>The guesses that were made.</summary>
  private int m_CounterDoubleUp => _pokusNumber - 1;

  public override void Init() {
    _stake = _vyhra = Machine.CurrentWin;
    (_pokusNumber, _isWrongTyp, _DoPlnaAnimacia.Active, Lost.Active) = (1, false, false, false);
    LockButtons(isLocked: true);
    RedrawWinItems();
    RedrawSipky();
    RedrawText();
    SkovajKarty();
    base.Init();
  }

  public override void FadeIn() {
    SoundModelNew.Instance.Play("gamble_music");
    Panel.At = new(0, AboveWindow);
    Panel.MoveYTo(0, DropSeconds).Ease(Eases.OutBackBy(.6f)).OnComplete(() => StartRoutine(PridajKartu()));
  }

  public override void FadeOut() {
    base.FadeOut();
    // Whatever closed it, nothing of this gamble may go on in the next one.
    StopAllRoutines();
    Tweens.Kill(Panel);
    if (Machine != null) Machine.ListaBot.RefreshWin(withAnimation: false, timeAnim: 0);   // before the machine is seen again
  }

  public override bool CanClose() => false;

  public override void NavigationBackClicked() {
    if (_DoPlnaAnimacia.Active && TopButton.Interactable) TopButtonClick();
    else CollectButtonClick();
  }

  protected override void OnCreate() {
    RedButton.Click.Add(RedButtonClick);
    BlackButton.Click.Add(BlackButtonClick);
    CollectButton.Click.Add(CollectButtonClick);
    TopButton.Click.Add(TopButtonClick);
    TopText.SetPrefix("$");
  }

  private void RedButtonClick() => Guess(red: true);

  private void BlackButtonClick() => Guess(red: false);

  private void Guess(bool red, [CallerMemberName] string handler = "") {
    if (_isTweening || _vyhra <= 0) return;
    ButtonClick.Report(this, handler);
    StartRoutine(VylosujKartu(red));
  }

  private void CollectButtonClick() {
    if (_isTweening) return;
    ButtonClick.Report(this);
    if (m_CounterDoubleUp > 0) ReportRisk();
    ClosePopup();
  }

  private void TopButtonClick() {
    ButtonClick.Report(this);
    _hasSeenTop = true;
  }

  /// <summary>Deals the next card, or ends the gamble if there is none.</summary>
  private IEnumerator PridajKartu() {
    if (_isWrongTyp) {
      ReportRisk();
      yield return ShowLost();
      ClosePopup();
    } else if (m_CounterDoubleUp == GambleLadder.Rungs) {
      yield return VybuchaneNaMax();
    } else {
      SoundModelNew.Instance.Play(AudioConstants.RiskGame_CardAdd);
      if (m_CounterDoubleUp > 0) CardsList[m_CounterDoubleUp - 1].StepAside();
      yield return CardsList[m_CounterDoubleUp].FlyIn();
      LockButtons(isLocked: false);
    }
  }

  /// <summary>Draws the card that waits and turns it over. Nothing gives it away before its face is seen.</summary>
  private IEnumerator VylosujKartu(bool red) {
    LockButtons(isLocked: true);
    if (m_CounterDoubleUp == 0) CountGamble();
    CardItemScript card = CardsList[m_CounterDoubleUp];
    int drawn = Draw(red);
    SpocitajVyhru(isRight: CardItemScript.IsRed(drawn) == red);
    yield return card.TurnOver(drawn, rung: m_CounterDoubleUp - 1, onFaceSeen: () => {
      RedrawSipky();
      RedrawText();
      SoundModelNew.Instance.Play(_isWrongTyp ? AudioConstants.RiskGame_Incorrect : AudioConstants.RiskGame_Correct);
    });
    yield return PridajKartu();
  }

  /// <summary>Works out what a guess has made of the win, and hands that to the machine.</summary>
  private void SpocitajVyhru(bool isRight) {
    Machine.CurrentWin = _vyhra = isRight ? _doubleCoins[m_CounterDoubleUp] : 0;
    _isWrongTyp = !isRight;
    _pokusNumber++;
  }

  private Wait ShowLost() {
    CardsList[m_CounterDoubleUp - 1].Drop();
    for (int rung = 0; rung < WinItemList.Count; rung++) WinItemList[^(rung + 1)].GoDark(rung * DarkAfterDark);
    Lost.Active = true;
    Lost.LocalScale = Vector3.One;
    Lost.ScaleFrom(LostFrom, LostPopSeconds).Ease(Eases.InQuad);
    return Wait.Seconds(LostSeconds);
  }

  /// <summary>Celebrates the top rung.</summary>
  private IEnumerator VybuchaneNaMax() {
    TopText.SetNumber(_doubleCoins[^2]);
    TopText.SetNumberWithAnimation(_vyhra, TopCountSeconds, TopCountDelay);
    _hasSeenTop = TopButton.Interactable = false;
    _DoPlnaAnimacia.Active = true;
    _ParticleDoPlna.Clear();
    _ParticleDoPlna.Play();
    SoundModelNew.Instance.Play(AudioConstants.Sevens_45);
    AnalyticsWrapper.TrackDoubleRewardMax(_vyhra);
    ReportRisk();
    yield return Wait.Seconds(TopLeastSeconds);
    TopButton.Interactable = true;
    double end = Clock.Now + TopSeconds - TopLeastSeconds;
    yield return Wait.Until(() => _hasSeenTop || Clock.Now >= end);
    ClosePopup();
  }

  /// <summary>One of the four cards, whatever the guess, unless a tester has it always won.</summary>
  public static int Draw(bool red) {
    if (!LevelEngineBoss.Instance.RISK_ALWAYS_WIN) return Randomizer.Range(CardItemScript.RED1, CardItemScript.BLACK2 + 1);
    return Randomizer.Range(0, 2) + (red ? CardItemScript.RED1 : CardItemScript.BLACK1);
  }

  [PlayStep("right-guesses")]
  private static void GuessRight() => LevelEngineBoss.Instance.RISK_ALWAYS_WIN = true;

  private static void CountGamble() {
    GameModel.Instance.GameState.DoubleUpCounter++;
    GameModel.Instance.Save(instantSave: false);
  }

  private void ReportRisk() => AnalyticsWrapper.ReportRisk(ProfileHelper.GetSoftCurrency(), _stake, _vyhra, _pokusNumber);

  private void ClosePopup() {
    LockButtons(isLocked: true);
    Panel.MoveYTo(AboveWindow, LeaveSeconds).Ease(Eases.InQuad).OnComplete(Close);
  }

  private void LockButtons(bool isLocked) {
    _isTweening = isLocked;
    RedButton.Interactable = BlackButton.Interactable = CollectButton.Interactable = !isLocked;
  }

  private void RedrawWinItems() {
    _doubleCoins = GambleLadder.Of(_vyhra);
    foreach (var (rung, coins) in WinItemList.Zip(_doubleCoins)) rung.SetCoins(coins);
  }

  /// <summary>Marks the rungs that were reached, and the next.</summary>
  private void RedrawSipky() {
    foreach (var (index, rung) in WinItemList.Index()) {
      rung.SetIsActive(index < m_CounterDoubleUp && !_isWrongTyp);
      rung.PreviewMode(index == m_CounterDoubleUp && !_isWrongTyp);
    }
  }

  private void RedrawText() {
    CreditText.Text = StringHelper.FormatCurrency(ProfileHelper.GetSoftCurrency(), prefix: true);
    WinCreditText.Text = StringHelper.FormatCurrency(_vyhra, prefix: true);
    CollectButtonText.Text = _isWrongTyp ? "EXIT" : "TAKE";
  }

  /// <summary>Hides the cards, backs up.</summary>
  private void SkovajKarty() => CardsList.ForEach(card => card.Hide());
}
