using System.Collections;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Presents the wins of a spin: a big one is celebrated first, then each line is shown once while the amount climbs.</summary>
public sealed class WinLinesAnimator(MasterEngine engine) {
  private const float CountSeconds = .4f;
  private const double PreludeSeconds = 2.1, DimSeconds = .2, LeadSeconds = .18;
  private const double LineAfterLine = .04, SumHoldSeconds = .5;
  private const float SumSeconds = .8f;
  private const int LineOrder = 999;

  /// <summary>Where more win, the others are shown together at the end: nobody watches thirty lines one by one.</summary>
  private const int MostAlone = 8;

  private static readonly Color ScatterColor = new(1, 0.92156863f, 0.015686275f);

  private readonly Vector3[] points = new Vector3[16];
  private decimal currentWin;
  private List<WinLineVo> winLines = [];
  private Routine? coroutine;
  private Action? onAnimationStart, onComplete;

  /// <summary>A celebration has named the win, which falls into the field as a whole.</summary>
  private bool isNamed;

  /// <summary>The winners rejoice, and the celebration is about to open.</summary>
  public bool IsLeadingIn { get; private set; }

  /// <summary>The symbols of all lines, line by line.</summary>
  private IEnumerable<DefaultCylinderItem> Winners => winLines.SelectMany(line => line._winningPositions).Select(engine.GetValecItemScript);

  /// <param name="currentWin">What the win field shows already.</param>
  /// <param name="winLines">Not copied: it must stay as it is for as long as the presentation runs.</param>
  /// <param name="onAnimationStart">Told when the lines begin, after a celebration.</param>
  public void CalculateWin(
    long currentWin, List<WinLineVo> winLines, EWinPopup popup, Action? onAnimationStart, Action? onComplete, bool together = false
  ) {
    (this.currentWin, this.winLines, this.onAnimationStart, this.onComplete) = (currentWin, winLines, onAnimationStart, onComplete);
    coroutine = engine.Coroutines.StartRoutine(Animate(popup, together));
  }

  /// <summary>Goes to the end at once.</summary>
  public void Skip() {
    if (coroutine is not { IsDone: false }) return;
    var complete = onComplete;
    StopAndClear();
    complete?.Invoke();
  }

  /// <summary>Ends the presentation without telling who waits for it.</summary>
  public void StopAndClear() {
    if (coroutine is not { IsDone: false } running) {
      // The win may be more than its lines were: a video doubles a great one.
      engine.ListaBot.RefreshWin(withAnimation: true, CountSeconds);
      engine.IsCountingWin = false;
      return;
    }
    engine.ListaBot.ShowWin(engine.CurrentWin, withAnimation: false, timeAnim: 0);
    running.Stop();
    ShowWinCombinationsComplete();
  }

  private IEnumerator Animate(EWinPopup popup, bool together) {
    isNamed = popup != EWinPopup.None;
    if (isNamed) {
      Type celebration = WinCelebrations.ViewOf(popup);
      ScreenHolder.Instance.Prepare(celebration);
      AnimationHelper.PlayAnimation(engine.Object, "Shake2");
      DimLosers();
      ShowBigWinAnimationsOnItems();
      IsLeadingIn = true;
      yield return Wait.Seconds(PreludeSeconds - RushingLights.Seconds);
      engine.RushingLights.Rush(Winners.Distinct());
      yield return Wait.Seconds(RushingLights.Seconds);
      yield return PopupWait.ShowAndWait(celebration);
      IsLeadingIn = false;
    }
    onAnimationStart?.Invoke();
    DimLosers();
    yield return Wait.Seconds(DimSeconds);
    int alone = together ? 0 : winLines.Count > MostAlone + 1 ? MostAlone : winLines.Count;
    for (int i = 0; i < alone; i++) {
      yield return AnimateWinLine(i);
      yield return Wait.Seconds(GetAnimateWinLineDuration(winLines[i]));
    }
    if (alone < winLines.Count) yield return AnimateTogether(winLines[alone..]);
    ShowWinCombinationsComplete();
    onComplete?.Invoke();
  }

  private void ShowBigWinAnimationsOnItems() {
    foreach (var line in winLines)
      foreach (var position in line._winningPositions) engine.GetValecItemScript(position).PreAnimate(line);
    if (winLines is [{ _winningPositions: [var place, ..] } first, ..])
      engine.GetValecItemScript(place).PlayAudio(first._winningPositions.Count, first._symbolType, CylinderItemSoundData.SoundType.PreAnim);
    engine.Audio.BigWinPreAnim.Play();
  }

  private void DimLosers() {
    if (winLines.Count == 0) return;
    foreach (var cylinder in engine.Cylinders)
      foreach (var item in cylinder.CylinderItems) item.SetIsDisabled(true, engine.TotalWinMultiplier);
    foreach (var winner in Winners) winner.StopAnimationNonWin();
  }

  /// <summary>Where much wins at once, only the line on show stands out.</summary>
  private void DimOtherWinners(WinLineVo shown) {
    foreach (var line in winLines)
      foreach (var position in line._winningPositions)
        if (!shown._winningPositions.Contains(position)) engine.GetValecItemScript(position).SetIsDisabled(true, engine.TotalWinMultiplier);
  }

  private float GetAnimateWinLineDuration(WinLineVo line) =>
    line._winningPositions.Count == 0 ? 0 : engine.GetValecItemScript(line._winningPositions[0]).GetAnimationDuration(line);

  private IEnumerator AnimateWinLine(int number) {
    ClearWinLines();
    var line = winLines[number];
    DimOtherWinners(line);
    var color = line._lineNumber >= 0 ? engine.Lines[line._lineNumber].Color : ScatterColor;
    int leader = LeaderOf(line);
    if (leader >= 0) {
      var wild = engine.GetValecItemScript(line._winningPositions[leader]);
      wild.Lead(line, color);
      if (winLines.FindIndex(led => LeaderOf(led) >= 0) == number) wild.PlayAudio(1, wild.Type, CylinderItemSoundData.SoundType.Lead);
      yield return Wait.Seconds(LeadSeconds);
    }
    for (int order = 0; order < line._winningPositions.Count; order++)
      if (order != leader) engine.GetValecItemScript(line._winningPositions[order]).Animate(line, Math.Abs(order - Math.Max(0, leader)), color);
    PlayAudio(line, number);
    if (line._lineNumber >= 0 && !engine.IsScatter(line._symbolType)) DrawLine(engine.Lines[line._lineNumber], Math.Max(0, leader));
    if (engine.LineWinPlate != null) engine.LineWinPlate.Show(engine, line, WinAmount.Coins(engine.SpinBet, line._betWinMultiplier));
    currentWin += engine.SpinBet * (decimal)line._betWinMultiplier;
    if (!isNamed) engine.ListaBot.ShowWin((long)currentWin, withAnimation: true, CountSeconds);
    engine.ListaBot.AnimationWinPlay(number, winLines.Count, engine.WinShow.Bets);
  }

  /// <summary>The lines shoot out one after the other, and one plate counts what all of them pay.</summary>
  private IEnumerator AnimateTogether(List<WinLineVo> lines) {
    ClearWinLines();
    DimLosers();
    var first = lines[0];
    engine.GetValecItemScript(first._winningPositions[0])
      .PlayAudio(first._winningPositions.Count, first._symbolType, CylinderItemSoundData.SoundType.Normal);
    foreach (var line in lines) {
      if (line._lineNumber >= 0) DrawLine(engine.Lines[line._lineNumber], start: 0);
      yield return Wait.Seconds(LineAfterLine);
    }
    if (engine.LineWinPlate != null) engine.LineWinPlate.ShowSum(engine, lines, WinAmount.Coins(engine.SpinBet, lines), SumSeconds);
    engine.ListaBot.ShowWin(engine.CurrentWin, withAnimation: true, SumSeconds);
    engine.ListaBot.AnimationWinPlay(winLines.Count - 1, winLines.Count, engine.WinShow.Bets);
    yield return Wait.Seconds(SumSeconds + SumHoldSeconds);
  }

  /// <summary>Which of its symbols is the wild that made the line, and acts first; -1 for none. A rider always comes from the left.</summary>
  private int LeaderOf(WinLineVo line) =>
    engine.HighlightLine.Line.Rider != null || engine.IsWild(line._symbolType) ? -1
      : line._winningPositions.FindIndex(position => engine.IsWild(engine.GetValecItemScript(position).Type));

  private void PlayAudio(WinLineVo line, int number) {
    if (line._winningPositions.Count == 0) return;
    var item = engine.GetValecItemScript(line._winningPositions[0]);
    item.PlayAudio(line._winningPositions.Count, line._symbolType, CylinderItemSoundData.SoundType.Normal);
    item.PlayAudio(line._winningPositions.Count, line._symbolType, CylinderItemSoundData.SoundType.NormalRandom);
    item.PlayAudio(number, line._symbolType, CylinderItemSoundData.SoundType.OnWinLineArrayIncremental);
  }

  /// <summary>Through the middles of the symbols, and half a symbol farther at both ends. It grows from one of them to both sides.</summary>
  private void DrawLine(LineDefinitionVo line, int start) {
    int reels = engine.Cylinders.Count;
    for (int reel = 0; reel < reels; reel++) points[reel + 1] = engine.GetValecItemScript(new(reel, line.Path[reel])).Object.Position;
    var half = new Vector3(engine._itemWidth * .5f * engine.Window.WorldScale.X, 0, 0);
    points[0] = points[1] - half;
    points[reels + 1] = points[reels] + half;
    if (start == 0) {
      engine.HighlightLine.AddLine(points.AsSpan(0, reels + 2), line.Color, LineOrder);
      return;
    }
    engine.HighlightLine.AddLine(points.AsSpan((start + 1)..(reels + 2)), line.Color, LineOrder);
    points.AsSpan(0, start + 2).Reverse();
    engine.HighlightLine.AddLine(points.AsSpan(0, start + 2), line.Color, LineOrder);
  }

  private void ClearWinLines() {
    foreach (var winner in Winners) winner.ResetAnimation();
    engine.HighlightLine.ClearLines();
    if (engine.LineWinPlate != null) engine.LineWinPlate.Hide();
  }

  private void ShowWinCombinationsComplete() {
    engine.ListaBot.AnimationWinStop();
    engine.IsCountingWin = IsLeadingIn = false;
    engine.RefreshTimeScale(isFastMode: false);
    ClearWinLines();
    foreach (var cylinder in engine.Cylinders)
      foreach (var item in cylinder.CylinderItems) item.StopAnimationNonWin();
  }
}
