using Morvane.Game.Bonus.Celebrations;

namespace Morvane.Game.Slots.Engine.Wins;

public static class WinCelebrations {
  /// <summary>The popup that celebrates such a win.</summary>
  public static Type ViewOf(EWinPopup popup) => popup switch {
    EWinPopup.Huge => typeof(HugeWinPopupView),
    EWinPopup.Mega => typeof(MegaWinPopupView),
    _ => typeof(BigWinPopupView),
  };
}
