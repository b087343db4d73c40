namespace Morvane.Game.Bonus.Gamble;

/// <summary>One rung of the ladder.</summary>
public sealed class GambleItemScript : Component {
  private const float Dark = .35f;
  private const double DarkSeconds = .15;

  public Image Background;
  public Label CoinsText;
  public Picture NormalSprite, ActiveSprite;

  /// <summary>What the rung is worth; once it is reached, the tick stands in its place.</summary>
  public SceneObject Mark, Tick;

  /// <summary>Marks the rung that the next right guess reaches.</summary>
  public SceneObject PreviewHighlight;

  public void SetCoins(long coins) {
    Tweens.Kill(Object);
    (Object.Opacity, CoinsText.Text) = (1, StringHelper.FormatCurrency(coins, prefix: true));
  }

  /// <summary>It is out of reach.</summary>
  public void GoDark(double delay) => Object.FadeTo(Dark, DarkSeconds).Delay(delay);

  public void SetIsActive(bool active) {
    Background.Picture = active ? ActiveSprite : NormalSprite;
    (Mark.Active, Tick.Active) = (!active, active);
  }

  public void PreviewMode(bool active) => PreviewHighlight.Active = active;
}
