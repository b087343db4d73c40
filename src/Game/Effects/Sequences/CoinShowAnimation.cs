namespace Morvane.Game.Effects.Sequences;

/// <summary>A pile that grows coin by coin; each with a flash.</summary>
public sealed class CoinShowAnimation : FrameSequence {
  private const float Drop = 14, ShareOfDrop = .35f;

  /// <summary>Sixtieths of a second between two coins.</summary>
  public int speed = 5;

  /// <summary>In place of an image for each coin: the picture of all, and the places into which they drop, one after the other.</summary>
  public Picture? Sprite;
  public Vector2[] Places = [];
  public float CoinScale = 1;

  public override void Reset() {
    foreach (var coin in sprites) coin.Enabled = false;
    for (int i = 0; i < Places.Length; i++) sprites[i].Object.At = Places[i] + new Vector2(0, Drop);
    Object.LoadPictures();
  }

  protected override void OnCreate() {
    if (Places.Length == 0) return;
    Object.KeepsShape = true;
    sprites = Array.ConvertAll(Places, _ => {
      var coin = new SceneObject("Coin", Object) { Size = Sprite!.Size * CoinScale }.Add<Image>();
      coin.Picture = Sprite;
      return coin;
    });
    Reset();
  }

  protected override void Step() {
    Reveal(speed);
    for (int i = 0; i < Places.Length && sprites[i].Enabled; i++)
      sprites[i].Object.At = Vector2.Lerp(sprites[i].Object.At, Places[i], ShareOfDrop);
  }
}
