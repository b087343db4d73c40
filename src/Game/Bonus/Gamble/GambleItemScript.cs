namespace Morvane.Game.Bonus.Gamble;

/// <summary>One rung of the ladder.</summary>
public sealed class GambleItemScript : Component {
  public Image Background;
  public Label CoinsText;
  public Picture NormalSprite, ActiveSprite;

  /// <summary>What the rung is worth; once it is reached, the tick stands in its place.</summary>
  public SceneObject Mark, Tick;

  /// <summary>Marks the rung that the next right guess reaches.</summary>
  public SceneObject PreviewHighlight;

  public void SetCoins(long coins) => CoinsText.Text = StringHelper.FormatCurrency(coins, prefix: true);

  public void SetIsActive(bool active) {
    Background.Picture = active ? ActiveSprite : NormalSprite;
    (Mark.Active, Tick.Active) = (!active, active);
  }

  public void PreviewMode(bool active) => PreviewHighlight.Active = active;
}
