namespace Morvane.Game.Lobby.Menu;

/// <summary>The cells of the lobby. Tiles fill them column by column, each at the first place where it fits.</summary>
public sealed class TileField {
  public const int Columns = 150, Rows = 4;

  private readonly bool[,] _taken = new bool[Columns, Rows];

  /// <param name="reservedColumns">So many stay free at the start.</param>
  public TileField(int reservedColumns = 0) => TryTake(column: 0, row: 0, reservedColumns, Rows);

  /// <summary>The first column whose top cell is free.</summary>
  public int Width {
    get {
      int column = 0;
      while (column < Columns && _taken[column, 0]) column++;
      return column;
    }
  }

  /// <summary>Takes the cells for a tile and tells the uppermost left one; null when there is no room left.</summary>
  public (int Column, int Row)? Place(int columns, int rows) {
    for (int column = 0; column + columns <= Columns; column++)
      for (int row = 0; row + rows <= Rows; row++)
        if (TryTake(column, row, columns, rows)) return (column, row);
    return null;
  }

  private bool TryTake(int column, int row, int columns, int rows) {
    for (int x = 0; x < columns; x++)
      for (int y = 0; y < rows; y++)
        if (_taken[column + x, row + y]) return false;
    for (int x = 0; x < columns; x++)
      for (int y = 0; y < rows; y++) _taken[column + x, row + y] = true;
    return true;
  }
}
