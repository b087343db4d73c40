namespace Morvane.Game.Slots.PayTables;

/// <summary>Places what stands in it side by side, and below that what finds no more room, from the upper left.</summary>
public sealed class CardRows : Component {
  public Vector2 Gap;

  protected override void OnCreate() {
    Vector2 corner = Object.Size / 2;
    var place = corner with { X = -corner.X };
    foreach (var card in Object.Children) {
      if (place.X + card.Size.X > corner.X + 1) place = new(-corner.X, place.Y - card.Size.Y - Gap.Y);
      card.At = place + card.Size / 2 * new Vector2(1, -1);
      place.X += card.Size.X + Gap.X;
    }
  }
}
