using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Puppets;
using Morvane.Engine.Scene;

namespace Morvane.Engine.UI;

public enum FillWay { None, FromLeft, FromRight, FromBottom, FromTop }

/// <summary>A picture in the object's rectangle, or a plain colour without one.</summary>
public sealed class Image : Graphic {
  private Pose? _pose;

  /// <summary>A snapshot belongs to the image that shows it, and goes when it is replaced or the image is destroyed.</summary>
  public Picture? Picture {
    get;
    set {
      if (ReferenceEquals(field, value)) return;
      field?.LetGo();
      field = value;
      _pose?.StaysApart = false;
    }
  }

  /// <summary>How clips have moved the parts of the picture.</summary>
  public Pose Pose => _pose ??= new();

  /// <summary>Corners of this size stay as they are while the picture grows.</summary>
  public Insets Slice;

  /// <summary>Which share of the picture is shown, for progress bars.</summary>
  public float FillAmount = 1;
  public FillWay FillWay;

  /// <summary>Grows until it covers the rectangle, whatever its shape; what sticks out is not cut off.</summary>
  public bool Cover;

  /// <summary>Which stretch of the picture, laid side by side without end, fills the rectangle; in fractions of the picture.</summary>
  public Rect Tiling = Rect.Unit;

  public override bool IsReady => Picture is null || HasPixels & (_pose is null || Picture.Puppet.IsReady);

  private bool HasPixels => _pose is { StaysApart: true } ? Picture!.Puppet.IsReady : Picture!.IsReady;

  /// <summary>Whether the picture shows something about a point of the world. One that isn't painted counts as solid.</summary>
  public bool IsSolidAt(Vector2 world) {
    var area = Object.Area;
    return Picture?.Silhouette?.Contains((Object.ToLocal(world) - new Vector2(area.X, area.Y)) / area.Size) != false;
  }

  /// <summary>Gives the object the size of the picture.</summary>
  public void SetNativeSize() {
    if (Picture is { } picture) Object.Size = picture.Size;
  }

  protected internal override void OnDestroy() => Picture?.LetGo();

  protected internal override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    var area = Object.Area;
    if (Picture is not { } picture) {
      painter.Fill(place, area, grade);
      return;
    }
    if (!Pictures.AllReady && LiesBeyondWindow(place, area) && !Pictures.AskAhead(this)) return;
    if (!HasPixels) return;
    if (!Slice.IsZero) {
      area = Shape(ref place, area);
      if (FillWay == FillWay.None || FillAmount >= 1) painter.DrawSliced(picture, place, area, Slice, grade);
      else if (FillAmount > 0) {
        painter.PushClip(place, Part(area));
        painter.DrawSliced(picture, place, area, Slice, grade);
        painter.PopClip();
      }
      return;
    }
    area = KeepShape ? Fit(ref place, area, picture.Size) : area;
    bool isCut = FillWay != FillWay.None && FillAmount < 1;
    if (isCut && FillAmount <= 0) return;
    if (_pose is { IsAtRest: false }) {
      if (isCut) painter.PushClip(place, Part(area));
      _pose.Draw(painter, picture, place, area, grade);
      if (isCut) painter.PopClip();
    } else if (Tiling != Rect.Unit) DrawTiles(painter, picture, place, isCut ? Part(area) : area, isCut ? Part(Tiling) : Tiling, grade);
    else painter.Draw(picture, place, isCut ? Part(area) : area, isCut ? Part(Rect.Unit) : Rect.Unit, grade);
  }

  protected override Rect Frame(ref Matrix3x2 placement) =>
    Picture is null || !KeepShape ? Object.Area : Slice.IsZero ? Fit(ref placement, Object.Area, Picture.Size) : base.Frame(ref placement);

  private bool LiesBeyondWindow(in Matrix3x2 place, Rect area) {
    var middle = Vector2.Transform(area.Middle, place) - World.ScreenSize / 2;
    var reach = (Vector2.Abs(new(place.M11, place.M12)) * area.Width + Vector2.Abs(new(place.M21, place.M22)) * area.Height) / 2;
    return !Cover && Vector2.GreaterThanAny(Vector2.Abs(middle) - reach, World.ScreenSize / 2);
  }

  // Pictures lie in shared textures and can't wrap round, so the area is cut at the seams.
  private static void DrawTiles(IPainter painter, Picture picture, in Matrix3x2 place, Rect area, Rect tiling, in Grade grade) {
    tiling = tiling with { X = tiling.X - MathF.Floor(tiling.X), Y = tiling.Y - MathF.Floor(tiling.Y) };
    var tile = area.Size / tiling.Size;
    for (int row = 0; row < tiling.Top; row++)
      for (int column = 0; column < tiling.Right; column++) {
        float left = Math.Max(column, tiling.X), bottom = Math.Max(row, tiling.Y);
        var part = new Rect(left - column, bottom - row, Math.Min(column + 1, tiling.Right) - left, Math.Min(row + 1, tiling.Top) - bottom);
        if (part.Width < 1e-5f || part.Height < 1e-5f) continue;
        var piece =
          new Rect(area.X + (left - tiling.X) * tile.X, area.Y + (bottom - tiling.Y) * tile.Y, part.Width * tile.X, part.Height * tile.Y);
        painter.DrawTile(picture, place, piece, part, grade);
      }
  }

  /// <summary>The picture's place when it may not be squeezed: the object's own size, in the middle of the stretched rectangle.</summary>
  private Rect Fit(ref Matrix3x2 place, Rect area, Vector2 size) {
    if (Cover) {
      area = Shape(ref place, area);
      float grow = Math.Max(area.Width / size.X, area.Height / size.Y);
      return Rect.Centered(area.Middle, size * grow);
    }
    if (Object.StretchHere == Vector2.One) return area;
    var whole = Shape(ref place, area);
    return Rect.Centered(whole.Middle, area.Size);
  }

  private Rect Part(Rect area) => FillWay switch {
    FillWay.FromLeft => area with { Width = area.Width * FillAmount },
    FillWay.FromRight => area with { X = area.Right - area.Width * FillAmount, Width = area.Width * FillAmount },
    FillWay.FromBottom => area with { Height = area.Height * FillAmount },
    FillWay.FromTop => area with { Y = area.Top - area.Height * FillAmount, Height = area.Height * FillAmount },
    _ => area,
  };
}
