using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Puppets;

namespace Morvane.Engine.UI;

public enum FillWay { None, FromLeft, FromRight, FromBottom, FromTop }

/// <summary>A picture in the object's rectangle, or a plain colour without one.</summary>
public sealed class Image : Graphic {
  private Pose? _pose;

  /// <summary>A snapshot belongs to the image that shows it, and goes when it is replaced or the image is destroyed.</summary>
  public Picture? Picture {
    get;
    set {
      if (!ReferenceEquals(field, value)) field?.LetGo();
      field = value;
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

  public override bool IsReady => Picture is null || Picture.IsReady & (_pose is null || Picture.Puppet.IsReady);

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
    if (!picture.IsReady) return;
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
    if (FillWay != FillWay.None && FillAmount < 1) {
      if (FillAmount > 0) painter.Draw(picture, place, Part(area), Part(Rect.Unit), grade);
    } else if (_pose is { IsAtRest: false }) _pose.Draw(painter, picture, place, area, grade);
    else painter.Draw(picture, place, area, Rect.Unit, grade);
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
