namespace Morvane.Game.Lobby.Advertising;

/// <summary>An attraction's picture with its name, and when the player can have it.</summary>
public sealed class AttractionCard : Component {
  /// <summary>A tile's picture has an empty margin, which grows with it; the frame keeps its width.</summary>
  private const float TileMargin = 5.5f, FrameWidth = 6;

  private Clip? _clip;
  private Action<float>? _move;

  public Image Picture;
  public Label KindText, TitleText, LevelText;

  /// <summary>Machines are framed as in the lobby; buildings stand free.</summary>
  public SceneObject Frame;

  /// <summary>The most that the picture may take.</summary>
  public Vector2 Room;

  public void Show(Attraction attraction) {
    var picture = Picture.Picture = Pictures.Get(attraction.Picture);
    Vector2 fit = Room / picture.Size;
    float scale = Math.Min(fit.X, fit.Y);
    Picture.Object.Size = picture.Size * scale;
    Frame.Size = (picture.Size - new Vector2(2 * TileMargin)) * scale + new Vector2(2 * FrameWidth);
    Frame.Active = attraction.IsMachine;
    KindText.Text = attraction.IsMachine ? "SPIN THE REELS OF" : "BUILD IN YOUR CITY";
    TitleText.Text = attraction.Title.ToUpperInvariant();
    LevelText.Text = attraction.IsLocked ? $"UNLOCKS AT LEVEL {attraction.Level}" : "UNLOCKED";
    Picture.Pose.Rest();
    _clip = Clip.Find(attraction.Clip);
    _move = _clip?.Bind(Picture.Object);
  }

  protected override void OnFrame() => _move?.Invoke((float)(Clock.UnscaledNow % _clip!.Length));
}
