using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.Tutorial;

/// <summary>A dark veil with one window in it, which alone takes a press. A hand points into the window, and a sentence stands beside it.</summary>
public sealed class RectView : Component {
  /// <summary>What the soft edge adds on each side of a control, and the least that its picture can be drawn in.</summary>
  private const float Edge = 22, SmallestWindow = 72;
  private const float Gap = 14, HandReach = 90, NarrowSeconds = .45f;

  /// <summary>1 while the window is still wide open, 0 when it has closed in on its control.</summary>
  private float _wideness;

  public SceneObject Top, Bottom, Left, Right, _VisibleRect, _ViewSelector, Hand, Speech;
  public SaveMouseDown _ClickAbleArea;
  public float _Alpha = .75f;

  /// <summary>The window also takes in a caption that reaches so far below the control, and what belongs to it so far above.</summary>
  public float Caption, Heading;

  /// <summary>How much higher than a control at the foot of the screen the sentence stands.</summary>
  public float SpeechLift = 60;

  /// <summary>Space presses it as Enter does: only where that costs no gems and leads nowhere else.</summary>
  public bool TakesSpace;

  /// <summary>The veil keeps presses from what lies beneath.</summary>
  public bool _MouseBlock = true;

  public Signal VIEW_PORT_CLICK { get; } = new();

  /// <summary>It stands open over a control.</summary>
  public bool IsOpen => _ClickAbleArea.Object.Active;

  /// <summary>The player has pressed beside the window, or Escape.</summary>
  public bool IsRefused => IsOpen && (Keys.WasPressed("Escape") || Pointer.WasPressed && !_ClickAbleArea.Contains(Pointer.Position));

  private Vector2 HalfScreen => Object.ToLocal(World.ScreenSize / 2) - Object.ToLocal(Vector2.Zero);

  /// <summary>Lays the window over a control. Called in every frame, so it follows what moves.</summary>
  public void Surround(SceneObject control) {
    if (!IsOpen) Appear();
    var area = control.Area;
    var (corner, opposite) = (Local(new(area.X, area.Y - Caption)), Local(new(area.Right, area.Top + Heading)));
    Vector2 middle = (corner + opposite) / 2, size = Vector2.Abs(opposite - corner);
    Vector2 window = Vector2.Max(size + new Vector2(2 * Edge), new(SmallestWindow));
    Put(_ClickAbleArea.Object, middle, window - new Vector2(Edge));
    // At the rim of the screen only the soft edge is lost, not the line of light.
    Vector2 reach = window / 2 + new Vector2(_wideness * 250), rim = HalfScreen + new Vector2(Edge / 3);
    Vector2 low = Vector2.Max(middle - reach, -rim), high = Vector2.Min(middle + reach, rim);
    Span(_ViewSelector, low, high);
    Cut(low, high);
    PlaceGuides(middle, size);

    Vector2 Local(Vector2 point) => Object.ToLocal(control.ToWorldPoint(point));
  }

  /// <summary>While there is nothing to point at, it can't be seen, and takes all presses.</summary>
  public void Shut() {
    Tweens.Kill(this);
    Object.Opacity = 0;
    _ClickAbleArea.Object.Active = false;
    Cut(Vector2.Zero, Vector2.Zero);
  }

  protected override void OnCreate() {
    _ClickAbleArea.CLICK.Add(VIEW_PORT_CLICK.Dispatch);
    if (TakesSpace) _ClickAbleArea.Key = "Space";
    foreach (var piece in (SceneObject[])[Top, Bottom, Left, Right, _VisibleRect]) {
      piece.Get<Image>()!.Color = Color.Black.WithAlpha(_Alpha);
      piece.Get<Blocker>()!.Enabled = _MouseBlock;
    }
  }

  protected override void OnEnable() => Shut();

  protected override void OnFrame() {
    if (IsOpen && Keys.WasPressed("Enter")) VIEW_PORT_CLICK.Dispatch();
  }

  private static void Put(SceneObject piece, Vector2 middle, Vector2 size) =>
    (piece.At, piece.Size) = (middle, Vector2.Max(size, Vector2.Zero));

  private static void Span(SceneObject piece, Vector2 from, Vector2 to) => Put(piece, (from + to) / 2, to - from);

  private void Appear() {
    _ClickAbleArea.Object.Active = true;
    (_wideness, Speech.LocalScale, Hand.Opacity) = (1, new(0, 0, 1), 0);
    Object.FadeTo(1, .25).For(this);
    Tweens.Value(1, 0, NarrowSeconds, wideness => _wideness = wideness, this).Ease(Eases.OutCubic);
    Speech.ScaleTo(1, .35).Ease(Eases.OutBack).Delay(.15).For(this);
    Hand.FadeTo(1, .2).Delay(.3).For(this);
  }

  /// <summary>The pieces meet on whole pixels, so that no seam shows.</summary>
  private void Cut(Vector2 low, Vector2 high) {
    (low, high) = (OnPixel(low), OnPixel(high));
    Vector2 far = Vector2.Max(2 * HalfScreen, Vector2.Max(-low, high));
    Span(_VisibleRect, low, high);
    Span(Top, new(-far.X, high.Y), far);
    Span(Bottom, -far, new(far.X, low.Y));
    Span(Left, new(-far.X, low.Y), new(low.X, high.Y));
    Span(Right, new(high.X, low.Y), new(far.X, high.Y));

    Vector2 OnPixel(Vector2 point) => Object.ToLocal(Pointer.ToWorld(Vector2.Round(Pointer.ToPixel(Object.ToWorldPoint(point)))));
  }

  /// <summary>The hand comes from below, on the right, unless the screen ends there; the sentence stands where there is most room.</summary>
  private void PlaceGuides(Vector2 middle, Vector2 size) {
    Vector2 half = HalfScreen, room = half - Speech.Size / 2 - new Vector2(Gap), away = size / 2 + Speech.Size / 2 + new Vector2(Edge);
    bool comesFromAbove = middle.Y - HandReach < -half.Y || middle.X + HandReach > half.X;
    Hand.LocalTurn = comesFromAbove ? 160 : 0;
    Hand.At = middle + size * (comesFromAbove ? new Vector2(-.1f, .3f) : new Vector2(.2f, -.25f));

    float side = middle.X > 0 ? -1 : 1, beside = middle.X + side * (away.X + Gap);
    Vector2 place = Math.Abs(beside) <= room.X ? new(beside, middle.Y + (comesFromAbove ? SpeechLift : 0))
      : new(middle.X, middle.Y + away.Y <= room.Y + Edge ? middle.Y + away.Y : middle.Y - away.Y - HandReach / 2);
    Speech.At = Vector2.Clamp(place, -room, room);
  }
}
