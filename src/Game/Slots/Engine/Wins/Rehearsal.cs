using Morvane.Engine.Play;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>For those who make a machine's looks: a win on its reels that pays nothing.</summary>
internal static class Rehearsal {
  /// <summary>Puts these symbols on the middle pay line, and shows them as a line of so many bets.</summary>
  [PlayStep("rehearse")]
  private static void Rehearse(float bets, int[] symbols) {
    var engine = LevelScreenView.OpenMachine;
    if (engine == null || symbols.Length > engine.Cylinders.Count) throw new PlayException("no machine with so many reels is open");
    var middle = engine.Lines.MinBy(line => line.Path.Sum(row => Math.Abs(row - engine.Cylinders[0].Height / 2)))!;
    var line = new WinLineVo { _lineNumber = engine.Lines.IndexOf(middle), _symbolType = symbols[0], _betWinMultiplier = bets };
    for (int reel = 0; reel < symbols.Length; reel++) {
      line._winningPositions.Add(new(reel, middle.Path[reel]));
      engine.GetValecItemScript(line._winningPositions[reel]).SetType(symbols[reel]);
    }
    engine.WinLinesAnimator.CalculateWin(currentWin: 0, [line], EWinPopup.None, onAnimationStart: null, onComplete: null);
  }
}
