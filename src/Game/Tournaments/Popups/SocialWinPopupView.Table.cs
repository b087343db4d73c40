using Morvane.Engine.Input;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tournaments.Popups;

// The final table. It scrolls to the player, and a copy of his row waits at the edge behind which he is.
public sealed partial class SocialWinPopupView {
  /// <summary>Rows that stand above the player's.</summary>
  private const int RowsAbove = 3;

  private SceneObject? playerTransform;

  public ScrollView Scroller;
  public SceneObject WinListTransform, TopHolder, BottomHolder;

  /// <summary>The pattern of a row, and the copy of the player's.</summary>
  public PlayerDataItemScript ListItemGOBig, StickyRow;

  private float RowHeight => ListItemGOBig.Object.Size.Y;

  private void RedrawTable(TournamentController tournament, List<Standing> standings, int playerIndex) {
    ClearTable();
    WinListTransform.Size = WinListTransform.Size with { Y = standings.Count * RowHeight };
    foreach (var (index, standing) in standings.Index()) {
      PlayerDataItemScript row = Layouts.Copy(ListItemGOBig, WinListTransform);
      row.Object.At = new(0, -(index + .5f) * RowHeight);
      long prize = tournament.GetJackpot(standing.Player);
      row.SetupValues(index, standing, tournament.PointsOf(standing.Player.GetLastValue()), prize);
      if (index != playerIndex) continue;
      standing.Player.UpdateLastValue();
      playerTransform = row.Object;
      StickyRow.SetupValues(index, standing, standing.Points, prize);
    }
    ScrollToPlayer(playerIndex, standings.Count);
  }

  private void ScrollToPlayer(int playerIndex, int rows) {
    Scroller.StopMovement();
    Scroller.NormalizedY = 1;
    OnScrollChange();
    float hidden = rows * RowHeight - Scroller.Object.Size.Y;
    float scrolled = playerIndex >= rows - RowsAbove - 1 ? hidden : Math.Clamp((playerIndex - RowsAbove) * RowHeight, 0, hidden);
    // One real second, however fast the game runs. A hand on the list ends it.
    Tweens.Value(1, 1 - scrolled / hidden, Clock.Scale, y => Scroller.NormalizedY = y, Scroller).Ease(Eases.InOutCubic);
  }

  private void OnScrollChange() {
    if (playerTransform == null) return;
    float y = MathF.Round(playerTransform.At.Y + WinListTransform.At.Y), top = TopHolder.At.Y, bottom = BottomHolder.At.Y;
    StickyRow.Object.Active = y >= top || y <= bottom;
    StickyRow.Object.At = (y >= top ? TopHolder : BottomHolder).At;
    // Of a hundred rows only those in the window are drawn.
    foreach (SceneObject row in WinListTransform.Children)
      row.Active = Math.Abs(row.At.Y + WinListTransform.At.Y) < (Scroller.Object.Size.Y + RowHeight) / 2;
  }

  private void ClearTable() {
    Tweens.Kill(Scroller);
    foreach (SceneObject row in WinListTransform.Children.ToArray()) row.Destroy();
    playerTransform = null;
  }
}
