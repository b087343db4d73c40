using Morvane.Game.City.Catalogue;

namespace Morvane.Game.City.Market;

/// <summary>A building's picture, standing on the lower edge of the object and as large as it has room.</summary>
public sealed class BuildingIcon : Component {
  public Image Picture;

  /// <summary>Small things are enlarged at most so much.</summary>
  public float MostScale = 1.5f;

  public void Show(BuildingDefinition definition, int level = 1, bool isRuin = false) {
    var picture = Picture.Picture = Pictures.Get(BuildingLooks.PictureOf(definition.LookAt(level, isRuin)));
    var fit = Object.Size / picture.Size;
    Picture.Object.Size = picture.Size * Math.Min(MostScale, Math.Min(fit.X, fit.Y));
    Picture.Object.At = new(0, Object.Area.Y + Picture.Object.Size.Y / 2);
  }
}
