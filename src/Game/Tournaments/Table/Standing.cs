using Morvane.Game.App.Opponents;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments.Table;

/// <summary>A participant at one moment. Tables are drawn from these, while the worker goes on.</summary>
public sealed record Standing(PlayerData Player, long Points) {
  public const float TrueNames = .8f;

  public bool IsPlayer => Player.IsRealPlayer;

  /// <summary>The player goes by the name that he has now.</summary>
  public string Name => IsPlayer ? OponentsHelper.Instance.GetPlayerName() : Player.GetNick();

  /// <summary>The name of an account is no markup.</summary>
  public string ShownName => Name.Replace('<', '‹');

  /// <summary>The best first.</summary>
  public static List<Standing> Of(TournamentController tournament, bool onlyConnected) {
    using (tournament.Gate.Hold()) {
      var players = onlyConnected ? tournament.GetConnectedPlayers() : tournament.Data.Players;
      return [.. players.OrderByDescending(each => each.GetValue()).Select(each => new Standing(each, tournament.PointsOf(each.GetValue())))];
    }
  }

  /// <summary>Opponents get their names when somebody is about to read them.</summary>
  public static void SettleNames(TournamentController tournament) {
    using (tournament.Gate.Hold())
      foreach (var each in tournament.Data.Players)
        if (each.GetNick() == "") each.Rename(OponentsHelper.Instance.GetRandomName(TrueNames));
  }
}
