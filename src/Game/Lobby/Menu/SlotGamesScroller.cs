using System.Numerics;
using Morvane.Engine.Content;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Lobby.Menu;

/// <summary>The machines of the lobby, side by side in a field that the player scrolls.</summary>
public sealed class SlotGamesScroller : Component {
  private const float Cell = 95, Margin = 20, Height = 290;

  /// <summary>The field begins with room for the tile of the live event.</summary>
  private const int LiveOpsColumns = 3;

  private readonly List<SlotGameItem> m_SlotGamesView = [];

  public SlotGameItem _PrefabItemSize2x2, _PrefabItemSize2x4, _PrefabItemSize3x4;
  public SceneObject _ScrollContainer;
  public ScrollView _ScrollRect;

  public static IEnumerable<SlotsDefinition> Machines =>
    SlotsFactory.GetDefinitions().Where(machine => machine._Category == ESlotCategory.Classic);

  /// <summary>Shows every tile as the player's level and statistics want it now. The field stays where the player left it.</summary>
  public void Init() {
    DrawView(Machines);
    // The nudge makes the view settle within its new ends and tell its listeners.
    _ScrollRect.StopMovement();
    _ScrollRect.Content.At += Vector2.UnitX;
  }

  /// <summary>One of the machines that the player sees and can play, by lot.</summary>
  public SlotGameItem? AnyOpenTileInSight() {
    var open = m_SlotGamesView.FindAll(tile => tile.IsOpen && Math.Abs(tile.Face.Object.Position.X) < World.ScreenSize.X / 2);
    return open.Count == 0 ? null : Randomizer.RandomFromList(open);
  }

  protected override void OnFrame() {
    // On a window taller than usual the tiles grow with it instead of leaving room above and below.
    float scale = World.Stretch.Y;
    if (_ScrollRect.Content.LocalScale.X != scale) _ScrollRect.Content.LocalScale = new(scale, scale, 1);
  }

  private void DrawView(IEnumerable<SlotsDefinition> machines) {
    var field = new TileField(LiveOpsColumns);
    foreach (SlotsDefinition machine in machines) {
      SlotGameItem? tile = m_SlotGamesView.Find(known => known._SlotId == machine._SlotId);
      if (tile == null) tile = Create(machine);
      var (columns, rows) = ShapeOf(machine);
      if (field.Place(columns, rows) is not var (column, row)) return;
      tile.Object.At = new(Cell * column, -Cell * row);
      tile.Redraw();
    }
    _ScrollRect.Content.Size = new(Margin + Cell * field.Width, Height);
  }

  private SlotGameItem Create(SlotsDefinition machine) {
    SlotGameItem tile = Layouts.Copy(GetTypePredab(machine._Size), _ScrollContainer);
    tile.Object.Name = machine._SlotId;
    tile.SetDefinition(machine);
    m_SlotGamesView.Add(tile);
    return tile;
  }

  private SlotGameItem GetTypePredab(string size) => size switch {
    SlotsDefinition.SIZE_3x4 => _PrefabItemSize3x4,
    SlotsDefinition.SIZE_2x4 => _PrefabItemSize2x4,
    _ => _PrefabItemSize2x2,
  };

  private static (int Columns, int Rows) ShapeOf(SlotsDefinition machine) => machine._Size switch {
    SlotsDefinition.SIZE_3x4 => (3, 4),
    SlotsDefinition.SIZE_2x4 => (2, 4),
    _ => (2, 2),
  };
}
