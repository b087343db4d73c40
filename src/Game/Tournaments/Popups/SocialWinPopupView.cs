/*
 * Shows the result of a tournament in two steps, the table and then the celebration. SetParams
 * must run before FadeIn, because it fills the podium whose sound FadeIn plays. Closing the table
 * ends the popup when nothing was won; otherwise it starts the panel, whose completion swaps the
 * skip button for the collect button. FadeOut is the common end: it tells the caller and empties
 * the table.
 */
using Morvane.Game.App.Opponents;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Hud;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tournaments.Popups;

/// <summary>The end of a tournament: first the final table, then the celebration of the player's prize, if he has one.</summary>
[ScreenViewPath("SocialWinPopup")]
public sealed partial class SocialWinPopupView : PrizePopupView {
  private enum CloseStep { SKIP, COLLECT, DONE }

  /// <summary>
  /// Tells the back key which button it stands for once the table is gone.
  /// </summary>
  private CloseStep m_CanCloseStep;
  private long m_winAmount;
  private Action? OnClose;

  public SceneObject WinPopup;
  public Label Caption;
  public TextHelper PrizePool;
  public Image BadgeImage;
  public Button CloseListButton, SkipButton, CollectButton;
  public List<BadgeGraphics> Badges = [];
  public Podium Podium;
  public CelebrationPanel Panel;

  public string currTournament { get; private set; } = "";

  /// <param name="_playerIndex">His place in the sorted tournament.</param>
  /// <param name="onClose">Called however the popup closes.</param>
  public void SetParams(int _playerIndex, TournamentController tournament, Action? onClose) {
    (OnClose, currTournament, m_CanCloseStep) = (onClose, tournament.Type, CloseStep.SKIP);
    // Given on opening; the collect button later only closes the popup.
    if (tournament.Prize is { } prize) Award(prize);
    m_winAmount = tournament.GetJackpot(tournament.Data.Players[_playerIndex]);
    // Throws when no badge has this type, so a new type of tournament needs its entry in Badges.
    var badge = Badges.First(each => each.SlotDefinitionId == currTournament);
    (BadgeImage.Picture, Caption.Text) = (badge.Sprite, badge.DisplayName);
    PrizePool._prefix = "$";
    PrizePool.CountUp(tournament.GetJackpot(), .2);
    // Must precede the standings, since the podium looks up faces by name.
    Standing.SettleNames(tournament);
    // Everybody is listed, because _playerIndex counts among all players and must fit the
    // standings too.
    var standings = Standing.Of(tournament, onlyConnected: false);
    RedrawTable(tournament, standings, _playerIndex);
    Podium.Show(standings, _playerIndex, hasPrize: m_winAmount > 0);
    (WinPopup.Active, Panel.Object.Active, SkipButton.Object.Active, CollectButton.Object.Active) = (true, false, false, false);
  }

  /// <summary>A made-up tournament, the same people each time; it pays nothing.</summary>
  public override void SetSampleParams() {
    var sample = SocialData.GenerateTournament(AllDefinitions.Social.Tournaments()[0]);
    sample.Init(SocialManager.Instance.Logic);
    var people = OpponentManager.Instance.GetOpponents(sample.GetTotalPlayers(), Standing.TrueNames, seed: 1);
    foreach (var (each, opponent) in sample.Data.Players.Zip(people)) each.Rename(opponent.Name);
    for (int step = 0; step < 50; step++) sample.UpdatePlayersInTournament(simulatedTime: -1, pIndex: -1);
    // Level with the best opponent. The sort then settles the place, so the index is asked for
    // only afterwards.
    sample.GetPlayer().Value = sample.Data.Players.Max(each => each.Value);
    sample.Sort();
    SetParams(sample.GetPlayerIndex(), sample, onClose: null);
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(WinPopup, Podium.Sound);

  public override void FadeOut() {
    base.FadeOut();
    m_CanCloseStep = CloseStep.DONE;
    OnClose?.Invoke();
    // Forgotten after the call, so a second FadeOut does not report again.
    OnClose = null;
    ClearTable();
  }

  public override bool CanClose() => m_CanCloseStep == CloseStep.DONE;

  public override void NavigationBackClicked() {
    // The table is asked first, because the step is already SKIP while it is on show.
    if (WinPopup.Active) OnTableClose();
    else if (m_CanCloseStep == CloseStep.SKIP) Skip();
    else if (m_CanCloseStep == CloseStep.COLLECT) Collect();
  }

  protected override void OnCreate() {
    CloseListButton.Click.Add(OnTableClose);
    SkipButton.Click.Add(Skip);
    CollectButton.Click.Add(Collect);
    Scroller.ValueChanged.Add(_ => OnScrollChange());
    Panel.Completed.Add(AnimationCompleted);
  }

  protected override void OnFrame() {
    // Rows come in over several frames: a hundred of them, eight at a time, take 13.
    if (_rowsToMake.Count > 0) MakeRows();
  }

  private void OnTableClose() {
    ButtonClick.Report(this);
    if (m_winAmount <= 0) {
      CloseMe();
      return;
    }
    // The result's sound would otherwise run on into the celebration.
    SoundModelNew.Instance.StopSfx(Podium.Sound);
    (WinPopup.Active, Panel.Object.Active, SkipButton.Object.Active) = (false, true, true);
    PopupEntrance.ScaleIn(Panel.Object, sound: "");
    Panel.StartAnimation(m_winAmount);
  }

  private void AnimationCompleted() =>
    (m_CanCloseStep, SkipButton.Object.Active, CollectButton.Object.Active) = (CloseStep.COLLECT, false, true);

  private void Skip() {
    ButtonClick.Report(this);
    Panel.Skip();
  }

  private void Collect() {
    ButtonClick.Report(this);
    CloseMe();
  }

  private static void CloseMe() => ScreenHolder.Instance.CloseAllPopups();
}

/// <summary>How a type of tournament is shown.</summary>
public sealed class BadgeGraphics {
  public string SlotDefinitionId = "", DisplayName = "";
  public Picture? Sprite;
}
