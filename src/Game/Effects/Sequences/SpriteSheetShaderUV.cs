namespace Morvane.Game.Effects.Sequences;

/// <summary>Shows the cells of one picture in turn, row by row from the top. It goes by the game's clock, so all of a kind are in step.</summary>
public sealed class SpriteSheetShaderUV : Component {
  public int colCount = 4, rowCount = 4, totalCells = 16, fps = 30;

  /// <summary>Where the first cell lies.</summary>
  public int rowNumber, colNumber;

  protected override void OnEnable() => OnFrame();

  protected override void OnFrame() {
    var (row, column) = Math.DivRem((int)((long)(Clock.Now * fps) % totalCells), colCount);
    if (Get<Image>() is { } image)
      image.Tiling = new((column + colNumber) / (float)colCount, 1 - (row + rowNumber + 1) / (float)rowCount, 1f / colCount, 1f / rowCount);
  }
}
