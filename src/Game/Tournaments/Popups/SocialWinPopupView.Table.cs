using Morvane.Engine.Input;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tournaments.Popups;

// The final table. It scrolls to the player, and a copy of his row waits at the edge behind which he is.
public sealed partial class SocialWinPopupView {
  /// <summary>Rows that stand above the player's.</summary>
  private const int RowsAbove = 3;

  /// <summary>As many as are seen at once. A hundred in one frame would hold it up.</summary>
  private const int RowsAFrame = 8;

  private readonly Queue<Action> _rowsToMake = [];
  private float _playersY;

  public ScrollView Scroller;
  public SceneObject WinListTransform, TopHolder, BottomHolder;

  /// <summary>The pattern of a row, and the copy of the player's.</summary>
  public PlayerDataItemScript ListItemGOBig, StickyRow;

  private float RowHeight => ListItemGOBig.Object.Size.Y;

  private void RedrawTable(TournamentController tournament, List<Standing> standings, int playerIndex) {
    ClearTable();
    WinListTransform.Size = WinListTransform.Size with { Y = standings.Count * RowHeight };
    foreach (var (index, standing) in standings.Index()) {
      var (y, points, prize) = (-(index + .5f) * RowHeight, tournament.PointsOf(standing.Player.GetLastValue()), tournament.GetJackpot(standing.Player));
      _rowsToMake.Enqueue(() => {
        PlayerDataItemScript row = Layouts.Copy(ListItemGOBig, WinListTransform);
        row.Object.At = new(0, y);
        row.SetupValues(index, standing, points, prize);
      });
      if (index != playerIndex) continue;
      standing.Player.UpdateLastValue();
      StickyRow.SetupValues(index, standing, standing.Points, prize);
      _playersY = y;
    }
    ScrollToPlayer(playerIndex, standings.Count);
  }

  private void MakeRows() {
    for (int i = 0; i < RowsAFrame && _rowsToMake.TryDequeue(out var make); i++) make();
    OnScrollChange();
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
    float y = MathF.Round(_playersY + WinListTransform.At.Y), top = TopHolder.At.Y, bottom = BottomHolder.At.Y;
    StickyRow.Object.Active = y >= top || y <= bottom;
    StickyRow.Object.At = (y >= top ? TopHolder : BottomHolder).At;
    // Of a hundred rows only those in the window are drawn.
    foreach (SceneObject row in WinListTransform.Children)
      row.Active = Math.Abs(row.At.Y + WinListTransform.At.Y) < (Scroller.Object.Size.Y + RowHeight) / 2;
  }

  private void ClearTable() {
    Tweens.Kill(Scroller);
    foreach (SceneObject row in WinListTransform.Children.ToArray()) row.Destroy();
    _rowsToMake.Clear();
  }
}
