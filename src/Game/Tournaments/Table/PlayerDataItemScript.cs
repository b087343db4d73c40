using Morvane.Game.App.Opponents;
using Morvane.Game.Foundation.Screens.Lists;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments.Table;

/// <summary>A row of a tournament's table. Its place stands still; who holds it can slide in from another.</summary>
public sealed class PlayerDataItemScript : InfinityBaseItem {
  private const double CountSeconds = 1, OvertakeSeconds = .55, ArrowSeconds = 1.8;
  private const double LightSeconds = .3, ShakeSeconds = .25;
  private const float ShakeReach = 6;
  private const int FarthestSlide = 3;

  private long lastPoints;
  private bool canAnim = true;

  public Label NumText, NickText;
  public Image IconImage;
  public TextHelper PtsText;

  /// <summary>The prize; only the result has it.</summary>
  public TextHelper? ValueText;

  public Image Background;
  public Picture DefaultBackround, HighlightBackround;
  public Color DefaultTextColor = Color.White, HighlightTextColor = Color.White;

  /// <summary>Runs only on the player's row.</summary>
  public Component? Highlight;

  /// <summary>Behind the place: gold, silver, bronze, and one for all other places that win.</summary>
  public Image Medal;
  public Picture[] Medals = [];

  /// <summary>All that belongs to the participant, and the signs of his way.</summary>
  public SceneObject? Body, Up, Down;

  /// <summary>Lights up on the row of an opponent who passes the player.</summary>
  public SceneObject? Light;

  /// <summary>Its list has moved it to another place.</summary>
  public readonly Signal<PlayerDataItemScript> Recycled = new();

  /// <summary>Whom it shows.</summary>
  public PlayerData? Holder { get; private set; }

  public override void Reload(InfinityScrollView infinity, int index) {
    base.Reload(infinity, index);
    Holder = null;
    Recycled.Dispatch(this);
  }

  /// <summary>Another participant takes the row, with the points that were last seen of him.</summary>
  /// <param name="gained">Places that he has won on his way here; below 0 lost.</param>
  public void Seat(PlayerData holder, long points, int gained) {
    (Holder, lastPoints, canAnim) = (holder, points, true);
    PtsText.SetNumber(points);
    Tweens.Kill(Body!);
    Body!.At = Vector2.Zero;
    Body.Order = holder.IsRealPlayer ? 2 : gained > 0 ? 1 : 0;
    if (gained != 0) Body.MoveYFrom(-Math.Clamp(gained, -FarthestSlide, FarthestSlide) * Object.Size.Y, OvertakeSeconds).Ease(Eases.InOutCubic);
    Flash(Up!, gained > 0);
    Flash(Down!, gained < 0);
  }

  public void LightUp() {
    Tweens.Kill(Light!);
    Light!.Opacity = 1;
    Light.FadeTo(0, LightSeconds);
  }

  /// <summary>The player has felt somebody pass.</summary>
  public void Shake() =>
    Tweens.Value(1, 0, ShakeSeconds, left => Body!.At = Body.At with { X = ShakeReach * left * MathF.Sin(left * 6 * MathF.PI) }, Body!);

  /// <summary>For the live table. A count that runs isn't disturbed.</summary>
  public void Set(int position, Standing standing, bool hasChanged) {
    Show(position, standing);
    if (!canAnim) return;
    if (hasChanged && standing.Points != lastPoints) {
      PtsText.SetNumber(lastPoints);
      PtsText.SetNumberWithAnimation(standing.Points, CountSeconds);
      canAnim = false;
    } else {
      PtsText.SetNumber(standing.Points);
    }
    lastPoints = standing.Points;
  }

  /// <summary>For the result.</summary>
  public void SetupValues(int order, Standing standing, long lastValue, long jackpot) {
    Show(order, standing);
    PtsText.SetNumber(lastValue);
    if (standing.Points != lastValue) PtsText.SetNumberWithAnimation(standing.Points, CountSeconds);
    if (ValueText == null) return;
    (ValueText._prefix, ValueText.Get<Label>()!.Color) = ("$", NumText.Color);
    ValueText.SetNumber(jackpot);
  }

  protected override void OnCreate() => PtsText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(OnAnimated);

  private void OnAnimated() => canAnim = true;

  private void Show(int position, Standing standing) {
    NumText.Text = $"{position + 1}.";
    NickText.Text = standing.ShownName;
    OponentsHelper.Instance.GetPlayerIcon(standing.Name, IconImage);
    Background.Picture = standing.IsPlayer ? HighlightBackround : DefaultBackround;
    NumText.Color = NickText.Color = PtsText.Get<Label>()!.Color = standing.IsPlayer ? HighlightTextColor : DefaultTextColor;
    if (Highlight != null) Highlight.Enabled = standing.IsPlayer;
    Medal.Object.Active = position < SocialData.JackpotWinTables.Count;
    Medal.Picture = Medals[Math.Min(position, Medals.Length - 1)];
  }

  private static void Flash(SceneObject arrow, bool isOn) {
    Tweens.Kill(arrow);
    arrow.Opacity = isOn ? 1 : 0;
    if (isOn) arrow.FadeTo(0, ArrowSeconds).Ease(Eases.InCubic);
  }
}
