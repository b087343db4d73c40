/*
 * Keeps a ranked copy of the tournament's standings and draws it into a scrolling list with
 * recycled rows. An update signal passes TryInit and reaches UpdatePlayers, which takes a new
 * copy, scrolls towards the player and redraws; ticks and scrolling only redraw from the copy
 * already taken. While a win flies, BlockRedraw holds back both the copy and the rows, and its
 * landing runs the update. CloseTable returns the state to its start, so that the list can be
 * prepared again.
 */
using Morvane.Game.Foundation.Screens.Lists;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments.Table;

// The live table beside the reels. It follows the player, and a copy of his row waits at the edge behind which he is.
public sealed partial class SocialFeatureGame {
  private const double RedrawPause = .1, FirstRedrawPause = .5, SlideSecondsARow = .3, CrossingSeconds = .45;

  private enum ESocialFeatureState { InitGui, InitData, Running }

  /// <summary>
  /// The index in this list is the place, 0 for the best. UpdatePlayers replaces it whole.
  /// </summary>
  private List<Standing> PlayersCache = [];
  /// <summary>
  /// Place and points from the list before, so that a row can start from its old values and
  /// ShowPassed can tell who was behind.
  /// </summary>
  private Dictionary<PlayerData, (int Place, long Points)> _before = [];
  private ESocialFeatureState State;
  private PlayerDataItemScript BorderPlayer;
  /// <summary>
  /// The edge at which the copy of the player's row waits; null while his own row is in view.
  /// </summary>
  private SceneObject? _holder;
  private int itemsCount, _place = -1;
  private double waitTime;

  /// <summary>While a win is on its way into the table, the table waits for it.</summary>
  private bool BlockRedraw;

  public TextHelper PrizePoolText;
  public Label TimerText;
  public SceneObject ListTransform, ListItemGO, ListItemPlayer, TopHolder, BottomHolder;
  public InfinityScrollView InfiniteScroller;

  /// <summary>Shown while the player's own row is in the list's window.</summary>
  public SceneObject GreyBackground;

  public RaceShow Show;

  public void RedrawHeader() {
    PrizePoolText._prefix = "$";
    PrizePoolText.SetNumberWithAnimation(Tournament!.GetJackpot(), 1);
    string left = TimeManager.Instance.GetTimerInfoExpireteTimeFormat(Tournament.GetTimerId(), DateTimeHelper.FormatType.DIGITAL);
    TimerText.Text = left == "" ? "FINISHED" : left;
  }

  /// <summary>The table is whole when the machine is first seen, not two ticks later.</summary>
  protected override void OnFirstFrame() {
    if (Tournament is null) return;
    PrizePoolText.SetNumber(Tournament.GetJackpot());
    // The first call only prepares the list and returns, the second fills it; the tick then adds
    // the header.
    OnTournamentUpdate(Tournament);
    OnTournamentUpdate(Tournament);
    OnTournamentTick(Tournament);
  }

  private void OnTournamentTick(TournamentController tournament) {
    if (!TryInit(tournament)) return;
    RedrawHeader();
    RedrawCachedPlayers(force: false);
  }

  private void OnTournamentUpdate(TournamentController tournament) {
    if (TryInit(tournament)) UpdatePlayers();
  }

  private void OnScrollChange(Vector2 _) => RedrawCachedPlayers(force: false);

  /// <summary>The first signal of its own tournament prepares the list, the second one fills it.</summary>
  private bool TryInit(TournamentController tournament) {
    if (tournament != Tournament || tournament.State != ETournamentState.RUNNING || !Manager.CanPlay()) return false;
    if (State == ESocialFeatureState.InitGui) {
      (State, waitTime) = (ESocialFeatureState.InitData, Clock.Now + FirstRedrawPause);
      // One row more than fits, as a scrolled window cuts rows at both ends: a height of 500 with
      // rows of 90 gives 6 + 1 = 7.
      itemsCount = (int)MathF.Ceiling(ListTransform.Size.Y / ListItemGO.Size.Y) + 1;
      (InfiniteScroller.itemGenerate, InfiniteScroller.itemSize) = (itemsCount, ListItemGO.Size.Y);
      InfiniteScroller._InstantioatorFunction = CreateRow;
      // Counts also those who haven't joined yet; Draw hides the rows beyond the cached list.
      InfiniteScroller.Setup(tournament.GetTotalPlayers());
      return false;
    }
    if (State == ESocialFeatureState.InitData) {
      State = ESocialFeatureState.Running;
      Standing.SettleNames(tournament);
      BorderPlayer = ListItemPlayer.Get<PlayerDataItemScript>()!;
      InfiniteScroller.scrollRect.ValueChanged.Add(OnScrollChange);
    }
    return true;
  }

  private void CloseTable() {
    State = ESocialFeatureState.InitGui;
    InfiniteScroller.scrollRect.ValueChanged.Remove(OnScrollChange);
    InfiniteScroller.DeInit();
  }

  private SceneObject CreateRow() {
    SceneObject row = Layouts.Copy(ListItemGO);
    // A recycled row now stands for another place, so it is drawn at once, without waiting for the
    // redraw pause and without a slide.
    row.Get<PlayerDataItemScript>()!.Recycled.Add(recycled => Draw(recycled, slides: false));
    return row;
  }

  private void FlyPoints(long points) {
    if (State != ESocialFeatureState.Running) return;
    BlockRedraw = true;
    // OwnRow goes in as a function, because scrolling can change the target during the flight. The
    // state is asked again on landing, since the table may have closed by then.
    Show.FlyPoints(points, OwnRow, onArrived: () => {
      BlockRedraw = false;
      if (State == ESocialFeatureState.Running) UpdatePlayers();
    });
  }

  private SceneObject OwnRow() {
    SceneObject? row = InfiniteScroller.GetItem(_place);
    return ListItemPlayer.Active || row == null ? ListItemPlayer : row;
  }

  private void UpdatePlayers() {
    if (BlockRedraw) return;
    // Must come before the new list is taken, or old and new places would be the same.
    _before = PlayersCache.Index().ToDictionary(each => each.Item.Player, each => (each.Index, each.Item.Points));
    PlayersCache = Standing.Of(Tournament!, onlyConnected: true);
    int last = _place;
    // Found even among the connected only, since the real player counts as connected from the
    // start.
    _place = PlayersCache.FindIndex(standing => standing.IsPlayer);
    BorderPlayer.Set(_place, PlayersCache[_place], hasChanged: last >= 0);
    InfiniteScroller.SetLockIndex(PlayersCache.Count - 1);
    Show.ShowPlace(PlayersCache, _place, last);
    FollowPlayer(atOnce: last < 0);
    RedrawCachedPlayers(force: true);
    if (last >= 0 && _place > last) ShowPassed(last);
  }

  private void ShowPassed(int last) {
    // Searches upwards from the place just ahead for the nearest rival who was behind the old
    // place. If the player falls from 3 to 5, a rival who went from 6 to 4 is found; a newcomer
    // has no old place and is passed over.
    int rival = PlayersCache.FindLastIndex(_place - 1, each => _before.TryGetValue(each.Player, out var before) && before.Place > last);
    if (rival < 0) return;
    Show.ShowPassed(
      _place, PlayersCache[rival], InfiniteScroller.GetItem<PlayerDataItemScript>(rival), OwnRow().Get<PlayerDataItemScript>()!);
  }

  /// <summary>The rival just ahead stays in view.</summary>
  private void FollowPlayer(bool atOnce) {
    int first = InfiniteScroller.GetCurrentIndex();
    if (IsInWindow(first) || InfiniteScroller.scrollRect.IsMoving) return;
    // Leaves one row beyond the player. With 7 rows and place 12 below the window, the list goes
    // to 7 and its last row is 13; from above, it stops one row before him.
    int to = Math.Clamp(first < _place ? _place + 2 - itemsCount : _place - 1, 0, Math.Max(PlayersCache.Count - itemsCount + 1, 0));
    if (atOnce) InfiniteScroller.SetCurrentIndex(to);
    else InfiniteScroller
      .SlideTo(to, Math.Min(SlideSecondsARow * Math.Abs(first - to), RaceShow.ClimbSeconds), onCompleted: () => RedrawCachedPlayers(force: false))
      .Ease(Eases.OutQuad);
  }

  /// <summary>
  /// The outermost rows don't count, as they may be cut off. The last place never passes, nor does
  /// place 0 with the list at its top, so the copy stands in there.
  /// </summary>
  private bool IsInWindow(int first) => first < _place && _place < Math.Min(first + itemsCount, PlayersCache.Count) - 1;

  private void RedrawCachedPlayers(bool force) {
    if (PlayersCache.Count == 0) return;
    int first = InfiniteScroller.GetCurrentIndex();
    // Force skips the pause but not the block; the copy of the player's row is still placed below
    // in either case.
    if (!BlockRedraw && (force || Clock.Now > waitTime)) {
      for (int index = first; index < first + itemsCount; index++)
        if (InfiniteScroller.GetItem<PlayerDataItemScript>(index) is var row && row != null) Draw(row, slides: true);
      waitTime = Clock.Now + RedrawPause;
    }
    RedrawUserPlayer(first);
  }

  private void Draw(PlayerDataItemScript row, bool slides) {
    row.Body!.Active = row.NumText.Object.Active = row.Index < PlayersCache.Count;
    if (!row.Body.Active) return;
    Standing standing = PlayersCache[row.Index];
    if (row.Holder != standing.Player) {
      // A row that gets a new holder starts from his old values: from place 5 to 3 he gains 2.
      // Without a slide, or for a newcomer, the gain is 0.
      var (place, points) = slides ? _before.GetValueOrDefault(standing.Player, (row.Index, standing.Points)) : (row.Index, standing.Points);
      row.Seat(standing.Player, points, gained: place - row.Index);
    }
    row.Set(row.Index, standing, hasChanged: true);
    row.Body.Opacity = standing.IsPlayer && !IsInWindow(InfiniteScroller.GetCurrentIndex()) ? 0 : 1;
  }

  private void RedrawUserPlayer(int first) {
    bool isSeen = IsInWindow(first);
    SceneObject? holder = isSeen ? null : _place <= first ? TopHolder : BottomHolder;
    // From one edge to the other it overtakes all between them.
    if (holder != _holder) Tweens.Kill(ListItemPlayer);
    // Coming out of view, the copy appears right at its edge; only a change of edge is animated.
    if (holder != null && _holder == null) ListItemPlayer.At = holder.At;
    else if (holder != null && holder != _holder) ListItemPlayer.MoveTo(holder.At, CrossingSeconds).Ease(SocialHelper.SimpleEaseOut);
    (_holder, ListItemPlayer.Active) = (holder, !isSeen);
    // While the copy stands for him, his own row would be seen sliding towards it.
    if (InfiniteScroller.GetItem<PlayerDataItemScript>(_place) is var own && own != null) own.Body!.Opacity = isSeen ? 1 : 0;
    if (isSeen || _place <= first) GreyBackground.Active = isSeen;
  }
}
