namespace Morvane.Engine.Graphics;

/// <summary>What is kept on the graphics card for one picture: the same picture painted for one or more sizes.</summary>
internal class PicturePixels {
  /// <summary>Used as long as the wanted scale stays within these limits.</summary>
  public Sprite? Current;
  public float LowestScale = float.PositiveInfinity, HighestScale;

  public readonly List<Painting> Paintings = [];

  public Lease Lease;

  /// <summary>When the lease was over: the higher, the later.</summary>
  public int EndedIn;

  /// <summary>For how many frames a size has been wanted that isn't there: passing sizes of a tween aren't worth a painting.</summary>
  public int FramesWanted;

  public void Forget() {
    LowestScale = float.PositiveInfinity;
    HighestScale = 0;
  }
}
