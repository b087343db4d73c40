using Morvane.Game.App.Opponents;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tournaments.Popups;

/// <summary>The honours of a result: the three best on their steps, the player's place in words, and his trophy.</summary>
public sealed class Podium : Component {
  public Image[] Faces = [];
  public Label Verdict, Honour;
  public Image Trophy;

  /// <summary>Gold, silver, bronze, and one for all other places that win.</summary>
  public Picture[] Trophies = [];

  /// <summary>What only the winner sees.</summary>
  public SceneObject[] Triumph = [];

  /// <summary>What the result comes in with.</summary>
  public string Sound { get; private set; } = "";

  public void Show(List<Standing> standings, int place, bool hasPrize) {
    foreach (var (face, standing) in Faces.Zip(standings)) OponentsHelper.Instance.GetPlayerIcon(standing.Name, face);
    Verdict.Text = Honour.Text = place == 0 ? "CHAMPION!" : $"{Ordinal(place + 1)} PLACE";
    Trophy.Picture = Trophies[Math.Min(place, Trophies.Length - 1)];
    foreach (SceneObject part in Triumph) part.Active = place == 0;
    Sound = place == 0 ? "league_champion" : hasPrize ? "league_lead" : "popup_open";
  }

  private static string Ordinal(int number) =>
    number + (number % 100 is 11 or 12 or 13 ? "TH" : (number % 10) switch { 1 => "ST", 2 => "ND", 3 => "RD", _ => "TH" });
}
