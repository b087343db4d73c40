using Morvane.Game.App.PiggyBank;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Event;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;
using Morvane.Game.Tournaments.Table;
using static Morvane.Tests.Game.Tournaments.League;

namespace Morvane.Tests.Game.Tournaments;

/// <summary>Tournaments in the whole game: from the first start to the prize.</summary>
public sealed class TournamentTests : IDisposable {
  private readonly DataFolder _data = new();
  private StartedGame _game;

  public TournamentTests() {
    _game = new StartedGame(_data.Path, date: During).ToMenu();
    // No new level comes between the spins.
    (StartedGame.Profile.PlayerLevel, StartedGame.Profile.SoftCurrency) = (49, 1_000_000_000);
  }

  private static long Coins => StartedGame.Profile.SoftCurrency;
  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;
  private static SocialFeatureGame Table => Machine.featureGame!.Get<SocialFeatureGame>()!;
  private static List<TournamentItemScript> Rows => StartedGame.Popup!.Object.AllInChildren<TournamentItemScript>();

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void They_start_by_themselves_during_their_event_and_rest_outside_of_it() {
    _game.Run(1.1);
    Assert.Equal(3, Logic.Data.Tournaments.Count(each => each is { State: ETournamentState.RUNNING, TimeLeft: > 0 }));
    Assert.All(Logic.Data.Tournaments[1..], each => Assert.InRange(each.TimeLeft, 1795, 1800));

    // A record is never written in the middle of a worker's step.
    var saving = new Thread(Junior.Save);
    using (Junior.Gate.Hold()) {
      saving.Start();
      Assert.False(saving.Join(50));
    }
    saving.Join();

    Clock.Skip(3 * 24 * 3600);
    _game.Run(12);
    var resting = Logic.Data.Tournaments.ToList();
    DiskWriter.Flush();
    Directory.Delete(LocalStorage.PATH, recursive: true);
    _game.Run(60);
    DiskWriter.Flush();
    Assert.Equal(resting, Logic.Data.Tournaments);
    Assert.All(resting, each => Assert.Equal(ETournamentState.CLAIMED, each.State));
    Assert.False(Directory.Exists(LocalStorage.PATH));
  }

  [Theory, InlineData(1, .5f), InlineData(2, .2f), InlineData(5, .04f), InlineData(10, .024f), InlineData(11, 0)]
  public void A_place_is_paid_its_share_and_leads_back_to_the_lobby(int place, float share) {
    _game.Join();
    TournamentSteps.SetTimeLeft(1);
    _game.RunUntil(() => Junior.State == ETournamentState.FINISHED);
    TournamentSteps.SetPlace(place, lead: 1);
    long expected = Coins + (long)(share * Junior.GetJackpot());
    _game.WaitForResult();
    Assert.Equal("CONTINUE", Result!.CloseListButton.Object.GetInChildren<Label>()!.Text);
    _game.Collect();
    _game.Run(10);
    Assert.Equal((expected, null), (Coins, StartedGame.Popup));
    Assert.True(ScreenHolder.Instance._currentScreenItem!.IsScreen<MainMenuScreenView>());
    Assert.Equal((ETournamentState.RUNNING, false), (Junior.State, Junior.IsUserPlaying()));
  }

  [Fact]
  public void The_next_round_of_a_tournament_that_has_paid_pays_too_though_the_game_was_closed_meanwhile() {
    for (int round = 0; round < 2; round++) {
      long before = Coins;
      _game.Join().Lead();
      Restart(hours: 1);
      _game.WaitForResult();
      long prize = Junior.GetPlayer().GetJackpotWin();
      _game.Collect();
      _game.Run(10);
      Assert.Equal((true, before + prize, 1), (prize > 0, Coins, StartedGame.Profile.PaidTournaments.Count));
    }
  }

  [Theory, InlineData(true), InlineData(false)]
  public void Who_leaves_early_is_overtaken_before_his_place_is_fixed(bool restarts) {
    _game.Join().Lead(points: 50).Leave();
    Assert.Equal((0, 1), (Junior.GetPlayerIndex(), StartedGame.Profile.TournamentsPlayedPerLiveOps));
    Assert.Contains("Your tournament is over.", _data.Read("notifications.json"));
    long coins = Coins;
    if (restarts) Restart(hours: 5);
    else Clock.Skip(5 * 3600);
    var left = Junior;
    _game.Run(15);
    Assert.Equal((782, ETournamentState.CLAIMED, coins), (left.Data.Step, left.State, Coins));
    Assert.Equal([(float)left.GetPlayerIndex() / left.GetTotalPlayers()], SocialHelper.HistoryOf(League.Type)!.LastPositionsHistory);
    Assert.True(left.GetPlayerIndex() > 10);
  }

  [Theory, InlineData(true), InlineData(false)]
  public void A_claim_that_is_cut_off_pays_once(bool wasShown) {
    _game.Join().Lead();
    TournamentSteps.SetTimeLeft(1);
    _game.RunUntil(() => Junior.State == ETournamentState.FINISHED);
    long expected = Coins + Junior.GetPlayer().GetJackpotWin();
    string finished = File.ReadAllText(FileOf(League.Type));
    if (wasShown) _game.WaitForResult();
    Restart(hours: 1, meanwhile: path => File.WriteAllText(path, finished));
    _game.Run(10);
    Assert.Equal(wasShown, Result == null);
    if (!wasShown) _game.Collect();
    _game.Run(10);
    Assert.Equal((expected, null), (Coins, StartedGame.Popup));
    Assert.Single(SocialHelper.HistoryOf(League.Type)!.LastPositionsHistory);
  }

  [Theory, InlineData(.2), InlineData(8)]
  public void A_win_over_which_the_game_is_closed_brings_its_points_too(double seconds) {
    _game.Join();
    long win = 2 * Machine.Bet;
    _game.Next(2);
    _game.Run(seconds);
    Assert.Equal(0, Junior.GetPlayer().Value);
    Restart(hours: 0);
    Assert.Equal(win, Junior.GetPlayer().Value);
  }

  [Theory, InlineData(2, false), InlineData(40, false), InlineData(40, true)]
  public void After_the_horn_the_spin_that_runs_still_counts_and_no_other_begins(int win, bool isHurried) {
    _game.Join().Lead();
    var tournament = Junior;
    long coins = Coins, score = tournament.GetPlayer().Value, bet = Machine.Bet;
    _game.Next(win);
    _game.Run(.2);
    Machine.StartAutoSpin();
    TournamentSteps.SetTimeLeft(.1f);
    _game.RunUntil(() => Machine.IsWin, 20);
    if (isHurried) {
      _game.RunUntil(() => StartedGame.Popup is WinPopupView);
      ScreenHolder.Instance.NavigationBackClicked();
    }
    _game.RunUntil(() => Machine.IsAtRest, 40);   // nobody presses anything more
    Assert.Equal((false, null), (Machine.IsAutoSpin, StartedGame.Popup));
    Machine.StartAutoSpin();
    _game.Next(4);
    Assert.True(Machine is { IsAtRest: true, IsAutoSpin: false, ListaBot.BetMinusButton.Interactable: false });
    _game.WaitForResult();
    Assert.Equal((score + win * bet, bet, 1), (tournament.GetPlayer().Value, tournament.GetPlayer().TotalBet, tournament.Data.SpinsCount));
    _game.Collect();
    _game.Run(2);
    Assert.Equal(coins + (win - 1) * bet + (long)(.5f * tournament.GetJackpot()), Coins);
  }

  [Theory, InlineData(true), InlineData(false)]
  public void After_the_horn_in_autoplay_a_new_level_or_a_full_piggy_does_not_keep_the_result_waiting(bool isNewLevel) {
    _game.Join().Lead();
    Quiet.IsOn = false;
    if (isNewLevel) StartedGame.Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(StartedGame.Profile.PlayerLevel) - 1;
    else PiggyBankHelper.AddCreditsToPiggy(1_000_000_000_000);
    _game.Next(2);
    Machine.StartAutoSpin();
    TournamentSteps.SetTimeLeft(.1f);
    _game.RunUntil(() => isNewLevel ? StartedGame.Popup is LevelUpPopupView : StartedGame.Popup is PigyFullPopupView, 20);
    _game.WaitForResult();   // nobody presses anything
  }

  [Fact]
  public void Rivals_keep_their_names_while_the_player_is_away() {
    string[] Names() => [.. Junior.Data.Players.Select(player => player.GetNick()).Order()];
    _game.Join();
    string[] names = Names();
    _game.Leave();
    SocialManager.Instance.SwitchTournament(League.Type);
    _game.Run(5);
    Assert.Equal(names, Names());
  }

  [Fact]
  public void At_another_machine_the_result_comes_between_two_spins_and_the_player_stays() {
    _game.Join().Lead().Leave().ToMachine();
    var tournament = Junior;
    Machine.StartAutoSpin();
    TournamentSteps.SetTimeLeft(1);
    _game.RunUntil(() => {
      if (StartedGame.Popup != null && Result == null) ScreenHolder.Instance.CloseLastPopup(forceClose: true);
      return Result != null;
    }, 90);
    Assert.False(Machine.IsSpinning || Machine.IsCountingWin);
    long coins = Coins;
    Machine.StopAutoSpin();
    _game.Collect();
    _game.Run(10);
    Assert.Equal((coins + (long)(.5f * tournament.GetJackpot()), null, true),
      (Coins, StartedGame.Popup, LevelScreenView.IsOpen(SlotsFactory.SlotDefMultiplay)));
  }

  [Theory, InlineData("\"Players\":[", "\"Players\":[{"), InlineData("\"Players\":[", "\"Players\":[null,"),
   InlineData("\"Players\":[", "\"Players\":null,\"Others\":["),
   InlineData("\"CurrentEAi\":0", "\"CurrentEAi\":2"), InlineData("\"CurrentEAi\":3", "\"CurrentEAi\":9"),
   InlineData("\"TimerLength\":1800", "\"TimerLength\":0"), InlineData("SlotDefSocialNovice", "../elsewhere")]
  public void A_damaged_file_costs_that_tournament_only(string sound, string damaged) {
    const string other = SlotsFactory.SlotDefSocialNovice;
    _game.Join().Lead().Leave();
    Logic.Data.Find(other)!.Save();
    string file = FileOf(other), text = File.ReadAllText(file);
    Assert.Contains(sound, text);
    Assert.DoesNotContain("LastValue", text);
    Restart(hours: 0, meanwhile: _ => File.WriteAllText(file, text.Replace(sound, damaged)));
    _game.Run(5);
    _game.Reports.RemoveAll(report => report.Contains(other));
    Assert.True(Junior.IsUserPlaying());
    Assert.True(Logic.Data.Find(other)!.IsValid());
  }

  [Fact]
  public void The_table_keeps_the_player_in_view_wherever_he_goes() {
    _game.Join();
    Clock.Skip(600);
    _game.Run(3);
    foreach (int place in new[] { 20, 12, 1, 4, 25 }) {
      TournamentSteps.SetPlace(place, lead: 1);
      for (int moment = 0; moment < 25; moment++) {
        _game.Run(.2);
        Assert.Contains(Table.Object.AllInChildren<PlayerDataItemScript>(), row =>
          row.NickText.Text == "PLAYER"
            && Math.Abs(row.Object.Position.Y - Table.ListTransform.Position.Y) < 141 * Table.ListTransform.WorldScale.Y);
      }
    }
  }

  [Fact]
  public void A_win_that_follows_another_at_once_shows_in_the_table_only_when_it_has_arrived() {
    _game.Join();
    var win = new WinInfo(10 * Machine.Bet, winMultiplier: 10, WinInfo.Type.Normal);
    Machine.IsWin = true;
    Machine.OnWin.Dispatch(win);
    _game.Run(.3);
    Machine.OnWin.Dispatch(win);
    Machine.IsWin = false;
    var points = Table.ListItemPlayer.Get<PlayerDataItemScript>()!.PtsText;
    _game.Run(.7);
    Assert.InRange(points._currentNumber, 1, Junior.PointsOf(win.Win));
    _game.Run(4);
    Assert.Equal(Junior.PointsOf(2 * win.Win), points._currentNumber);
  }

  [Fact]
  public void The_selection_has_the_three_highest_and_tells_place_or_bets() {
    _game.Join().Lead();
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    _game.Run(2);
    Assert.Equal(["PLAY", "JOIN", "JOIN"], Rows.Select(row => row.ButtonText.Text));
    Assert.StartsWith("YOUR PLACE: 1 OF ", Rows[0].DescriptionText.Text);
    TournamentSteps.SetTimeLeft(5);
    _game.Run(1.1);
    Assert.Equal([false, true, true], Rows.Select(row => row.SelectorButton.Interactable));

    // One in which he has points outlasts his rise.
    StartedGame.Profile.PlayerLevel = 500;
    Logic.Data.Regenerate();
    Assert.Equal(["Junior", "Grandmaster", "Master", "Expert"],
      SocialManager.Instance.TournamentTypes().Select(type => type["SlotDefSocial".Length..]));
  }

  [Fact]
  public void The_selection_never_tells_a_place_of_long_ago() {
    _game.Join().Lead(300).Leave();
    Clock.Skip(900);
    _game.Run(1.1);
    Logic.ShowSelection();
    SocialEvents.ON_TICK.Dispatch(Junior);   // a second may end before the opponents have caught up
    Assert.Equal("YOUR PLACE: …", Rows[0].DescriptionText.Text);
    _game.Run(1);
    Assert.Matches("YOUR PLACE: [0-9]{2} OF ", Rows[0].DescriptionText.Text);
  }

  [Fact]
  public void The_announcement_leads_to_the_selection_and_who_leaves_his_machine_has_his_score_stored() {
    ScreenHolder.Instance.ShowScreen<LiveOpsSocialPopup>();
    ((LiveOpsSocialPopup)StartedGame.Popup!).m_Button.Press();
    Assert.True(Logic.State.IsSelecting);
    Assert.IsType<SocialSelectionPopupView>(StartedGame.Popup).CloseListButton.Press();
    Assert.Equal((true, null), (Logic.State.IsIdle, StartedGame.Popup));

    _game.Join();
    SocialManager.Instance.OnWin(123_456_789);
    SocialManager.Instance.ExitTournament();
    Assert.Contains("\"Value\":123456789", File.ReadAllText(FileOf(League.Type)));
    Assert.IsType<SocialSelectionPopupView>(StartedGame.Popup);
  }

  private static string FileOf(string type) {
    DiskWriter.Flush();
    return Path.Combine(LocalStorage.PATH, $"SocialState{type}.json");
  }

  private void Restart(double hours, Action<string>? meanwhile = null) {
    UserModel.Instance.SaveUserProfile(forceCloud: false);
    var (file, now) = (FileOf(League.Type), Clock.Utc);
    _game.Dispose();
    Assert.Empty(_game.Reports);
    meanwhile?.Invoke(file);
    _game = new StartedGame(_data.Path, date: now.AddHours(hours)).ToMenu();
  }
}
