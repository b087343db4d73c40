using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Devil;

/// <summary>The duel: the player's three dice roll, then the devil's. They only show what was drawn at the press.</summary>
[ScreenViewPath("DevilPlayPopup"), Alone(Machine = SlotsFactory.SlotDefDevil)]
public sealed class DevilPlayView : ScreenView {
  private const float TableY = 40, AsideX = 280, AsideY = 230, AsideScale = .3f, ScoreY = 220;
  private static readonly Vector2 HighFires = new(-322, -383.5f), LowFires = new(-322, -410.47f), InTheHand = new(0, -600),
    HiddenScore = new(0, 340);

  private int m_CountPlayerFinish, m_CountDevilFinish;
  private bool m_LoadGame;
  private Duel? _duel;
  private DevilFeatureGame featureGame;

  public SceneObject Fires;
  public Button CloseButton, PlayButton, AgainButton, OkButton;
  public List<BouncingDie> _DicesPlayer = [], _DicesDevil = [];
  /// <summary>He challenges before the throw, and watches while the dice roll.</summary>
  public SceneObject DevilFace, DevilWatches;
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
    if (featureGame != null) Sounds.DiceAnimation.Stop();
  }

  public override bool CanClose() => false;

  protected override void OnCreate() {
    foreach (var die in _DicesPlayer) die.Die.SIGNAL_COMPLETED.Add(PlayerFinish);
    foreach (var die in _DicesDevil) die.Die.SIGNAL_COMPLETED.Add(DevilFinish);
    CloseButton.Click.Add(GameCompletedClick);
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
    m_LoadGame = false;
    if (AgainButton.Object.Active) PlayerPlay();
  }

  private void PlayerPlay() {
    ButtonClick.Report(this);
    _duel = featureGame.Throw(m_LoadGame);
    m_CountPlayerFinish = m_CountDevilFinish = 0;
    Stop();
    ShowOnly(DevilWatches, CloseButton.Object);
    PlayerScoreText.SetNumber(0);
    DevilScoreText.SetNumber(0);
    DuelScorePanel.At = HiddenScore;
    Fires.MoveTo(LowFires, .4).For(this);
    Roll(PlayerDices, _DicesPlayer, _duel.PlayerNumber, fromScale: 3.2f);
  }

  private void PlayerFinish() {
    Sounds.DiceStop.Play();
    if (++m_CountPlayerFinish != _DicesPlayer.Count) return;
    DuelScorePanel.Active = true;
    DuelScorePanel.MoveYTo(ScoreY, .5).Delay(.5).For(this);
    Count(PlayerDices, -AsideX, PlayerScoreText, _duel!.PlayerNumber);
    After(2, PlayDevil);
  }

  private void PlayDevil() => Roll(DevilDices, _DicesDevil, _duel!.DevilNumber, fromScale: 0);

  private void DevilFinish() {
    Sounds.DiceStop.Play();
    if (++m_CountDevilFinish != _DicesDevil.Count) return;
    Count(DevilDices, AsideX, DevilScoreText, _duel!.DevilNumber);
    After(3.5, ShowScore);
  }

  private void ShowScore() {
    featureGame.engine.RefreshTimeScale(isFastMode: false);
    Duel duel = _duel!;
    var (sound, figure, button, verdict) = duel switch {
      { IsDraw: true } => (Sounds.DiceDraw, DrawAnimation, AgainButton, "It's a tie. Throw again!"),
      { Kills: true } => (Sounds.DiceWin, PlayerWinAnimation, OkButton, "That was his last life. The hoard is yours!"),
      { IsWon: true } => (Sounds.DiceWin, PlayerWinAnimation, OkButton, $"The devil loses a life. {duel.Lives - 1} to go!"),
      { Coins: < 0 } =>
        (Sounds.DiceLoose, DevilWinAnimation, OkButton, $"He takes {StringHelper.FormatCurrency(-duel.Coins, prefix: true)} from you."),
      _ => (Sounds.DiceLoose, DevilWinAnimation, OkButton, "He has already taken his due."),
    };
    sound.Play();
    DevilWatches.Active = CloseButton.Object.Active = false;
    figure.Active = button.Object.Active = Verdict.Object.Active = true;
    Verdict.Text = verdict;
  }

  /// <summary>Also while the dice still roll, for a player who can't wait. A draw has to be thrown again, so its dice only hurry.</summary>
  private void GameCompletedClick() {
    ButtonClick.Report(this);
    if (_duel is null || !IsOpened) return;
    if (_duel.IsDraw) {
      featureGame.engine.RefreshTimeScale(isFastMode: true);
      return;
    }
    Close();
    featureGame.DevilGameComplete();
  }

  private void Roll(SceneObject hand, List<BouncingDie> dice, int total, float fromScale) {
    (hand.Active, hand.At, hand.LocalScale) = (true, InTheHand, new(fromScale, fromScale, 1));
    hand.MoveYTo(TableY, 1).For(this);
    hand.ScaleTo(1, .8).For(this);
    foreach (var (die, face) in dice.Zip(Randomizer.Random3Split(total))) die.Throw(face, 3 + 4 * Randomizer.Value());
    Sounds.DiceAnimation.Play();
  }

  /// <summary>The dice go up beside the score, and are counted into it.</summary>
  private void Count(SceneObject hand, float x, TextHelper score, int total) {
    Sounds.DiceAnimation.Stop();
    hand.MoveTo(new(x, AsideY), 1).Delay(1).For(this);
    hand.ScaleTo(AsideScale, 1).Delay(1).For(this);
    score.SetNumberWithAnimation(total, .5, delay: 2, Sounds.DiceCount.Play);
  }

  private void ShowOnly(SceneObject devil, SceneObject button) {
    foreach (var thing in (ReadOnlySpan<SceneObject>)[
      DevilFace, DevilWatches, PlayerWinAnimation, DevilWinAnimation, DrawAnimation, Verdict.Object, PlayerDices, DevilDices, DuelScorePanel,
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
