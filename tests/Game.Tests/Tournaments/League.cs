using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Popups;

namespace Morvane.Tests.Game.Tournaments;

/// <summary>What a player does in the lowest tournament.</summary>
internal static class League {
  public const string Type = SlotsFactory.SlotDefSocialJunior;

  /// <summary>The calendar has the tournaments then.</summary>
  public static readonly DateTime During = new(2026, 1, 6, 12, 0, 0, DateTimeKind.Utc);

  public static SocialLogic Logic => SocialManager.Instance.Logic;
  public static TournamentController Junior => Logic.Data.Find(Type)!;
  public static SocialWinPopupView? Result => StartedGame.Popup as SocialWinPopupView;

  public static StartedGame Join(this StartedGame game) {
    game.ToMenu();
    for (var force = LiveOpsController.Run(LiveOpsConfig.Tournaments); force.MoveNext();) game.Run(.1);
    TournamentSteps.Begin();
    SocialManager.Instance.SwitchTournament(Type);
    game.Run(5);
    return game;
  }

  /// <summary>By default so far that nobody can catch up.</summary>
  public static StartedGame Lead(this StartedGame game, int points = 1_000_000) {
    TournamentSteps.SetPlace(1, points);
    Junior.Save();
    return game;
  }

  public static StartedGame Leave(this StartedGame game) {
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    game.Run(1);
    ScreenHolder.Instance.ClosePopup<SocialSelectionPopupView>();
    return game;
  }

  public static long PointsOfPlayer(this StartedGame _) => Junior.GetPlayer().GetPoints();

  public static void WaitForResult(this StartedGame game) => game.RunUntil(() => Result != null, 40);

  public static void Collect(this StartedGame game) {
    var result = Result!;
    for (int press = 0; press < 5; press++) {
      if (result.IsOpened) result.NavigationBackClicked();
      game.Run(.1);
    }
    Assert.False(result.IsOpened);
  }
}
