/*
 * Plays out a duel whose result is fixed at the press, when PlayerPlay fetches it from
 * DevilFeatureGame.Throw. SetParams must come first, as it supplies the game that the throw and
 * the sounds come from. The dice drive the sequence: the player's last die to rest leads to
 * PlayDevil, the devil's last to ShowScore, each after a pause. SkipClick cuts this short and lays
 * out the same result. A draw leads to a new throw in the same popup, while a decided duel closes
 * it and is reported to the game.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Devil;

/// <summary>The duel: the player's three dice roll, then the devil's. They only show what was drawn at the press.</summary>
[ScreenViewPath("DevilPlayPopup"), Alone(Machine = SlotsFactory.SlotDefDevil)]
public sealed class DevilPlayView : ScreenView {
  private const float TableY = 40, AsideX = 280, AsideY = 230, AsideScale = .3f, ScoreY = 220;
  /// <summary>
  /// The first four are clips of DevilWatches. A face up to 2 counts as low and from 5 as high; 3
  /// and 4 leave him watching.
  /// </summary>
  private const int Watches = 0, Laughs = 1, Sweats = 2, Curses = 3, LowFace = 2, HighFace = 5;
  private static readonly Vector2 HighFires = new(-322, -383.5f), LowFires = new(-322, -410.47f), HiddenScore = new(0, 340),
    PlayersHand = new(0, -520), DevilsHand = new(0, 190);

  /// <summary>When the dice of a throw come to rest.</summary>
  private static readonly float[] RestSeconds = [3, 3.5f, 4.6f];

  private int m_CountPlayerFinish, m_CountDevilFinish;
  private bool m_LoadGame;
  private Duel? _duel;
  private DevilFeatureGame featureGame;

  public SceneObject Fires;
  public Button CloseButton, PlayButton, AgainButton, OkButton;
  public List<BouncingDie> _DicesPlayer = [], _DicesDevil = [];
  /// <summary>He challenges before the throw, and watches while the dice roll.</summary>
  public SceneObject DevilFace;
  public AnimationBasic DevilWatches;
  public SceneObject DevilDices, PlayerDices;
  public SceneObject PlayerWinAnimation, DevilWinAnimation, DrawAnimation;
  public SceneObject DuelScorePanel;
  public TextHelper PlayerScoreText, DevilScoreText;
  /// <summary>Says what the result means.</summary>
  public Label Verdict;

  private DevilFeatureAudioData Sounds => featureGame.DevilAudio;

  /// <param name="loadGame">The duel was begun before.</param>
  public void SetParams(bool loadGame, DevilFeatureGame devil) {
    (m_LoadGame, featureGame, _duel) = (loadGame, devil, null);
    SetToDefault();
  }

  public override void SetSampleParams() =>
    SetParams(loadGame: false, MasterEngine.Ins.Object.GetInChildren<DevilFeatureGame>(inactive: true)!);

  public override void FadeIn() {
    Sounds.SoundtrackMusic.Play();
    Sounds.FeatureGame.Play();
  }

  public override void FadeOut() {
    base.FadeOut();
    Stop();
    // Sounds reads featureGame, which is null until SetParams has run.
    if (featureGame != null) Sounds.DiceAnimation.Stop();
  }

  /// <summary>
  /// Leaving goes through OkButton; CloseButton, despite its name, skips the roll.
  /// </summary>
  public override bool CanClose() => false;

  protected override void OnCreate() {
    foreach (var die in _DicesPlayer) {
      // The same face means the opposite in the two hands: a 6 of the player's makes the devil
      // sweat, one of his own makes him laugh.
      die.Die.SIGNAL_COMPLETED.Add(() => React(die, whenLow: Laughs, whenHigh: Sweats));
      die.Die.SIGNAL_COMPLETED.Add(PlayerFinish);
    }
    foreach (var die in _DicesDevil) {
      die.Die.SIGNAL_COMPLETED.Add(() => React(die, whenLow: Curses, whenHigh: Laughs));
      die.Die.SIGNAL_COMPLETED.Add(DevilFinish);
    }
    CloseButton.Click.Add(SkipClick);
    OkButton.Click.Add(GameCompletedClick);
    PlayButton.Click.Add(PlayButtonClick);
    AgainButton.Click.Add(PlayAgainButtonClick);
  }

  private void SetToDefault() {
    Stop();
    ShowOnly(DevilFace, PlayButton.Object);
    Fires.At = HighFires;
  }

  private void PlayButtonClick() {
    if (_duel is null) PlayerPlay();
  }

  private void PlayAgainButtonClick() {
    // With the flag still set, Throw would return the same draw again instead of rolling.
    m_LoadGame = false;
    if (AgainButton.Object.Active) PlayerPlay();
  }

  private void PlayerPlay() {
    ButtonClick.Report(this);
    _duel = featureGame.Throw(m_LoadGame);
    m_CountPlayerFinish = m_CountDevilFinish = 0;
    Draw(_DicesPlayer, _duel.PlayerNumber);
    Draw(_DicesDevil, _duel.DevilNumber);
    // Stop kills this view's tweens and halts the dice, so it has to come before the fires and the
    // dice are set going below.
    Stop();
    ShowOnly(DevilWatches.Object, CloseButton.Object);
    DevilWatches.PlayOnIndex(Watches, force: true);
    PlayerScoreText.SetNumber(0);
    DevilScoreText.SetNumber(0);
    DuelScorePanel.At = HiddenScore;
    Fires.MoveTo(LowFires, .4).For(this);
    Roll(PlayerDices, _DicesPlayer, PlayersHand, fromScale: 3.2f);
  }

  private void PlayerFinish() {
    Sounds.DiceStop.Play();
    // Runs for each die, and the last to rest goes on. PlayerPlay resets the counters, as a draw
    // runs the sequence again.
    if (++m_CountPlayerFinish != _DicesPlayer.Count) return;
    DuelScorePanel.Active = true;
    DuelScorePanel.MoveYTo(ScoreY, .5).Delay(.5).For(this);
    Count(PlayerDices, -AsideX, PlayerScoreText, _duel!.PlayerNumber);
    // Count waits 1 second and moves the hand aside in another, so the table is free when the
    // devil's dice come.
    After(2, PlayDevil);
  }

  private void PlayDevil() => Roll(DevilDices, _DicesDevil, DevilsHand, fromScale: .3f);

  private void DevilFinish() {
    Sounds.DiceStop.Play();
    if (++m_CountDevilFinish != _DicesDevil.Count) return;
    Count(DevilDices, AsideX, DevilScoreText, _duel!.DevilNumber);
    // The total is counted up between 2 and 2.5 seconds, which leaves a second to read it.
    After(3.5, ShowScore);
  }

  private void ShowScore() {
    Duel duel = _duel!;
    // The order of the cases matters: a win that kills is also a plain win, so it is tested first.
    // The last case is a loss with Coins at 0, as in a duel rebuilt from the record after a
    // restart.
    var (sound, figure, button, verdict) = duel switch {
      { IsDraw: true } => (Sounds.DiceDraw, DrawAnimation, AgainButton, "It's a tie. Throw again!"),
      { Kills: true } => (Sounds.DiceWin, PlayerWinAnimation, OkButton, "That was his last life. The hoard is yours!"),
      { IsWon: true } => (Sounds.DiceWin, PlayerWinAnimation, OkButton, $"The devil loses a life. {duel.Lives - 1} to go!"),
      { Coins: < 0 } =>
        (Sounds.DiceLoose, DevilWinAnimation, OkButton, $"He takes {StringHelper.FormatCurrency(-duel.Coins, prefix: true)} from you."),
      _ => (Sounds.DiceLoose, DevilWinAnimation, OkButton, "He has already taken his due."),
    };
    sound.Play();
    DevilWatches.Object.Active = CloseButton.Object.Active = false;
    figure.Active = button.Object.Active = Verdict.Object.Active = true;
    Verdict.Text = verdict;
  }

  private void GameCompletedClick() {
    // A draw can't be confirmed, because the duel is still open after it.
    if (_duel is null or { IsDraw: true } || !IsOpened) return;
    ButtonClick.Report(this);
    Close();
    featureGame.DevilGameComplete();
  }

  /// <summary>For a player who can't wait: all dice lie at once, and what they mean is still told.</summary>
  private void SkipClick() {
    if (_duel is null || !CloseButton.Object.Active) return;
    ButtonClick.Report(this);
    // A step still waiting would roll the devil's dice again after they were laid, or show the
    // result a second time.
    Forget(PlayDevil);
    Forget(ShowScore);
    Stop();
    Sounds.DiceAnimation.Stop();
    Fires.At = LowFires;
    (DuelScorePanel.Active, DuelScorePanel.At) = (true, new(0, ScoreY));
    Lay(PlayerDices, _DicesPlayer, -AsideX, PlayerScoreText, _duel!.PlayerNumber);
    Lay(DevilDices, _DicesDevil, AsideX, DevilScoreText, _duel.DevilNumber);
    ShowScore();
  }

  private static void Lay(SceneObject hand, List<BouncingDie> dice, float x, TextHelper score, int total) {
    (hand.Active, hand.At, hand.LocalScale) = (true, new(x, AsideY), new(AsideScale, AsideScale, 1));
    foreach (var die in dice) die.Show();
    score.SetNumber(total);
  }

  private static void Draw(List<BouncingDie> dice, int total) {
    // The total is drawn first and then split into faces, so the dice follow the score and not the
    // other way round.
    foreach (var (die, face) in dice.Zip(Randomizer.Random3Split(total))) die.Face = face;
  }

  private void Roll(SceneObject hand, List<BouncingDie> dice, Vector2 from, float fromScale) {
    (hand.Active, hand.At, hand.LocalScale) = (true, new(0, TableY), Vector3.One);
    int first = Randomizer.Range(0, dice.Count);
    for (int order = 0; order < dice.Count; order++) {
      // Starting at a random die varies which one rests last: with first at 2, dice 2, 0 and 1
      // rest after 3, 3.5 and 4.6 seconds. RestSeconds has three entries, so a hand can't hold
      // more dice than that.
      var die = dice[(first + order) % dice.Count];
      die.Throw(RestSeconds[order], from - die.Object.At, fromScale, isLast: order == dice.Count - 1);
    }
    Sounds.DiceAnimation.Play();
  }

  /// <summary>He feels with each die that lies.</summary>
  private void React(BouncingDie die, int whenLow, int whenHigh) {
    int face = die.Die.Number;
    DevilWatches.PlayOnIndex(face <= LowFace ? whenLow : face >= HighFace ? whenHigh : Watches, force: true);
  }

  /// <summary>The dice go up beside the score, and are counted into it.</summary>
  private void Count(SceneObject hand, float x, TextHelper score, int total) {
    Sounds.DiceAnimation.Stop();
    hand.MoveTo(new(x, AsideY), 1).Delay(1).For(this);
    hand.ScaleTo(AsideScale, 1).Delay(1).For(this);
    score.SetNumberWithAnimation(total, .5, delay: 2, Sounds.DiceCount.Play);
  }

  /// <summary>
  /// Whatever is listed goes off unless it is one of the two, so a new part that a result switches
  /// on has to be added here, or it stays visible in the next throw.
  /// </summary>
  private void ShowOnly(SceneObject devil, SceneObject button) {
    foreach (var thing in (ReadOnlySpan<SceneObject>)[
      DevilFace, DevilWatches.Object, PlayerWinAnimation, DevilWinAnimation, DrawAnimation, Verdict.Object, PlayerDices, DevilDices, DuelScorePanel,
      PlayButton.Object, AgainButton.Object, OkButton.Object, CloseButton.Object,
    ]) thing.Active = thing == devil || thing == button;
  }

  private void Stop() {
    Tweens.Kill(this);
    foreach (var die in _DicesPlayer.Concat(_DicesDevil)) die.Stop();
    PlayerScoreText.StopTweeen();
    DevilScoreText.StopTweeen();
  }
}
